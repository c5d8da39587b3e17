// A message of the network as scripts see it: a request that they write and send, or one from the server that they
// read.
#pragma once

#include <string>

#include "net/wire/GMsg.h"

class GLuaMessage {
 public:
  GLuaMessage();                               // a request
  explicit GLuaMessage(GNET::GMsg* received);  // only lent: it can't be written to
  virtual ~GLuaMessage();
  GLuaMessage(const GLuaMessage&) = delete;
  GLuaMessage& operator=(const GLuaMessage&) = delete;

  /// Scripts keep pointers for longer than their messages live.
  static bool exists(const GLuaMessage* message);
  bool isOwned() const { return owned_; }
  GNET::GMsg& message() { return *message_; }

  void prepareForWrite() { write(&GNET::GMsg::prepareForWrite); }
  void writeFinish() { write(&GNET::GMsg::writeFinish); }
  void writeChar8(char value) { write(&GNET::GMsg::writeChar8, value); }
  void writeChar16(short value) { write(&GNET::GMsg::writeChar16, value); }
  void writeChar32(int value) { write(&GNET::GMsg::writeChar32, value); }
  void writeString8(const std::string& text) { write(&GNET::GMsg::writeString8, text); }
  void writeString16(const std::string& text) { write(&GNET::GMsg::writeString16, text); }
  void writeData(const std::string& bytes, unsigned short length);  // no more than there are
  void writeBool(bool value) { writeChar8(value); }

  void prepareForRead() { message_->prepareForRead(); }  // the id comes next
  char readChar8() { return message_->readChar8(); }
  short readChar16() { return message_->readChar16(); }
  int readChar32() { return message_->readChar32(); }
  unsigned char readUChar8() { return static_cast<unsigned char>(readChar8()); }
  unsigned short readUChar16() { return static_cast<unsigned short>(readChar16()); }
  unsigned readUChar32() { return static_cast<unsigned>(readChar32()); }
  std::string readString8() { return message_->readString8(); }
  std::string readString16() { return message_->readString16(); }
  bool readBool() { return readChar8() != 0; }

 private:
  template <class... Values>
  void write(void (GNET::GMsg::*how)(Values...), const std::type_identity_t<Values>&... values) {
    if (owned_) (message_->*how)(values...);
  }

  GNET::GMsg* message_;
  bool owned_;
};

GLuaMessage* createMessage();
GLuaMessage* createMessageNPCRequest();
GLuaMessage* createMessageNPCRequestVar1();  // with what the player typed
void destroyMessage(GLuaMessage* message);   // unless it is only lent
void sendMessage(GLuaMessage* message);

/// Has a function of the scripts read this message on from where it stands.
void readByScript(const char* function, GNET::GMsg* message);
