// UTF-8 texts, character by character.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/types.h"

namespace engine {

/// Reads the character at `offset` and moves past it. A broken byte counts as one character, U+FFFD.
char32_t nextCodePoint(std::string_view text, size_t& offset);
std::string toUtf8(char32_t character);
bool isUtf8(std::string_view text);
std::string repairUtf8(std::string_view text);  // each broken byte becomes U+FFFD

/// A text as characters. A broken byte counts as one and is kept.
struct Utf8Text {
  Utf8Text(Str text = "");
  int length() const { return int(starts_.size()) - 1; }
  std::string at(int index) const { return index < 0 ? "" : sub(index, 1); }
  char32_t codePoint(int index) const;
  std::string sub(int from, int count = -1) const;
  void insert(int at, Str text);
  void erase(int from, int count = 1);
  std::string str() const { return text_; }

 private:
  void index();
  std::string text_;
  std::vector<size_t> starts_;  // where each character begins, and the end
};

}  // namespace engine
