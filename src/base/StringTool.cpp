/*
 * Measures and cuts texts by the width of their characters, formats numbers, checks input and
 * produces digests and codes. The cutting and layout functions walk a Utf8Text character by
 * character and add up widths from widthOf, so a multibyte character is never split. The input
 * checks work on bytes, on code points or through match, which compiles its pattern anew on each
 * call. No function keeps state here between calls.
 */
#include "base/StringTool.h"

#include <regex.h>

#include <algorithm>
#include <charconv>
#include <climits>
#include <cmath>
#include <cstring>

#include "base/DFAMgr.h"
#include "base/GRand.h"
#include "base/TextKeys.h"
#include "base/WordWrap.h"
#include "engine/gfx/font.h"
#include "engine/io/digest.h"

namespace GASSIST {

using engine::Utf8Text;

// ---- widths

namespace {
// index counts characters, not bytes.
int widthOf(const Utf8Text& text, int index, float fontSize) {
  return engine::Fonts::charWidth(fontPath, fontSize, text.codePoint(index));
}
}  // namespace

unsigned StringTool::stringWidth(const std::string& text, float fontSize) {
  return static_cast<unsigned>(engine::Fonts::textWidth(fontPath, fontSize, text));
}

// Walks back from the end until a character no longer fits. With width 10 and three characters of
// 4 each, two fit and start stays at 1, the index that is returned.
GCORE::Result StringTool::leftDisplayString(const Utf8Text& text, float fontSize, int width) {
  int start = text.length();
  for (int left = width; start > 0; --start) {
    left -= widthOf(text, start - 1, fontSize);
    if (left < 0) break;
  }
  return {text.sub(start), start};
}

std::string StringTool::rightDisplayString(const Utf8Text& text, float fontSize, int width) {
  int end = 0;
  for (int left = width; end < text.length(); ++end) {
    left -= widthOf(text, end, fontSize);
    // Breaks before end moves on, so the character that overflows is left out; one that fits
    // exactly is kept.
    if (left < 0) break;
  }
  return text.sub(0, end);
}

GGAME::LabelSize StringTool::stringSize(const std::string& content, float fontSize, int maxWidth) {
  // Keeps the divisions below from dividing by zero.
  maxWidth = std::max(maxWidth, 1);
  GGAME::LabelSize layout;
  int total = 0, lineWidth = 0, extra = 0;
  size_t position = 0;
  std::string line;
  const Utf8Text text(content);
  for (int i = 0; i < text.length(); ++i) {
    const std::string character = text.at(i);
    const int width = widthOf(text, i, fontSize);
    // position is a byte offset into content, while i counts characters; both have to advance
    // together.
    const int needed = GBASE::roomNeededAt(content, position, fontSize, maxWidth);
    position += character.size();
    total += width;
    if (lineWidth + needed > maxWidth) {
      layout.lines.push_back(std::move(line));
      // A moved-from string has no promised content, so it must be cleared before it is filled
      // again.
      line.clear();
      extra += std::max(maxWidth - lineWidth, 0);
      lineWidth = 0;
    }
    line += character;
    lineWidth += width;
  }
  // Also runs for an empty text, so lines holds at least one entry.
  layout.lines.push_back(std::move(line));

  const bool wraps = total > maxWidth;
  // Rounds up: a total of 250 at a width of 100 gives 3. It counts from the summed widths, not
  // from lines.
  layout.lineCount = wraps ? (total + maxWidth - 1) / maxWidth : 1;
  layout.lastLineWidth = wraps ? extra + (total + 1) % maxWidth : 0;
  layout.size = {float(std::min(total, maxWidth)), (fontSize + 2) * float(layout.lineCount)};
  return layout;
}

// ---- numbers

std::string StringTool::i2s(int value) { return std::to_string(value); }

// lround takes halves away from zero: 2.5 gives "3" and -2.5 gives "-3".
std::string StringTool::round(float value) { return i2s(static_cast<int>(std::lround(value))); }

std::string StringTool::f2s(float value) {
  // Keeps a tiny positive value from being shown as nothing or with an exponent: 0.004 becomes
  // "0.01".
  if (value > 0 && value < 0.01f) value = 0.01f;
  char digits[32];
  const auto end = std::to_chars(digits, std::end(digits), value, std::chars_format::general, value < 10 ? 3 : 4).ptr;
  return {digits, end};
}

std::string StringTool::i2money(long long value) {
  if (value < 0) return "";
  std::string text = std::to_string(value);
  // Steps from the right and stops at three digits or fewer, so no comma leads: 123456 gives
  // "123,456".
  for (size_t at = text.size(); at > 3;) text.insert(at -= 3, 1, ',');
  return text;
}

int StringTool::makeRGBA(int r, int g, int b, int a) {
  // Red takes the top byte, so from 128 on the result is negative as an int.
  return static_cast<int>((r & 255u) << 24 | (g & 255u) << 16 | (b & 255u) << 8 | (a & 255u));
}

engine::Color4B StringTool::decodeRGBA(int color) {
  // A negative colour copies its sign bit down when shifted; the mask removes those copies.
  return {color >> 24 & 255, color >> 16 & 255, color >> 8 & 255, color & 255};
}

// ---- what a text holds

namespace {
// Takes unsigned char so that bytes of multibyte characters don't turn negative; unlike isdigit it
// ignores the locale.
bool isDigit(unsigned char c) { return c >= '0' && c <= '9'; }
bool isLetter(unsigned char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
}  // namespace

bool StringTool::containDigit(const std::string& text) { return std::any_of(text.begin(), text.end(), isDigit); }

bool StringTool::containChinese(const std::string& text) {
  // In UTF-8 each byte of a character beyond ASCII is 0x80 or more, so "é" counts here as well.
  return std::any_of(text.begin(), text.end(), [](unsigned char c) { return c >= 0x80; });
}

bool StringTool::contain(const std::string& text, const std::string& part, int position) {
  const size_t found = text.find(part);
  return !text.empty() && found != text.npos && static_cast<int>(found) == position;
}

bool StringTool::isDigital(const std::string& text) { return !text.empty() && match(text, Pattern::digits); }

bool StringTool::isCharOrDigital(const std::string& text) {
  return !text.empty() && match(text, Pattern::lettersAndDigits);
}

bool StringTool::isChinese(const std::string& content) {
  const Utf8Text text(content);
  const char32_t last = text.codePoint(text.length() - 1);
  return last >= 0x4e00 && last <= 0x9fa5;
}

bool StringTool::validName(const std::string& content) {
  const Utf8Text text(content);
  for (int i = 0; i < text.length(); ++i) {
    const std::string character = text.at(i);
    const unsigned char c = character[0];
    // Limits single-byte characters alone; longer ones pass in any place. "a1中" is valid, "1a中"
    // and "a-中" are not.
    if (character.size() == 1 && !isLetter(c) && !(isDigit(c) && i > 0)) return false;
  }
  return isChinese(content);
}

bool StringTool::match(const std::string& text, const std::string& pattern) {
  regex_t compiled;
  // A pattern that doesn't compile counts as no match, and there is nothing to free then.
  if (regcomp(&compiled, pattern.c_str(), REG_EXTENDED | REG_NEWLINE | REG_NOSUB) != 0) return false;
  const bool found = regexec(&compiled, text.c_str(), 0, nullptr, 0) == 0;
  regfree(&compiled);
  return found;
}

void StringTool::filterSensitiveWords(std::string& text) { GSET::DFAMgr::getInstance()->replaceWords(text); }

bool StringTool::hasSensitiveWords(const std::string& text) {
  return GSET::DFAMgr::getInstance()->hasSensitiveWords(text);
}

// ---- digests and codes

bool StringTool::hashMD5(const std::string& text, std::string& digest) {
  if (text.empty()) return false;
  digest = engine::md5Hex(text.data(), strlen(text.c_str()));
  return true;
}

bool StringTool::hash16MD5(const std::string& text, std::string& digest) {
  if (!hashMD5(text, digest)) return false;
  digest = digest.substr(8, 16);
  return true;
}

void StringTool::uuid(std::string& out) {
  const auto draw = [] { return GBASE::GRand::range(0, INT_MAX); };
  GBASE::GRand::seed();
  for (int i = 0; i < 16; ++i) {
    // One draw picks digit, capital or small letter, the next the character within that kind.
    const int kind = draw() % 3, value = draw();
    out += static_cast<char>(kind == 0 ? '0' + value % 10 : (kind == 1 ? 'A' : 'a') + value % 26);
  }
}

namespace {
constexpr std::string_view base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
}

std::string StringTool::base64Encode(const char* data, long length) {
  std::string text;
  for (long at = 0; at < length; at += 3) {
    unsigned group = 0;
    // Packs three bytes into 24 bits, with zeros for those past the end.
    for (long i = at; i < at + 3; ++i) group = group << 8 | (i < length ? static_cast<unsigned char>(data[i]) : 0);
    for (int shift = 18; shift >= 0; shift -= 6) text += base64Digits[group >> shift & 63];
  }
  // Overwrites the filler digits from the right: length 4 has i run over 4 and 5, which makes two
  // "=".
  for (long i = length; i % 3 != 0; ++i) text[text.size() - 1 - static_cast<size_t>(i - length)] = '=';
  return text;
}

char* StringTool::base64Decode(const char* text, long length, char* out, long capacity) {
  long written = 0;
  for (long at = 0; at + 4 <= length; at += 4) {
    unsigned group = 0;
    for (long i = at; i < at + 4; ++i) {
      const size_t digit = base64Digits.find(text[i]);
      // A character outside the alphabet, "=" too, counts as zero bits, so "QQ==" gives "A" and
      // two zero bytes.
      group = group << 6 | (digit == base64Digits.npos ? 0 : static_cast<unsigned>(digit));
    }
    // Stops at capacity, even within a group. No terminator is added and the number of bytes isn't
    // reported.
    for (int shift = 16; shift >= 0 && written < capacity; shift -= 8)
      out[written++] = static_cast<char>(group >> shift);
  }
  return out;
}

std::string StringTool::urlencode(const std::string& text) {
  std::string encoded;
  for (const unsigned char c : text) {
    if (isLetter(c) || isDigit(c) || c == '-' || c == '.' || c == '_' || c == '~') {
      encoded += static_cast<char>(c);
    } else if (c == ' ') {
      // The form style of encoding: a blank becomes "+", so a literal plus has to go out as "%2B".
      encoded += '+';
    } else {
      // Works byte by byte, so "é" becomes "%C3%A9".
      encoded += {'%', toHex(c >> 4), toHex(c & 15)};
    }
  }
  return encoded;
}

char StringTool::toHex(unsigned char value) { return "0123456789ABCDEF"[value & 15]; }

}  // namespace GASSIST
