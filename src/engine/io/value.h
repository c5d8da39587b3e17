// Property lists, and the values that they hold.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/types.h"

namespace engine {

/// A text, number, truth, list or map; the as... functions convert between kinds.
struct Value {
  using Map = std::map<std::string, Value>;
  using Array = std::vector<Value>;

  Value() = default;
  explicit Value(std::string text) : held_(std::move(text)) {}
  explicit Value(double number) : held_(number) {}
  explicit Value(int number) : held_(double(number)) {}
  explicit Value(bool truth) : held_(truth) {}
  explicit Value(Map map);
  explicit Value(Array array);

  bool isMap() const;
  bool isArray() const;
  const Map& asMap() const;
  const Array& asArray() const;
  std::string asString() const;
  int asInt() const;
  float asFloat() const;
  bool asBool() const;

 private:
  double asNumber() const;

  std::variant<std::monostate, std::string, double, bool, std::shared_ptr<const Map>, std::shared_ptr<const Array>>
      held_;
};
using ValueMap = std::map<std::string, Value>;

namespace PropertyList {
ValueMap load(Str file);
ValueMap parse(const void* bytes, size_t length);  // malformed: empty
Vec2 point(Str text);                              // "{x,y}"; malformed: zeros, as the next two
Size size(Str text);
Rect rect(Str text);  // "{{x,y},{w,h}}"
}  // namespace PropertyList

}  // namespace engine
