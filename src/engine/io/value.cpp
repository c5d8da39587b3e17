/*
 * Reads XML property lists into trees of values and converts those values on request. The parser
 * builds a document, and then mapOf and valueOf call each other down the tree, one level deeper
 * each time. Conversions don't fail: a value of an unfitting kind gives an empty text, zero, false
 * or an empty container. Points, sizes and rectangles are texts in braces, which are matched
 * against a form.
 */
#include "engine/io/value.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <climits>
#include <cmath>
#include <cstring>
#include <pugixml.hpp>
#include <string_view>

#include "engine/base/log.h"
#include "engine/io/files.h"

namespace engine {

// The map is constant once it is shared, so copies of a value can point to the same one.
Value::Value(Map map) : held_(std::make_shared<const Map>(std::move(map))) {}
Value::Value(Array array) : held_(std::make_shared<const Array>(std::move(array))) {}

bool Value::isMap() const { return std::holds_alternative<std::shared_ptr<const Map>>(held_); }
bool Value::isArray() const { return std::holds_alternative<std::shared_ptr<const Array>>(held_); }

const Value::Map& Value::asMap() const {
  // Callers get a reference, so the empty map has to outlive them; it is created once and not
  // destroyed.
  static const auto* none = new Map;
  return isMap() ? *std::get<std::shared_ptr<const Map>>(held_) : *none;
}
const Value::Array& Value::asArray() const {
  static const auto* none = new Array;
  return isArray() ? *std::get<std::shared_ptr<const Array>>(held_) : *none;
}

namespace {
/// The number at the start of a text, whatever the system's language; 0 without one.
double numberOf(std::string_view text) {
  // from_chars takes neither leading blanks nor a plus sign. " +12px" gives 12; a text of blanks
  // alone is cut to nothing and gives 0.
  text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n+"), text.size()));
  double number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return std::isfinite(number) ? number : 0;
}
}  // namespace

std::string Value::asString() const {
  if (const auto* text = std::get_if<std::string>(&held_)) return *text;
  if (const auto* truth = std::get_if<bool>(&held_)) return *truth ? "true" : "false";
  const auto* number = std::get_if<double>(&held_);
  if (!number) return "";
  // Whole numbers print without a fraction, 3.0 as "3", and below 1e15 they fit an int64_t. Others
  // get the shortest digits that read back as the same number.
  if (std::abs(*number) < 1e15 && *number == std::trunc(*number)) return std::to_string(int64_t(*number));
  char digits[32];
  return {digits, std::to_chars(digits, std::end(digits), *number).ptr};
}

double Value::asNumber() const {
  if (const auto* text = std::get_if<std::string>(&held_)) return numberOf(*text);
  if (const auto* truth = std::get_if<bool>(&held_)) return *truth;
  const auto* number = std::get_if<double>(&held_);
  return number && std::isfinite(*number) ? *number : 0;
}

// Converting a double beyond the range of int is undefined, so 3e9 is first clamped to INT_MAX.
// Fractions are cut: -2.7 gives -2.
int Value::asInt() const { return int(std::clamp<double>(asNumber(), INT_MIN, INT_MAX)); }
float Value::asFloat() const { return float(asNumber()); }
bool Value::asBool() const {
  // A text is judged by its letters and not as a number, so "0.0" and "no" are true.
  const auto* text = std::get_if<std::string>(&held_);
  return text ? !text->empty() && *text != "0" && *text != "false" : asNumber() != 0;
}

namespace {
constexpr int deepest = 200;

Value valueOf(pugi::xml_node node, int depth);

Value::Map mapOf(pugi::xml_node dict, int depth) {
  Value::Map map;
  for (const auto key : dict.children("key")) {
    const auto value = key.next_sibling();
    // A key directly followed by another key has no value and is skipped. When a key comes twice,
    // the later value replaces the earlier.
    if (value && strcmp(value.name(), "key") != 0) map[key.child_value()] = valueOf(value, depth + 1);
  }
  return map;
}

Value valueOf(pugi::xml_node node, int depth) {
  const std::string_view kind = node.name();
  if (kind == "string") return Value(std::string(node.child_value()));
  if (kind == "integer" || kind == "real") return Value(numberOf(node.child_value()));
  if (kind == "true" || kind == "false") return Value(kind == "true");
  // Bounds the recursion, so that a deeply nested file can't exhaust the stack; containers at this
  // depth become empty values.
  if (depth == deepest) return {};
  if (kind == "dict") return Value(mapOf(node, depth));
  if (kind != "array") return {};
  Value::Array array;
  // An element of an unknown kind still takes its place as an empty value, which keeps the indices
  // of those after it.
  for (const auto element : node.children()) array.push_back(valueOf(element, depth + 1));
  return Value(std::move(array));
}

/// The numbers in a text of this form, "#" standing for each; zeros when the text has another form.
std::array<float, 4> numbersIn(std::string text, std::string_view form) {
  // With the form "{#,#}", the text "{ 3, 4 }" shrinks to "{3,4}" and gives 3, 4, 0, 0. A form may
  // hold up to four "#", as many as the array has places.
  std::erase_if(text, [](char c) { return c == ' ' || c == '\t' || c == '\r' || c == '\n'; });
  std::array<float, 4> numbers{};
  size_t count = 0;
  const char *at = text.data(), *end = at + text.size();
  for (const char expected : form) {
    if (expected == '#') {
      const auto [next, error] = std::from_chars(at, end, numbers[count]);
      if (error != std::errc() || !std::isfinite(numbers[count++])) return {};
      at = next;
    } else if (at == end || *at++ != expected) {
      return {};
    }
  }
  // Anything left over after the form, as in "{1,2}x", spoils the whole text.
  return at == end ? numbers : std::array<float, 4>{};
}
}  // namespace

namespace PropertyList {

ValueMap load(Str file) {
  const Data bytes = Files::read(file);
  return parse(bytes.data(), bytes.size());
}

ValueMap parse(const void* bytes, size_t length) {
  pugi::xml_document document;
  // The second flag keeps blanks that are an element's only content, as in a string of one space.
  // Blanks between elements are still dropped, so the sibling after a key is its value.
  const auto result = document.load_buffer(bytes, length, pugi::parse_default | pugi::parse_ws_pcdata_single);
  if (!result) {
    if (length > 0) log("a property list is broken at byte %td: %s", result.offset, result.description());
    return {};
  }
  const auto list = document.child("plist");
  // A missing element is a null node without children, which ends in an empty map.
  return mapOf((list ? list : document).child("dict"), 0);
}

Vec2 point(Str text) {
  const auto numbers = numbersIn(text, "{#,#}");
  return {numbers[0], numbers[1]};
}
Size size(Str text) {
  const auto [width, height] = point(text);
  return {width, height};
}
Rect rect(Str text) {
  const auto [x, y, width, height] = numbersIn(text, "{{#,#},{#,#}}");
  return {x, y, width, height};
}

}  // namespace PropertyList

}  // namespace engine
