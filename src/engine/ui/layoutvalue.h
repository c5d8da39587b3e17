// What stands in a layout file: JSON that keeps its members in order, also those of one name.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/types.h"

namespace engine {

struct LayoutValue {
  enum Kind { Null, Flag, Number, Text, List, Object };
  struct Member;

  Kind kind = Null;
  double number = 0;  // a flag is 0 or 1
  std::string text;
  std::vector<Member> members;  // of a list without keys

  /// Says what is wrong with a text that is no JSON, else "".
  static std::string parse(Str text, LayoutValue& out);

  const LayoutValue* find(std::string_view key) const;  // the first of that name, or null

  // False, with `out` left alone, for a value of another kind
  bool read(bool& out) const;
  bool read(float& out) const;
  bool read(int& out) const;
  bool read(std::vector<float>& out) const;
};

struct LayoutValue::Member {
  std::string key;
  LayoutValue value;
};

}  // namespace engine
