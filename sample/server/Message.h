// The frames of the login server and the gateway: uint16 length, uint8 id, fields. All numbers little-endian.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "base/GCell.h"
#include "net/wire/MsgId.h"

namespace sample {

namespace ClientMsgId = GNET::ClientMsgId;
namespace ExtRequestId = GNET::ExtRequestId;
namespace ServerMsgId = GNET::ServerMsgId;
namespace ExtNotifyId = GNET::ExtNotifyId;

class Fields;

/// A frame to send: `Message(18).u8(0).s8(account).s8("")`.
class Message {
 public:
  explicit Message(int id) : frame_{0, 0, char(id)} {}
  explicit Message(ExtNotifyId::Id id) : Message(ServerMsgId::Extended) { u16(id); }
  explicit Message(ExtRequestId::Id id) : Message(ClientMsgId::Extended) { u16(id); }
  Message& u8(int value) { return number(uint64_t(value), 1); }
  Message& u16(int value) { return number(uint64_t(value), 2); }
  Message& u32(uint32_t value) { return number(value, 4); }
  Message& u64(uint64_t value) { return number(value, 8); }
  Message& s8(std::string_view text) { return u8(int(text.size())).raw(text); }
  Message& s16(std::string_view text) { return u16(int(text.size())).raw(text); }
  Message& cell(GCORE::GCell at) { return u16(at.x).u16(at.y); }
  std::string frame() const;

  /// Of a message to a client: its `ServerMsgId` or `ExtNotifyId`, and what stands behind that, while the message
  /// lives.
  int id() const;
  Fields fields() const;

 private:
  Message& number(uint64_t value, int bytes);
  Message& raw(std::string_view bytes);

  std::string frame_;
};

/// Reads the fields of a frame that arrived, in plain. What is missing reads as 0 or "".
class Fields {
 public:
  explicit Fields(std::string_view frame) : rest_(frame.substr(frame.size() < 3 ? frame.size() : 3)) {}
  int u8() { return int(number(1)); }
  int u16() { return int(number(2)); }
  uint32_t u32() { return uint32_t(number(4)); }
  uint64_t u64() { return number(8); }
  GCORE::GCell cell() { return {u16(), u16()}; }
  std::string s8() { return std::string(take(size_t(u8()))); }
  std::string s16() { return std::string(take(size_t(u16()))); }

 private:
  uint64_t number(size_t bytes);
  std::string_view take(size_t bytes);

  std::string_view rest_;
};

/// The running key that hides everything behind a frame's length. Both sides derive it from the key message.
class Scramble {
 public:
  Scramble() = default;  // plain
  explicit Scramble(uint32_t packedKey);
  void hide(std::string& frame) const { shift(frame, 1); }
  void reveal(std::string& frame) const { shift(frame, -1); }

 private:
  void shift(std::string& frame, int sign) const;

  uint8_t start_ = 0, step_ = 0;
};

}  // namespace sample
