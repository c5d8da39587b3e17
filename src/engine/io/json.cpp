/*
 * Holds JSON documents as values that share their content until one of them is changed. Parsing
 * feeds a `Builder`, which gathers finished values on a stack and folds them into `Items` whenever
 * an array or object closes. Objects keep names and values in two lists with equal positions, and
 * the list of names may be shared by many objects. Each change goes through `change` or builds new
 * `Items`, so that other owners never see it. The templates are defined here and made for a fixed
 * set of types at the end.
 */
#include "engine/io/json.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <functional>
#include <nlohmann/json.hpp>
#include <string_view>

#include "engine/base/log.h"
#include "engine/base/utf8.h"

namespace engine {

/// The names of an object's members. Tables hold thousands of objects with the same names: these share one list.
struct Json::Keys : Ref {
  std::vector<std::string> names;

  // Up to 8 names are compared one by one. From 9 on a hash table is used, in which a name sits at
  // its slot or in the next ones after it. The table is at most half full, so the search always
  // meets a free slot and ends.
  int find(std::string_view name) const {
    if (slots_.empty()) {
      const auto found = std::find(names.begin(), names.end(), name);
      return found == names.end() ? -1 : int(found - names.begin());
    }
    for (size_t slot = slotOf(name);; slot = next(slot)) {
      if (slots_[slot] == free) return -1;
      if (names[slots_[slot]] == name) return int(slots_[slot]);
    }
  }

  void add(std::string name) {
    names.push_back(std::move(name));
    // The 9th name builds a table of 64 slots, which serves up to 32 names. The 33rd rebuilds it
    // with 256.
    if (names.size() < hashedFrom) return;
    if (names.size() * 2 <= slots_.size()) return enter(names.size() - 1);
    slots_.assign(std::bit_ceil(names.size() * 4), free);
    for (size_t i = 0; i < names.size(); ++i) enter(i);
  }

  static RefPtr<Keys> firstOf(const Keys* keys, size_t count) {
    auto copy = make<Keys>();
    if (keys) copy->names.reserve(count + 1);
    for (size_t i = 0; i < count; ++i) copy->add(keys->names[i]);
    return copy;
  }

  /// Makes `name` the key at this position, after those before it, without a change to the owners of a shared list.
  static void put(RefPtr<Keys>& keys, size_t position, std::string&& name) {
    // Objects that repeat the names of the one before go on sharing its list. If the list is a, b,
    // c and the third name is d, a new list with a and b is begun and d added. Only a list that
    // ends right here and has no other owner grows in place.
    const bool more = keys && position < keys->names.size();
    if (more && keys->names[position] == name) return;
    if (!keys || more || keys->refCount() > 1) keys = firstOf(keys, position);
    keys->add(std::move(name));
  }

 private:
  static constexpr size_t hashedFrom = 9;
  static constexpr uint32_t free = UINT32_MAX;

  // The number of slots is a power of two, so the mask replaces a division.
  size_t slotOf(std::string_view name) const { return std::hash<std::string_view>{}(name) & (slots_.size() - 1); }
  size_t next(size_t slot) const { return (slot + 1) & (slots_.size() - 1); }
  void enter(size_t position) {
    size_t slot = slotOf(names[position]);
    for (; slots_[slot] != free; slot = next(slot)) {
      if (names[slots_[slot]] == names[position]) return;  // the first of a repeated name counts
    }
    slots_[slot] = uint32_t(position);
  }

  // Positions in `names`, or `free`; empty while there are fewer than 9 names.
  std::vector<uint32_t> slots_;
};

// The content of an array or object, shared by copies of a `Json`. In an object `keys->names` and
// `values` have the same length, and equal positions belong together.
struct Json::Items : Ref {
  RefPtr<Keys> keys;  // null in an array
  std::vector<Json> values;
};

// These are defined here because `Items` and `Keys` are complete only in this file.
Json::Json() noexcept = default;
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json::~Json() = default;
// The argument already owns its content, so a document can be replaced by a part of itself.
Json& Json::operator=(Json other) noexcept {
  held_.swap(other.held_);
  return *this;
}
Json::Json(Str text) { parse(text.data(), text.size()); }

// ---- reading a text

/// Takes the parser's events. Values wait in one list until their array or object is closed.
struct Json::Builder {
  using Parser = nlohmann::json;
  // Printing calls itself once for each level, so this bounds its depth for parsed documents.
  static constexpr size_t deepest = 200;

  struct Open {
    size_t first;  // of its values
    bool isObject;
  };
  // A stack: the values of the innermost open array or object lie at the end, from its `first` on.
  std::vector<Json> values;
  std::vector<Open> open;
  std::vector<RefPtr<Keys>> keys;  // for each depth those of the object that is open there, or was
  std::string fault;

  template <class T>
  bool add(T&& value) {
    values.emplace_back().held_ = std::forward<T>(value);
    return true;
  }
  bool null() { return add(std::monostate()); }
  bool boolean(bool value) { return add(value); }
  bool number_integer(int64_t value) { return add(value); }
  bool number_unsigned(uint64_t value) { return add(value); }
  bool number_float(double value, const std::string&) { return add(value); }
  bool string(std::string& value) { return add(std::move(value)); }
  bool binary(Parser::binary_t&) { return false; }

  bool start(bool isObject) {
    // Returning false stops the parser. This is the 201st level.
    if (open.size() == deepest) {
      fault = "nested too deeply";
      return false;
    }
    open.push_back({values.size(), isObject});
    // The entry stays after its object is closed, so the next object at this depth can share the
    // names.
    if (keys.size() < open.size()) keys.emplace_back();
    return true;
  }
  bool start_object(size_t) { return start(true); }
  bool start_array(size_t) { return start(false); }
  bool key(std::string& name) {
    // Each earlier member has left exactly one value, so the count since `first` is the position
    // of this name. In {"a":1,"b":2} it is 1 for "b".
    Keys::put(keys[open.size() - 1], values.size() - open.back().first, std::move(name));
    return true;
  }
  bool end() {
    // Copied, since the entry is removed before the end.
    const auto [first, isObject] = open.back();
    auto items = make<Items>();
    const auto begin = values.begin() + ptrdiff_t(first);
    items->values.assign(std::move_iterator(begin), std::move_iterator(values.end()));
    values.erase(begin, values.end());
    if (isObject) {
      auto& own = keys[open.size() - 1];
      const size_t count = items->values.size();
      // The list may come from a longer object before: after a, b, c an object with just a and b
      // gets a list cut to 2. An empty object gets an empty list, because null would make it an
      // array.
      if (!own || own->names.size() > count) own = Keys::firstOf(own, count);
      items->keys = own;
    }
    open.pop_back();
    // The closed array or object becomes one value of whatever encloses it, or the whole document.
    return add(std::move(items));
  }
  bool end_object() { return end(); }
  bool end_array() { return end(); }
  bool parse_error(size_t position, const std::string&, const nlohmann::detail::exception&) {
    // Only the position is kept, because the parser's own message quotes the text.
    fault = "broken at byte " + std::to_string(position);
    return false;
  }
};

bool Json::parse(const char* text, size_t length) {
  *this = Json();
  if (!text) return false;
  // Lives outside the block, because `text` points into it during the parsing.
  std::string repaired;
  // The parser rejects text that isn't valid UTF-8, so that is repaired rather than refused.
  if (!isUtf8({text, length})) {
    repaired = repairUtf8({text, length});
    text = repaired.data();
    length = repaired.size();
  }
  Builder builder;
  // Strict: anything but blanks or comments after the first value makes the parsing fail.
  constexpr bool strict = true, ignoreComments = true;
  if (!nlohmann::json::sax_parse(text, text + length, &builder, nlohmann::json::input_format_t::json, strict,
                                 ignoreComments)) {
    // An empty text fails as well, but without a log line.
    if (length > 0) log("a document is %s", builder.fault.c_str());  // its words may be secret
    return false;
  }
  *this = std::move(builder.values.front());
  return true;
}

// ---- looking

const Json::Items* Json::items() const {
  const auto* items = std::get_if<RefPtr<Items>>(&held_);
  return items ? items->get() : nullptr;
}
bool Json::isEmpty() const { return std::holds_alternative<std::monostate>(held_); }
bool Json::isObject() const { return items() && items()->keys; }
bool Json::isArray() const { return items() && !items()->keys; }
// Simple values and null count as 0, so a loop over the size needs no check of the kind first.
int Json::size() const { return items() ? int(items()->values.size()) : 0; }
bool Json::has(Str key) const { return find(key) != nullptr; }
std::vector<std::string> Json::keys() const { return isObject() ? items()->keys->names : std::vector<std::string>(); }

// The pointer leads into the shared content and holds only until this document is changed or
// destroyed.
const Json* Json::find(Str key) const {
  const int at = isObject() ? items()->keys->find(key) : -1;
  return at < 0 ? nullptr : &items()->values[size_t(at)];
}
const Json* Json::find(int index) const {
  return isArray() && index >= 0 && index < size() ? &items()->values[size_t(index)] : nullptr;
}

namespace {
/// The numbers of "a|b|c", each as `atoi` reads it.
std::vector<unsigned short> numbersOf(std::string_view text) {
  constexpr auto blanks = " \t\r\n";
  // For nothing but blanks `begin` is the size, which leaves an empty text and yields a single 0.
  const size_t begin = std::min(text.find_first_not_of(blanks), text.size());
  const std::string trimmed(text.substr(begin, text.find_last_not_of(blanks) + 1 - begin));
  std::vector<unsigned short> numbers;
  // In "1|2" it starts at 0 and at 2, then steps past the end. "1|" gives 1 and 0, as the end
  // position is read too.
  for (size_t at = 0; at <= trimmed.size(); at = std::min(trimmed.find('|', at), trimmed.size()) + 1) {
    // Reading stops by itself at the next bar. The cast keeps 16 bits: 65537 becomes 1 and -1
    // becomes 65535.
    numbers.push_back(static_cast<unsigned short>(strtoll(trimmed.c_str() + at, nullptr, 10)));
  }
  return numbers;
}
}  // namespace

// Reads only from a matching kind and leaves `out` untouched otherwise. Numbers are converted
// without a range check, so 300 read as an unsigned char gives 44.
template <class T>
bool Json::read(T& out) const {
  if constexpr (std::is_same_v<T, Json>) {
    out = *this;
    return true;
  } else if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, bool>) {
    const T* value = std::get_if<T>(&held_);
    if (value) out = *value;
    return value;
  } else if constexpr (std::is_same_v<T, std::vector<unsigned short>>) {
    const auto* text = std::get_if<std::string>(&held_);
    if (text) out = numbersOf(*text);
    return text;
  } else {
    if (const auto* number = std::get_if<int64_t>(&held_)) return out = static_cast<T>(*number), true;
    if (const auto* number = std::get_if<uint64_t>(&held_)) return out = static_cast<T>(*number), true;
    const auto* number = std::get_if<double>(&held_);
    // A number with a fraction or exponent is never read as an integer, not even 2.0.
    if (!number || std::is_integral_v<T>) return false;
    return out = static_cast<T>(*number), true;
  }
}

template <class T>
bool Json::Get(Str key, T& out) const {
  const Json* entry = find(key);
  return entry && entry->read(out);
}
template <class T>
bool Json::Get(int index, T& out) const {
  const Json* entry = find(index);
  return entry && entry->read(out);
}

bool Json::Get(Str key, short& first, short& second) const {
  // Unlike the other getters this one sets its results even when it fails.
  first = second = 0;
  std::vector<unsigned short> numbers;
  if (!Get(key, numbers) || numbers.size() < 2) return false;
  // Undoes the wrap of `numbersOf`: -1 came as 65535 and is -1 again.
  first = short(numbers[0]);
  second = short(numbers[1]);
  return true;
}

// For numbers written as strings: "12" gives 12, and "x" gives 0 and still true. A real number
// gives false and leaves `out` alone.
template <class T>
bool Json::GetCompatible(Str key, T& out) const {
  const Json* entry = find(key);
  const auto* text = entry ? std::get_if<std::string>(&entry->held_) : nullptr;
  if (text) out = static_cast<T>(strtoll(text->c_str(), nullptr, 10));
  return text;
}

// ---- changing

Json::Items* Json::change(bool toObject) {
  if (isEmpty()) {
    auto items = make<Items>();
    if (toObject) items->keys = make<Keys>();
    held_ = std::move(items);
  }
  if (toObject ? !isObject() : !isArray()) return nullptr;
  auto& own = std::get<RefPtr<Items>>(held_);
  // The copy is shallow: nested values and the names are shared further, and are copied in turn
  // only when they are changed.
  if (own->refCount() > 1) {
    auto copy = make<Items>();
    copy->keys = own->keys;
    copy->values = own->values;
    own = std::move(copy);
  }
  return own;
}

template <class T>
Json Json::from(const T& value) {
  if constexpr (std::is_same_v<T, Json>) {
    return value;
  } else {
    Json made;
    if constexpr (std::is_same_v<T, std::string> || std::is_same_v<T, bool>) {
      made.held_ = value;
    } else if constexpr (std::is_floating_point_v<T>) {
      made.held_ = double(value);
    } else if constexpr (std::is_signed_v<T>) {
      made.held_ = int64_t(value);
    } else {
      made.held_ = uint64_t(value);
    }
    return made;
  }
}

template <class T>
void Json::set(Str key, const T& value) {
  Json made = from(value);  // first: the value may be part of this document
  Items* items = change(true);
  if (!items) return;
  // A known name keeps its position, so the shared list of names needn't be touched.
  if (const int at = items->keys->find(key); at >= 0) {
    items->values[size_t(at)] = std::move(made);
  } else {
    // The position is one past the last name, so `put` appends, in a copy of the list if others
    // use it too.
    Keys::put(items->keys, items->values.size(), std::string(key));
    items->values.push_back(std::move(made));
  }
}

template <class T>
void Json::append(const T& value) {
  Json made = from(value);
  // On an object or a simple value this does nothing.
  if (Items* items = change(false)) items->values.push_back(std::move(made));
}

void Json::remove(Str key) {
  if (!has(key)) return;
  // Keeps the old content alive while the rest is copied out of it.
  const RefPtr<Items> old = std::get<RefPtr<Items>>(held_);
  auto rest = make<Items>();
  // Positions move up after the gap, so the names get a new list; the old one may serve other
  // objects. Members that repeat the removed name go as well.
  rest->keys = make<Keys>();
  for (size_t i = 0; i < old->values.size(); ++i) {
    if (old->keys->names[i] == key) continue;
    rest->keys->add(old->keys->names[i]);
    rest->values.push_back(old->values[i]);
  }
  held_ = std::move(rest);
}

// ---- printing

namespace {
void printText(std::string& out, std::string_view text) {
  out += '"';
  for (const char c : text) {
    // Two lists side by side: the line feed is at 4 in the first, and at 4 in the second stands
    // its letter n.
    constexpr std::string_view special = "\"\\\b\f\n\r\t", names = "\"\\bfnrt";
    if (const size_t at = special.find(c); at != special.npos) {
      out += {'\\', names[at]};
    } else if (uint8_t(c) < 0x20) {
      constexpr auto digits = "0123456789abcdef";
      out += {'\\', 'u', '0', '0', digits[c >> 4], digits[c & 15]};
    } else {
      out += c;
    }
  }
  out += '"';
}

template <class T>
void printNumber(std::string& out, T number) {
  char buffer[32];
  // The shortest digits that read back as the same number, independent of the locale.
  const std::string_view digits(buffer, std::to_chars(buffer, std::end(buffer), number).ptr);
  out += digits;
  // A number that was no integer stays none.
  if (std::is_same_v<T, double> && digits.find_first_of(".e") == digits.npos) out += ".0";
}
}  // namespace

void Json::printTo(std::string& out) const {
  if (const auto* text = std::get_if<std::string>(&held_)) return printText(out, *text);
  if (const auto* truth = std::get_if<bool>(&held_)) return void(out += *truth ? "true" : "false");
  if (const auto* number = std::get_if<int64_t>(&held_)) return printNumber(out, *number);
  if (const auto* number = std::get_if<uint64_t>(&held_)) return printNumber(out, *number);
  const auto* number = std::get_if<double>(&held_);
  if (number && std::isfinite(*number)) return printNumber(out, *number);
  // Infinity and NaN end here beside null, since JSON can't express them.
  if (!items()) return void(out += "null");

  out += isObject() ? '{' : '[';
  for (size_t i = 0; i < items()->values.size(); ++i) {
    if (i) out += ',';
    if (isObject()) {
      printText(out, items()->keys->names[i]);
      out += ':';
    }
    items()->values[i].printTo(out);
  }
  out += isObject() ? '}' : ']';
}

std::string Json::print() const {
  std::string text;
  printTo(text);
  return text;
}

// ---- the types that the templates serve

#define READ(T)                                   \
  template bool Json::Get(Str key, T& out) const; \
  template bool Json::Get(int index, T& out) const;
#define WRITE(T)                                    \
  template void Json::set(Str key, const T& value); \
  template void Json::append(const T& value);
#define BOTH(T) READ(T) WRITE(T)
// With `GetCompatible`, which is made for the integers only.
#define WHOLE(T) BOTH(T) template bool Json::GetCompatible(Str key, T& out) const;

WHOLE(char)
WHOLE(signed char)
WHOLE(unsigned char)
WHOLE(short)
WHOLE(unsigned short)
WHOLE(int)
WHOLE(unsigned)
WHOLE(long)
WHOLE(unsigned long)
WHOLE(long long)
WHOLE(unsigned long long)
BOTH(bool)
BOTH(float)
BOTH(double)
BOTH(std::string)
BOTH(Json)
READ(std::vector<unsigned short>)

}  // namespace engine
