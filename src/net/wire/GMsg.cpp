/*
 * Builds frames and reads texts back out of them. The constructors leave room for the length and
 * write the id; the writers append behind it, and writeFinish() puts the total into the first two
 * bytes. Texts are read inside the frame that nextFrame() has chosen, with the current keys taken
 * off. Whatever doesn't fit clears ok_, which stays so until a restart or the next frame.
 */
#include "net/wire/GMsg.h"

#include <algorithm>
#include <bit>

static_assert(std::endian::native == std::endian::little, "fields are copied as they lie in memory");

namespace GNET {

namespace {

/// Texts end at their first NUL on the wire too.
std::string_view untilNul(std::string_view text) { return text.substr(0, text.find('\0')); }

// In UTF-8 the inner bytes of a character look like 10xxxxxx. text[size] is the first byte to be
// dropped; while it is an inner one, the cut moves back. With 254 letters and a two-byte
// character, a limit of 255 falls inside the character, so 254 bytes remain.
std::string_view cutBetweenCharacters(std::string_view text, size_t size) {
  if (text.size() <= size) return text;
  while (size > 0 && (text[size] & 0xC0) == 0x80) --size;
  return text.substr(0, size);
}

}  // namespace

GMsg::GMsg(unsigned char id) {
  prepareForWrite();
  writeChar8(char(id));
}

GMsg::GMsg(ExtRequestId::Id request) : GMsg(ClientMsgId::Extended) { writeChar16(request); }

void GMsg::restart(unsigned short writePosition) {
  writePosition_ = writePosition;
  readPosition_ = frame_ = frameEnd_ = 0;
  ok_ = true;
}

void GMsg::prepareForWrite() {
  restart(idPosition);
  bytes_[0] = bytes_[1] = 0;
}

void GMsg::writeFinish() {
  // The length counts its own two bytes: a message with nothing but an id has 3.
  const uint16_t length = size();
  memcpy(bytes_.data(), &length, sizeof length);
}

void GMsg::writeString8(std::string_view text) {
  text = cutBetweenCharacters(untilNul(text), 255);
  // Room is tested for prefix and text together, so that no length is written without its text.
  if (maxSize - writePosition_ < int(text.size()) + 1) {
    ok_ = false;
    return;
  }
  writeChar8(char(text.size()));
  writeData(text.data(), uint16_t(text.size()));
}

void GMsg::writeString16(std::string_view text) {
  text = untilNul(text);
  if (maxSize - writePosition_ < int64_t(text.size()) + 2) {
    ok_ = false;
    return;
  }
  writeChar16(short(text.size()));
  writeData(text.data(), uint16_t(text.size()));
}

void GMsg::writeData(const char* data, unsigned short length) {
  if (maxSize - writePosition_ < length) {
    ok_ = false;
    return;
  }
  std::copy_n(data, length, &bytes_[writePosition_]);
  writePosition_ += length;
}

void GMsg::put(const std::vector<uint16_t>& list) {
  const size_t count = std::min<size_t>(list.size(), 255);
  put(uint8_t(count));
  for (size_t i = 0; i < count; ++i) put(list[i]);
}

// The cast undoes the sign: a length of 200 comes out of readChar8() as -56.
const char* GMsg::readString8() { return readText(uint8_t(readChar8()), 1); }
const char* GMsg::readString16() { return readText(uint16_t(readChar16()), 2); }

// If the length itself couldn't be read, it is 0 here: the text is empty, nothing steps back and
// ok_ is already false.
const char* GMsg::readText(int length, int prefix) {
  if (frameEnd_ - readPosition_ >= length) {
    text_.assign(&bytes_[readPosition_], size_t(length));
    for (char& byte : text_) byte = char(byte - *keysAt(readPosition_++));
  } else {
    text_.clear();
    readPosition_ -= prefix;  // a text that isn't there whole moves nothing
    ok_ = false;
  }
  return text_.c_str();
}

}  // namespace GNET
