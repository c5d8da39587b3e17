/*
 * Builds and reads frames, and hides them behind a running key. Message appends fields behind two
 * spare bytes that frame() fills with the length, Fields takes them off the front in the same
 * order, and Scramble shifts the bytes of a finished frame.
 */
#include "sample/server/Message.h"

#include "base/Settings.h"
#include "sample/server/FieldWatch.h"

namespace sample {

std::string Message::frame() const {
  std::string whole = frame_;
  // The length counts its own two bytes too; 300 becomes 44 and 1.
  whole[0] = char(whole.size());
  whole[1] = char(whole.size() >> 8);
  return whole;
}

int Message::id() const {
  return uint8_t(frame_[2]) == ServerMsgId::Extended ? Fields(frame_).u16() : uint8_t(frame_[2]);
}

Fields Message::fields() const {
  Fields all(frame_);
  if (uint8_t(frame_[2]) == ServerMsgId::Extended) all.u16();
  return all;
}

Message& Message::number(uint64_t value, int bytes) {
  for (int left = bytes; left > 0; --left, value >>= 8) frame_ += char(value);
  if (fieldWatch) fieldWatch(frame_, size_t(bytes), false);
  return *this;
}

Message& Message::raw(std::string_view bytes) {
  frame_ += bytes;
  if (fieldWatch) fieldWatch(frame_, bytes.size(), true);
  return *this;
}

uint64_t Fields::number(size_t bytes) {
  uint64_t value = 0;
  int shift = 0;
  for (const char byte : take(bytes)) {
    value |= uint64_t(uint8_t(byte)) << shift;
    shift += 8;
  }
  return value;
}

std::string_view Fields::take(size_t bytes) {
  // A field that is cut short uses up the rest, so the ones after it read as 0 or "" as well.
  if (bytes > rest_.size()) return rest_ = {};
  const auto taken = rest_.substr(0, bytes);
  rest_.remove_prefix(bytes);
  return taken;
}

// Just the low byte of the sum counts: the key 0x01020304 gives 4 + 3 + 2 + 1 = 10, plus the
// offset.
Scramble::Scramble(uint32_t key)
    : start_(uint8_t(key + (key >> 8) + (key >> 16) + (key >> 24) + uint32_t(Settings::number("streamKeyOffset")))),
      step_(uint8_t(Settings::number("streamKeyStep"))) {}

void Scramble::shift(std::string& frame, int sign) const {
  // The key restarts with each frame and skips the length, which must stay readable to find the
  // frame's end.
  uint8_t key = start_;
  for (size_t i = 2; i < frame.size(); ++i, key = uint8_t(key + step_)) frame[i] = char(frame[i] + sign * key);
}

}  // namespace sample
