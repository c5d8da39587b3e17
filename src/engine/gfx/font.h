// Fonts: widths, line heights and glyph pictures.
#pragma once

#include "engine/base/ref.h"
#include "engine/gfx/texture.h"

namespace engine {

namespace Fonts {
void setDefault(Str file);
int lineHeight(float size);
int charWidth(Str font, float size, char32_t character);
int textWidth(Str font, float size, Str text);  // of one line
}  // namespace Fonts

/// Where a glyph lies in its page, and where its picture goes: from the pen's place on the base line, y up.
struct Glyph {
  RefPtr<Texture> page;  // null for a character without ink
  Rect rect;             // in texture pixels, from the top left
  Vec2 offset;           // of the lower left corner
};

/// What texts are measured and drawn with. Main thread only.
struct Font {
  virtual ~Font() = default;
  virtual int lineHeight(float size) const = 0;
  virtual int baseLine(float size) const = 0;  // above the line's lower edge
  virtual int charWidth(float size, char32_t character) = 0;
  /// Rasterised when first asked for, good until the next call. An `outline` above 0 gives the glyph grown by that many
  /// pixels.
  virtual const Glyph& glyph(float size, char32_t character, bool bold, float outline) = 0;
  virtual bool hasAllSizes() const = 0;  // else its glyphs are as they are
};

namespace Fonts {
/// The font that a name means. Ask again each time: it lives until the default changes.
Font& find(Str name);
/// A text file with the places of its characters in a picture; null when missing.
Font* findBitmap(Str fntFile);
/// Chinese, full width and the like: as wide as the font is high.
bool isWide(char32_t character);
/// One line of text, straight alpha; measured width x line height. Null for an empty one.
RefPtr<Image> paint(Str text, Str font, float size, Color4B color);
}  // namespace Fonts

}  // namespace engine
