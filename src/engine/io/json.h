// JSON documents. Members keep their order, copies are deep but cheap until one of them changes.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/types.h"

namespace engine {

struct Json {
  Json();
  explicit Json(Str text);
  /// A text that is no JSON gives an empty document and false. Needs no terminator.
  bool parse(const char* text, size_t length);

  bool isEmpty() const;
  bool isObject() const;
  bool isArray() const;
  int size() const;  // elements or members
  bool has(Str key) const;
  std::vector<std::string> keys() const;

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
  struct Node;
  explicit Json(std::shared_ptr<Node> node);
  const Node* find(Str key) const;
  const Node* find(int index) const;
  Node& change();  // the own node, no longer shared with copies

  std::shared_ptr<Node> node_;
};

}  // namespace engine
