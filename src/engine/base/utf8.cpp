/*
 * Decodes, checks, repairs and edits UTF-8 through one decoder, nextCodePoint(), so that all agree
 * on what is broken. It steps over one byte when a sequence is broken and over the whole sequence
 * when it is good. nextBroken() tells the two apart by that step, and Utf8Text collects the same
 * steps as its index, which each edit builds anew.
 */
#include "engine/base/utf8.h"

#include <algorithm>
#include <cstdint>
#include <cstring>

namespace engine {

char32_t nextCodePoint(std::string_view text, size_t& offset) {
  constexpr char32_t broken = 0xfffd;
  // Past the end this reads 0, which is no continuation byte, so a sequence cut off by the end is
  // broken.
  auto byte = [&](size_t at) { return at < text.size() ? uint8_t(text[at]) : 0; };
  const uint8_t lead = byte(offset++);
  if (lead < 0x80) return lead;
  const int more = lead >= 0xf0 ? 3 : lead >= 0xe0 ? 2 : 1;
  if (lead < 0xc2 || lead > 0xf4) return broken;
  // Keeps the lead's own bits. For E4 B8 AD `more` is 2 and the mask 0x0f: 4 becomes 0x138, then
  // 0x4e2d.
  char32_t character = lead & (0x3f >> more);
  for (int i = 0; i < more; ++i) {
    const uint8_t next = byte(offset + size_t(i));
    if ((next & 0xc0) != 0x80) return broken;
    character = character << 6 | (next & 0x3f);
  }
  constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
  const bool surrogate = character >= 0xd800 && character < 0xe000;
  if (character < smallest[more] || character > 0x10ffff || surrogate) return broken;
  // Reached only by good sequences; after a broken one the next call starts right behind the lead
  // byte.
  offset += size_t(more);
  return character;
}

std::string toUtf8(char32_t c) {
  auto tail = [&](int shift) { return char(0x80 | (c >> shift & 0x3f)); };
  if (c < 0x80) return {char(c)};
  if (c < 0x800) return {char(0xc0 | c >> 6), tail(0)};
  if (c < 0x10000) return {char(0xe0 | c >> 12), tail(6), tail(0)};
  return {char(0xf0 | (c >> 18 & 7)), tail(12), tail(6), tail(0)};
}

namespace {
/// Where the first broken byte at or after `offset` is; the text's end when there is none.
size_t nextBroken(std::string_view text, size_t offset) {
  while (offset < text.size()) {
    uint64_t eight;
    while (offset + sizeof eight <= text.size()) {  // most texts are ASCII
      memcpy(&eight, text.data() + offset, sizeof eight);
      if (eight & 0x8080808080808080) break;
      offset += sizeof eight;
    }
    if (offset == text.size()) break;
    const size_t start = offset;
    const bool ascii = uint8_t(text[start]) < 0x80;
    nextCodePoint(text, offset);
    // One byte that isn't ASCII can only be broken. A U+FFFD that really stands in the text takes
    // three bytes and passes.
    if (!ascii && offset == start + 1) return start;
  }
  return offset;
}
}  // namespace

bool isUtf8(std::string_view text) { return nextBroken(text, 0) == text.size(); }

std::string repairUtf8(std::string_view text) {
  std::string whole;
  for (size_t good = 0;;) {
    const size_t broken = nextBroken(text, good);
    whole += text.substr(good, broken - good);
    if (broken == text.size()) return whole;
    whole += toUtf8(0xfffd);
    good = broken + 1;
  }
}

Utf8Text::Utf8Text(Str text) : text_(text) { index(); }

void Utf8Text::index() {
  starts_.clear();
  for (size_t offset = 0; offset < text_.size(); nextCodePoint(text_, offset)) starts_.push_back(offset);
  starts_.push_back(text_.size());
}

char32_t Utf8Text::codePoint(int index) const {
  if (index < 0 || index >= length()) return 0;
  size_t offset = starts_[size_t(index)];
  return nextCodePoint(text_, offset);
}

std::string Utf8Text::sub(int from, int count) const {
  from = std::clamp(from, 0, length());
  // Compared with what is left, so from + count can't overflow when count is huge.
  const int until = count < 0 || count > length() - from ? length() : from + count;
  const size_t begin = starts_[size_t(from)];
  return text_.substr(begin, starts_[size_t(until)] - begin);
}

void Utf8Text::insert(int at, Str text) {
  text_.insert(starts_[size_t(std::clamp(at, 0, length()))], text);
  index();
}

void Utf8Text::erase(int from, int count) {
  if (from < 0 || from >= length() || count <= 0) return;
  const size_t begin = starts_[size_t(from)];
  text_.erase(begin, starts_[size_t(from + std::min(count, length() - from))] - begin);
  index();
}

}  // namespace engine
