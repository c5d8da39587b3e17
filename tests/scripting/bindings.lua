-- Calls everything that the client offers to scripts. What it finds out is checked here; what it leaves behind, outside.

local called = {}
for name, class in pairs{GLuaMessage = GLuaMessage, GTest = GTest, GUI = GUI, SensitiveSprite = SensitiveSprite} do
  for key, value in pairs(class) do
    if type(value) == "function" and not key:find("^[_.]") then
      called[name .. "." .. key] = false
      class[key] = function(...)
        called[name .. "." .. key] = true
        return value(...)
      end
    end
  end
end

local function is(expected, value)
  if value ~= expected then error(tostring(value) .. " instead of " .. tostring(expected), 2) end
end

local names = {}
function on_set_global_data(name, number)
  names[name] = number
end

function use_gui(object)
  local gui = tolua.cast(object, "GUI")
  is(-16777201, gui:makeRGBA(255, 0, 0, 15))
  is(false, gui:readsMarkup())

  local shop = gui:createWindow(0, "shop", "window.png", 10, 20)
  local sign = gui:createWindow(shop, "sign", "window.png", 1, 2)
  local picture = gui:createImage(shop, "picture", "window.png", 3, 4)
  is(100, shop)
  is(shop + 1, names.sign)
  is(shop + 2, names.picture)
  is(2, gui:windowGetChildCount(shop))
  is(shop, gui:windowGetParent(sign))
  is(-1, gui:windowGetParent(shop))

  gui:windowSetPos(sign, 30, 40)
  gui:windowSetSize(sign, 50, 60)
  is(30, gui:windowGetPosX(sign))
  is(40, gui:windowGetPosY(sign))
  is(50, gui:windowGetSizeWidth(sign))
  is(60, gui:windowGetSizeHeight(sign))
  gui:windowSetVisible(sign, false)
  is(false, gui:windowIsVisible(sign))
  gui:windowSetAnchorPos(sign, 1, 1)
  gui:windowSetZOrder(sign, 5)
  gui:windowSetCloseable(sign, true)
  gui:windowSetCloseOffset(sign, 10, 10)
  for _, number in ipairs{sign, picture} do
    gui:windowSetImage(number, "other.png")
    is(8, gui:windowGetSizeWidth(number))
  end
  gui:windowSetCloseable(picture, true)  -- it has no close button

  gui:windowRemove(shop)
  gui:windowRemove(shop)
  is(false, gui:windowIsVisible(shop))
  is(-1, gui:windowGetChildCount(shop))
  is(-1, gui:windowGetPosX(sign))

  -- The windows of NPCs belong to the game scene.
  gui:createNPCWnd(0, "", "Old Wu", 7, "{}")
  gui:createNPCInputWnd(7, "Old Wu", "name", "What is your name?")
  is(12345, gui:getNPCId())

  -- These are there for old scripts, and do nothing.
  is(-1, gui:createButton(0, "a", "b", "c", 1, 2))
  is(-1, gui:createLabel(0, "a", "b", 18, 1, 2))
  is(false, gui:windowGetPos(1))
  is(false, gui:windowGetSize(1))
  gui:closeNPCWnd(1)
  gui:windowSetEnable(1, true)
  gui:setImageId(1, 2, 3)
  gui:setImageRes(1, "a.png")
  gui:btnSetTexture(1, "a.png", "b.png")
  gui:btnSetTexture(1, 2, 3, 4)
  gui:btnSetClickCallback(1, "f")
  gui:labelSetTouchable(1, true)
  gui:labelSetString(1, "a")
  gui:labelSetTextColor(1, 2)
  gui:labelSetTextPressedColor(1, 2)
  gui:labelSetFocusBgColor(1, 2)
  gui:labelSetUnderline(1, true)
  gui:labelSetClickCallback(1, "f")

  GTest.testInvoke(tolua.cast(object, "GTest"))
  printLog("text")
  is("", getNPCScript(7))
end

function use_sprites()
  local kept = SensitiveSprite:new("window.png")
  for _, sprite in ipairs{kept, SensitiveSprite:new_local("window.png"), SensitiveSprite("missing.png")} do
    sprite:show()
    sprite:hide()
    sprite:toggle()
  end
  collectgarbage()
end

function write_message(object)
  local plain = createMessage()
  plain:writeFinish()
  sendMessage(plain)
  destroyMessage(plain)
  destroyMessage(plain)  -- it is gone: nothing happens
  plain = nil  -- a later message may lie in its place
  destroyMessage(createMessageNPCRequestVar1())
  tolua.takeownership(createMessageNPCRequest())
  collectgarbage()

  local request = tolua.cast(object, "GLuaMessage")
  request:writeChar8(-1)
  request:writeUChar8(255)
  request:writeChar16(-2)
  request:writeUChar16(65534)
  request:writeChar32(-3)
  request:writeUChar32(4294967293)
  request:writeBool(true)
  request:writeString8("short")
  request:writeString16("long")
  request:writeData("a\0b", 1000)  -- no more than there is
end

function read_message(object)
  local message = tolua.cast(object, "GLuaMessage")
  message:prepareForRead()
  is(130, message:readUChar8())
  is(34, message:readUChar16())
  is(-1, message:readChar8())
  is(255, message:readUChar8())
  is(-2, message:readChar16())
  is(65534, message:readUChar16())
  is(-3, message:readChar32())
  is(4294967293, message:readUChar32())
  is(true, message:readBool())
  is("short", message:readString8())
  is("long", message:readString16())
  message:writeUChar8(1)  -- only lent
  destroyMessage(message)
  kept = message
end

function read_too_late()
  kept:readChar8()
end

function make_mistakes(object)
  local gui = tolua.cast(object, "GUI")
  local mistakes = {
    function() gui:windowSetPos("left", 1, 2) end,
    function() gui:windowSetPos(1, 2) end,
    function() gui:windowSetPos(1, 2, 3, 4) end,
    function() gui:createWindow(1, {}, "a.png", 0, 0) end,
    function() GUI.getNPCId(nil) end,
    function() GUI.getNPCId(createMessage) end,
    function() sendMessage(gui) end,
    function() tolua.cast(object, "GLuaMessage"):readBool() end,
    function() tolua.cast(object, "SensitiveSprite"):show() end,
  }
  for index, mistake in ipairs(mistakes) do
    if pcall(mistake) then error("mistake " .. index .. " went through") end
  end
  gui:windowSetPos(0 / 0, 1e300, -1e300)
  gui:createWindow(0, nil, nil, 0, 0)
end

function check_calls()
  for name, was in pairs(called) do
    if not was then error(name .. " was not called") end
  end
end
