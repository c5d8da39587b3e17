/*
 * Turns JSON text into a tree of LayoutValue and reads typed values out of it. LayoutValue::parse
 * hands a Builder to the parser, whose events fill the tree in the order of the text; the
 * innermost open list or object takes the next value. A fault stops the parse and comes back as
 * text. The read overloads check the kind first, so a caller can try one and keep its default.
 */
#include "engine/ui/layoutvalue.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace engine {

namespace {
constexpr size_t deepest = 200;

/// Takes the parser's events.
struct Builder : nlohmann::json_sax<nlohmann::json> {
  explicit Builder(LayoutValue& out) : root(out) {}

  bool null() override { return add({}); }
  bool boolean(bool flag) override { return add({LayoutValue::Flag, double(flag), {}, {}}); }
  bool number_integer(int64_t number) override { return add({LayoutValue::Number, double(number), {}, {}}); }
  bool number_unsigned(uint64_t number) override { return add({LayoutValue::Number, double(number), {}, {}}); }
  bool number_float(double number, const std::string&) override { return add({LayoutValue::Number, number, {}, {}}); }
  bool string(std::string& text) override { return add({LayoutValue::Text, 0, std::move(text), {}}); }
  bool binary(nlohmann::json::binary_t&) override { return false; }
  bool start_object(size_t) override { return start(LayoutValue::Object); }
  bool start_array(size_t) override { return start(LayoutValue::List); }
  bool end_object() override { return end(); }
  bool end_array() override { return end(); }
  bool key(std::string& name) override {
    nextKey = std::move(name);
    return true;
  }
  bool parse_error(size_t, const std::string&, const nlohmann::json::exception& error) override {
    const std::string text = error.what();  // "[number] where and what"
    // Cuts the bracketed number off the parser's message and keeps at most 200 characters of the
    // rest.
    fault = text.substr(std::min(text.size(), text.find("] ") + 2), 200);
    return false;
  }

  bool add(LayoutValue value) {
    if (open.empty()) {
      root = std::move(value);
    } else {
      // In a list nextKey is empty, as clear() leaves it after each member.
      open.back()->members.push_back({std::move(nextKey), std::move(value)});
      nextKey.clear();
    }
    return true;
  }
  bool start(LayoutValue::Kind kind) {
    // 200 levels may be open at once; the next one ends the parse.
    if (open.size() == deepest) {
      fault = "nested too deeply";
      return false;
    }
    add({kind, 0, {}, {}});
    // The pointer stays valid while it is open: new members go to the innermost container, so the
    // vector that holds this one doesn't grow until end().
    open.push_back(open.empty() ? &root : &open.back()->members.back().value);
    return true;
  }
  bool end() {
    open.pop_back();
    return true;
  }

  LayoutValue& root;
  std::vector<LayoutValue*> open;
  std::string nextKey, fault;
};
}  // namespace

std::string LayoutValue::parse(Str text, LayoutValue& out) {
  Builder builder(out);
  constexpr bool strict = true, ignoreComments = true;
  nlohmann::json::sax_parse(text, &builder, nlohmann::json::input_format_t::json, strict, ignoreComments);
  return builder.fault;
}

const LayoutValue* LayoutValue::find(std::string_view key) const {
  const auto found = std::find_if(members.begin(), members.end(), [&](auto& member) { return member.key == key; });
  return found == members.end() ? nullptr : &found->value;
}

bool LayoutValue::read(bool& out) const {
  if (kind == Flag) out = number != 0;
  return kind == Flag;
}

bool LayoutValue::read(float& out) const {
  if (kind == Number) out = float(number);
  return kind == Number;
}

bool LayoutValue::read(int& out) const {
  // 2.0 passes as 2. 2.5 rounds to 3 and 3e9 is clamped to 2147483647, so both differ from the
  // number and are refused before the cast could overflow.
  const bool isWhole = kind == Number && number == std::clamp(std::round(number), -2147483648.0, 2147483647.0);
  if (isWhole) out = int(number);
  return isWhole;
}

bool LayoutValue::read(std::vector<float>& out) const {
  if (kind != List) return false;
  // Collected apart, so that a wrong member halfway leaves `out` alone. An empty list succeeds.
  std::vector<float> numbers(members.size());
  for (size_t i = 0; i < numbers.size(); ++i) {
    if (!members[i].value.read(numbers[i])) return false;
  }
  out = std::move(numbers);
  return true;
}

}  // namespace engine
