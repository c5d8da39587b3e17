// Fonts: widths, line heights and glyph pictures.
#pragma once

#include "engine/base/types.h"

namespace engine {

namespace Fonts {
void setDefault(Str file);
int lineHeight(float size);
int charWidth(Str font, float size, char32_t character);
int textWidth(Str font, float size, Str text);  // of one line

/// Where a glyph lies in its page, and where its picture goes: from the pen's place on the base line, y up.
struct Glyph {
  Texture* page = nullptr;  // null for a character without ink
  Rect rect;                // in texture pixels, from the top left
  Vec2 offset;              // of the lower left corner
};
/// Rasterised on the first call. An `outline` above 0 gives the glyph's edge, that many pixels thick.
const Glyph& glyph(Str font, float size, char32_t character, bool bold = false, int outline = 0);
}  // namespace Fonts

}  // namespace engine
