/*
 * Reads table text in place and converts its cells to numbers, ranges and lists. TableText is a
 * cursor: nextRow enters a row, and nextText must then be called until it returns false before the
 * next nextRow. The views point into the caller's buffer or, for escaped texts, into a member
 * string that later calls overwrite. The first error sets broken_, which stops both methods and
 * tells a failure from the normal end.
 */
#include "data/Table.h"

#include "engine/io/json.h"

namespace GSET {

// Works modulo 2^32: "-5" gives 4294967291, which the cast to int16_t in a Range turns back into
// -5.
uint32_t toNumber(std::string_view text) {
  size_t at = 0;
  while (at < text.size() && (text[at] == ' ' || (text[at] >= '\t' && text[at] <= '\r'))) ++at;
  const bool negative = at < text.size() && text[at] == '-';
  if (negative || (at < text.size() && text[at] == '+')) ++at;
  uint32_t number = 0;
  for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at) number = number * 10 + (text[at] - '0');
  return negative ? -number : number;
}

void set(Range& field, std::string_view text) {
  const size_t bar = text.find('|');
  field = {};
  if (bar == text.npos) return;
  // toNumber stops at the bar, so the low number needs no cutting out.
  field.low = static_cast<int16_t>(toNumber(text));
  field.high = static_cast<int16_t>(toNumber(text.substr(bar + 1)));
}

void set(Numbers& field, std::string_view text) {
  field.clear();
  // from moves to the bar and the loop steps past it: "3|12" is read at 0 and at 2. An empty text
  // gives a single 0, and a bar at the end adds one.
  for (size_t from = 0;; ++from) {
    field.push_back(static_cast<uint16_t>(toNumber(text.substr(from))));
    from = text.find('|', from);
    if (from == text.npos) return;
  }
}

TableText::TableText(const char* data, int len) : at_(data), end_(data + len) {
  constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
  if (std::string_view(at_, end_).starts_with(byteOrderMark)) at_ += byteOrderMark.size();
}

bool TableText::nextRow() {
  if (broken_) return false;
  if (!started_) {
    started_ = true;
    if (!take('[')) return fail();
    if (take(']')) return false;
  } else if (!take(',')) {
    return take(']') ? false : fail();
  }
  inRow_ = firstInRow_ = take('{');
  // An element that isn't an object is skipped but still counts as a row, one without texts.
  return inRow_ || skipValue();
}

bool TableText::nextText(std::string_view& key, std::string_view& text) {
  while (inRow_) {
    if (firstInRow_ ? take('}') : !take(',')) {
      inRow_ = false;
      // With firstInRow_ set, the condition above has already taken the brace of an empty row.
      return firstInRow_ || take('}') ? false : fail();
    }
    firstInRow_ = false;
    if (!takeText(key, unescapedKey_) || !take(':')) return fail();
    if (peek() == '"') return takeText(text, unescapedText_) || fail();
    if (!skipValue()) return false;
  }
  return false;
}

// Moves at_ to the character it returns, past blanks and comments; the callers read on from there.
// A slash that opens no comment is returned like other characters.
char TableText::peek() {
  do {
    while (at_ < end_ && (*at_ == ' ' || *at_ == '\n' || *at_ == '\r' || *at_ == '\t')) ++at_;
  } while (at_ < end_ && *at_ == '/' && skipComment());
  return at_ < end_ ? *at_ : '\0';
}

/// A comment that is never closed takes the rest of the text.
bool TableText::skipComment() {
  const std::string_view rest(at_, end_);
  const bool isBlock = rest.starts_with("/*");
  if (!isBlock && !rest.starts_with("//")) return false;
  const size_t close = isBlock ? rest.find("*/", 2) : rest.find_first_of("\r\n");
  at_ = close == rest.npos ? end_ : at_ + close + (isBlock ? 2 : 1);
  return true;
}

bool TableText::take(char expected) {
  if (peek() != expected || at_ == end_) return false;
  ++at_;
  return true;
}

bool TableText::takeText(std::string_view& text, std::string& unescaped) {
  if (!take('"')) return false;
  const char* const start = at_;
  bool escaped = false;
  // A backslash takes the next character along, so an escaped quote doesn't end the text.
  for (; at_ < end_ && *at_ != '"'; ++at_) {
    if (*at_ != '\\') continue;
    escaped = true;
    ++at_;
  }
  if (at_ >= end_) return false;
  text = {start, static_cast<size_t>(at_++ - start)};
  if (!escaped) return true;
  // Only texts with a backslash are copied and decoded. start - 1 brings the opening quote back,
  // so the parser sees an array of one string.
  const bool valid = engine::Json('[' + std::string(start - 1, at_) + ']').Get(0, unescaped);
  text = unescaped;
  return valid;
}

// Stops at the comma or closing bracket that follows the value and leaves it to the caller.
// Strings are passed whole, so brackets inside them don't change the depth.
bool TableText::skipValue() {
  const char* const start = at_;
  for (int depth = 0; char next = peek(); ++at_) {
    // No progress since start means that the value is missing, as between two commas.
    if (depth == 0 && (next == ',' || next == ']' || next == '}')) return at_ > start || fail();
    if (next == '[' || next == '{') ++depth;
    if (next == ']' || next == '}') --depth;
    if (next != '"') continue;
    std::string_view text;
    if (!takeText(text, unescapedText_)) return fail();
    // takeText ends behind the closing quote, and the loop would step over one character more.
    --at_;
  }
  return fail();
}

// Returns false so that callers can report the failure and leave in one statement.
bool TableText::fail() {
  broken_ = true;
  inRow_ = false;
  return false;
}

}  // namespace GSET
