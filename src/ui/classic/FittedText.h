// Delivered texts in places of a fixed width.
#pragma once

#include "engine/ui/text.h"

namespace GGAME {

inline float shownWidthOf(const engine::Node* node) { return node->getContentSize().width * node->scaleX(); }

/// Shows it at the usual size, or as much smaller as it takes and can still be read.
inline void setFittedString(engine::Text* text, engine::Str string, float width) {
  constexpr float usual = 12, smallest = 9;
  text->setString(string);
  for (float size = usual; size >= smallest; --size) {
    text->setFontSize(size / text->scale());
    if (shownWidthOf(text) <= width) break;
  }
}

}  // namespace GGAME
