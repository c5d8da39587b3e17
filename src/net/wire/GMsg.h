// One message of the wire, in either direction: a frame and the places where it is written and read.
#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "net/wire/MsgId.h"
#include "net/wire/Scramble.h"

namespace GNET {

/// A frame is its whole length (16 bits), the message's id and the fields back to back, numbers little-endian.
///
/// Nothing leaves the frame: a read past its end gives 0 or an empty text and a write that doesn't fit is left out.
/// Both leave the position alone and make ok() false. A handler that reads a counted list stops there.
///
/// What arrived together stays together: a received message holds whole frames in a row, and nextFrame() walks them.
class GMsg {
 public:
  struct LongText {  // a text with a 16-bit length
    std::string_view text;
  };

  GMsg() {}  // empty, to be filled with a frame
  explicit GMsg(unsigned char id);
  explicit GMsg(ExtRequestId::Id request);
  /// A whole request at once. Numbers are unsigned and as wide as on the wire, texts get an 8-bit length, lists an
  /// 8-bit count, and their first 255 entries go out.
  template <class Id, class... Fields>
  requires(sizeof...(Fields) > 0) explicit GMsg(Id id, const Fields&... fields) : GMsg(id) { (put(fields), ...); }

  void clear() { restart(0); }
  void prepareForWrite();  // the id comes next
  void writeFinish();      // may be called more than once
  void writeChar8(char value) { write(value); }
  void writeChar16(short value) { write(value); }
  void writeChar32(int value) { write(value); }
  void writeChar64(long long value) { write(value); }
  void writeString8(std::string_view text);  // cut to 255 bytes, between two characters
  void writeString16(std::string_view text);
  void writeData(const char* data, unsigned short length);

  bool nextFrame() {  // false after the last
    if (!hasNextFrame()) return false;
    uint16_t length;
    frame_ = frameEnd_;
    memcpy(&length, &bytes_[frame_], sizeof length);
    frameEnd_ += length;
    ok_ = true;
    keys_ = &plain;
    prepareForRead();
    return true;
  }
  bool hasNextFrame() const { return frameEnd_ < writePosition_; }
  uint8_t nextId() const {  // of the scrambled frame behind this one; 0 behind the last
    return hasNextFrame() ? unscramble(uint8_t(bytes_[frameEnd_ + idPosition]), frameKeys.bytes[0]) : uint8_t{0};
  }
  void dropRest() { writePosition_ = frameEnd_; }                 // of the frames behind this one
  void prepareForRead() { readPosition_ = frame_ + idPosition; }  // the id comes next
  void prepareForReadAndDecode() {                                // from now on the scramble comes off what is read
    keys_ = &frameKeys;
    prepareForRead();
  }
  signed char readChar8() { return read<signed char>(); }
  short readChar16() { return read<short>(); }
  int readChar32() { return read<int>(); }
  long long readChar64() { return read<long long>(); }
  const char* readString8();  // good until the next text is read
  const char* readString16();

  bool ok() const { return ok_; }
  char* data() { return bytes_.data(); }
  unsigned short size() const { return uint16_t(writePosition_); }
  void cutTo(unsigned short size) { writePosition_ = size; }

  static constexpr int maxSize = 65535, minFrame = 3;

 private:
  static constexpr int idPosition = 2;

  void restart(unsigned short writePosition);
  void put(std::unsigned_integral auto value) { write(value); }
  void put(std::string_view text) { writeString8(text); }
  void put(LongText text) { writeString16(text.text); }
  void put(const std::vector<uint16_t>& list);
  const uint8_t* keysAt(int position) const { return &keys_->bytes[uint8_t(position - frame_ - idPosition)]; }
  const char* readText(int length, int prefix);

  template <class T>
  void write(T value) {
    if (maxSize - writePosition_ < int(sizeof value)) {
      ok_ = false;
      return;
    }
    memcpy(&bytes_[writePosition_], &value, sizeof value);
    writePosition_ += sizeof value;
  }

  template <class T>
  T read() {
    std::make_unsigned_t<T> value, keys;
    if (frameEnd_ - readPosition_ < int(sizeof value)) {
      ok_ = false;
      return 0;
    }
    memcpy(&value, &bytes_[readPosition_], sizeof value);
    memcpy(&keys, keysAt(readPosition_), sizeof keys);
    readPosition_ += sizeof value;
    return T(unscramble(value, keys));
  }

  int writePosition_ = 0, readPosition_ = 0;
  int frame_ = 0, frameEnd_ = 0;  // the one that is being read
  static constexpr FrameKeys plain{};
  const FrameKeys* keys_ = &plain;
  bool ok_ = true;
  std::string text_;
  std::array<char, maxSize + 1> bytes_;  // never cleared: a request costs no more than what it writes
};

}  // namespace GNET
