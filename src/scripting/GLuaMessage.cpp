/*
 * Lets scripts build requests and read received messages through one wrapper. Each wrapper is in a
 * set while it lives, so that a pointer kept by a script can be checked before use. A request owns
 * its network message and can be written; a received one is only borrowed, and writes to it do
 * nothing.
 */
#include "scripting/GLuaMessage.h"

#include <algorithm>
#include <set>

#include "net/GNetWorkMgr.h"
#include "net/wire/GMsgMgr.h"
#include "scripting/GScript.h"

using namespace GNET;

namespace {

// Never freed, so that a message destroyed while the program exits still finds the set.
auto& living() {
  static auto* messages = new std::set<const GLuaMessage*>;
  return *messages;
}

GLuaMessage* request(short kind) {
  auto* message = createMessage();
  message->writeChar16(kind);
  return message;
}

}  // namespace

GLuaMessage::GLuaMessage() : message_(GMsgMgr::getInstance()->create()), owned_(true) {
  living().insert(this);
  prepareForWrite();
  writeChar8(static_cast<char>(ClientMsgId::Extended));
}

GLuaMessage::GLuaMessage(GMsg* received) : message_(received), owned_(false) { living().insert(this); }

GLuaMessage::~GLuaMessage() {
  living().erase(this);
  if (owned_) GMsgMgr::getInstance()->destroy(message_);
}

bool GLuaMessage::exists(const GLuaMessage* message) { return living().contains(message); }

void GLuaMessage::writeData(const std::string& bytes, unsigned short length) {
  // The length is capped at what the text holds: 10 asked of 4 bytes writes 4.
  write(&GMsg::writeData, bytes.data(), static_cast<unsigned short>(std::min<size_t>(length, bytes.size())));
}

GLuaMessage* createMessage() { return new GLuaMessage; }
GLuaMessage* createMessageNPCRequest() { return request(ExtRequestId::NPCRequest); }
GLuaMessage* createMessageNPCRequestVar1() { return request(ExtRequestId::NPCRequestVar1); }

void destroyMessage(GLuaMessage* message) {
  if (message && message->isOwned()) delete message;
}

void sendMessage(GLuaMessage* message) {
  if (!message || !message->isOwned()) return;
  message->writeFinish();
  GMsg sent = message->message();  // sending scrambles it, but the script may go on with its own
  GNetWorkMgr::getInstance()->send(sent);
}

void readByScript(const char* function, GMsg* message) {
  // The wrapper lives only for this call. Its destructor takes it out of the set, so a pointer
  // that the script kept counts as gone.
  GLuaMessage reader(message);
  GScript::getInstance()->callVoidFunc(function, &reader);
}
