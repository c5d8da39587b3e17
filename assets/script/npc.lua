-- Carries what players and NPCs say to each other. The server thinks up the words: each answer of an NPC is a document
-- that its window shows, and the commands in there come back here when they are pressed.

local function send(message, npc, command, input)
  message:writeUChar16(npc)
  message:writeString8(command)
  if input then message:writeString16(input) end
  sendMessage(message)
  destroyMessage(message)
end

function npc_onClicked(npc, script)
  send(createMessageNPCRequest(), npc, script)
end

function npc_recvCommand(npc, title, command)
  send(createMessageNPCRequest(), npc, command)
end

function npc_sendRequestVar1(npc, title, command, input)
  send(createMessageNPCRequestVar1(), npc, command, input)
end

function npc_recvResponse(object)
  local message = tolua.cast(object, "GLuaMessage")
  local npc = message:readUChar16()
  local title = message:readString8()
  local page = message:readString16()
  local markup = gui:readsMarkup() and message:readString16() or "" -- the same for the classic panel, if there is one
  gui:createNPCWnd(0, "", title, npc, markup ~= "" and markup or page)
end

npc_recvResponseVar1 = npc_recvResponse

-- The client has read these lists and shows them itself.
function npc_recvGoodsBuyTypeList()
end

function npc_recvGoodsSellTypeList()
end
