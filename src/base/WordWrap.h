// Where a text that is too wide for its row goes on in the next.
#pragma once

#include <string>

#include "base/TextKeys.h"
#include "engine/base/utf8.h"
#include "engine/gfx/font.h"

namespace GBASE {

/// The width that must be left in a row for the character at byte `at` to stand there. A word's first letter asks for
/// the whole word, unless no row could hold it; the blank behind a word may hang over the edge.
inline int roomNeededAt(const std::string& text, size_t at, float fontSize, int rowWidth) {
  constexpr char32_t firstIdeograph = 0x2e80;  // these may part anywhere
  const bool followsBlank = at > 0 && text[at - 1] == ' ';
  if (text[at] == ' ' && !followsBlank) return 0;
  const char32_t first = engine::nextCodePoint(text, at);
  const int own = engine::Fonts::charWidth(fontPath, fontSize, first);
  if (!followsBlank || first == ' ' || first >= firstIdeograph) return own;

  int word = own;
  while (at < text.size() && word <= rowWidth) {
    const char32_t next = engine::nextCodePoint(text, at);
    if (next == ' ' || next >= firstIdeograph) break;
    word += engine::Fonts::charWidth(fontPath, fontSize, next);
  }
  return word <= rowWidth ? word : own;
}

}  // namespace GBASE
