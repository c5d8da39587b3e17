// JSON documents. Members keep their order, copies are deep but cheap until one of them changes.
#pragma once

#include <string>
#include <variant>
#include <vector>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

/// A value of any JSON type. One document is used by one thread at a time; copies may be used by others.
struct Json {
  Json() noexcept;
  explicit Json(Str text);
  Json(const Json&);
  Json(Json&&) noexcept;
  Json& operator=(Json) noexcept;
  ~Json();

  /// A text that is no JSON gives an empty document and false. Needs no terminator; comments are skipped.
  bool parse(const char* text, size_t length);

  bool isEmpty() const;  // nothing was read or set; {} and [] are something
  bool isObject() const;
  bool isArray() const;
  int size() const;  // elements or members
  bool has(Str key) const;
  std::vector<std::string> keys() const;  // in order; one that the text repeats comes again, and its first value counts

  /// False, with `out` left alone, when the entry is absent or of another JSON type. Reads std::string, bool, float,
  /// double, whole numbers of 8 to 64 bits (low bits kept), Json, and "a|b|c" as std::vector<unsigned short>.
  template <class T>
  bool Get(Str key, T& out) const;
  template <class T>
  bool Get(int index, T& out) const;
  bool Get(Str key, short& first, short& second) const;  // "3|5"
  template <class T>
  bool GetCompatible(Str key, T& out) const;  // a whole number stored as text

  template <class T>
  T value(Str key, T fallback) const {
    Get(key, fallback);
    return fallback;
  }
  std::string value(Str key, const char* fallback) const { return value(key, std::string(fallback)); }

  /// These make an empty document an object, an array.
  template <class T>
  void set(Str key, const T& value);
  void set(Str key, const char* value) { set(key, std::string(value)); }
  template <class T>
  void append(const T& value);
  void append(const char* value) { append(std::string(value)); }
  void remove(Str key);
  std::string print() const;

 private:
  struct Keys;
  struct Items;
  struct Builder;
  const Items* items() const;
  Items* change(bool toObject);  // the own elements, no longer shared with copies; null in a value of another kind
  const Json* find(Str key) const;
  const Json* find(int index) const;
  template <class T>
  bool read(T& out) const;
  template <class T>
  static Json from(const T& value);
  void printTo(std::string& out) const;

  std::variant<std::monostate, bool, int64_t, uint64_t, double, std::string, RefPtr<Items>> held_;
};

}  // namespace engine
