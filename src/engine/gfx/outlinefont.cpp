/*
 * Measures and rasterises the characters of outline fonts with FreeType. `glyph` asks one cache
 * shared by all fonts; on a miss `picture` makes the coverage, the cache finds room in a texture
 * page, and the coverage is stored there as the alpha of white pixels, so that the vertex colour
 * tints it. Widths come from unscaled advances and need no rasterising. The cache has no lock, and
 * the end of any font empties it, so a glyph reference must not be kept.
 */
#include "engine/gfx/outlinefont.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/gfx/renderer.h"

namespace engine {
namespace {
FT_Library library() {
  static const FT_Library shared = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return shared;
}

/// Takes no room and has no ink: control characters, and those that only steer others.
bool isControl(char32_t c) {
  return c < 0x20 || (c >= 0x7f && c < 0xa0) || (c >= 0x200b && c <= 0x200f) || (c >= 0x2028 && c <= 0x202e) ||
         (c >= 0x2060 && c <= 0x206f) || (c >= 0xfe00 && c <= 0xfe0f) || c == 0xfeff;
}

/// A hollow rectangle, for what no font can show.
Coverage box(int width, int height, int outline) {
  // Too small for a frame with a hole in it: nothing is drawn.
  if (width < 4 || height < 4) return {};
  // A width of 10 and a height of 16 give a picture of 8 x 16 with a line of 1 pixel. With an
  // outline of 2 it is 12 x 20, starts at -1 and has a line of 5, since the line grows both
  // outwards and inwards.
  const int edge = 1 + outline, right = width + 2 * outline - 2, bottom = height + 2 * outline;
  Coverage picture{right, bottom, 1 - outline, height + outline, {}};
  for (int y = 0; y < bottom; ++y) {
    for (int x = 0; x < right; ++x) {
      const bool inside = std::min({x, y, right - 1 - x, bottom - 1 - y}) >= edge + outline;
      picture.pixels.push_back(inside ? 0 : 255);
    }
  }
  return picture;
}

Coverage fromBitmap(const FT_Bitmap& bitmap, int left, int top) {
  Coverage picture{int(bitmap.width), int(bitmap.rows), left, top, {}};
  picture.pixels.reserve(size_t(bitmap.width) * bitmap.rows);
  for (unsigned y = 0; y < bitmap.rows; ++y) {
    const uint8_t* row = bitmap.buffer + ptrdiff_t(y) * bitmap.pitch;
    // Rows may be padded up to the pitch, so just the width is copied.
    picture.pixels.insert(picture.pixels.end(), row, row + bitmap.width);
  }
  return picture;
}

/// The whole shape, grown on all sides.
Coverage grown(FT_GlyphSlot slot, float pixels) {
  FT_Glyph glyph = nullptr;
  FT_Stroker stroker = nullptr;
  Coverage picture;
  if (FT_Get_Glyph(slot, &glyph) == 0 && FT_Stroker_New(library(), &stroker) == 0) {
    // The radius is in 64ths of a pixel: 1.5 becomes 96.
    FT_Stroker_Set(stroker, std::lround(pixels * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // `false` picks the outer border. `true` in both calls frees the glyph they replace, so one
    // `FT_Done_Glyph` is enough at the end.
    if (FT_Glyph_StrokeBorder(&glyph, stroker, false, true) == 0 &&
        FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
      const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
      picture = fromBitmap(drawn->bitmap, drawn->left, drawn->top);
    }
  }
  // Both accept null, which is what they get when a step above failed.
  FT_Stroker_Done(stroker);
  FT_Done_Glyph(glyph);
  return picture;
}

struct GlyphKey {
  const OutlineFont* font;
  uint64_t look;  // character, size and style
  bool operator==(const GlyphKey&) const = default;
  // The key is its own hash function, which is why the map names it twice.
  size_t operator()(const GlyphKey& key) const { return (reinterpret_cast<uintptr_t>(key.font) ^ key.look) * 31; }
};

/// The glyphs of all fonts and sizes. They share textures, filled row by row.
struct GlyphCache {
  static constexpr int side = 1024, mostPages = 12;
  std::unordered_map<GlyphKey, Glyph, GlyphKey> glyphs;
  RefPtr<Texture> page;
  int pages = 0;
  int x = 0, y = 0, rowHeight = 0;

  /// In front of the map, which is too slow for each character of each frame.
  struct Recent {
    GlyphKey key{};
    const Glyph* glyph = nullptr;
  };
  static constexpr int recentBits = 11;
  // One slot for each hash value, 2048 in all; a later glyph simply displaces the earlier one.
  std::array<Recent, 1 << recentBits> recent;

  const Glyph* find(const GlyphKey& key) {
    // Multiplying spreads the hash over all 64 bits, of which the top 11 choose the slot.
    Recent& slot = recent[key(key) * 0x9e3779b97f4a7c15 >> (64 - recentBits)];
    // An unused slot has a null font, which no key made by `glyph` has.
    if (slot.key == key) return slot.glyph;
    const auto known = glyphs.find(key);
    if (known == glyphs.end()) return nullptr;
    slot = {key, &known->second};
    return slot.glyph;
  }

  /// Room for a picture, with a pixel of distance to its neighbours.
  Rect take(int width, int height) {
    // Two pictures of width 500 leave x at 1002, so a third one begins a new row below the highest
    // of this one.
    if (x + width + 1 > side) {
      x = 0;
      y += rowHeight;
      rowHeight = 0;
    }
    if (!page || !page->glName() || y + height + 1 > side) {
      if (pages == mostPages) clear();  // most of them were needed once
      // White even where it is transparent, so that filtering at a glyph's edge does not mix in a
      // dark colour.
      page = Texture::solid(side, side, {255, 255, 255, 0});
      ++pages;
      x = y = rowHeight = 0;
    }
    const Rect place{float(x), float(y), float(width), float(height)};
    x += width + 1;
    rowHeight = std::max(rowHeight, height + 1);
    return place;
  }

  // The recent slots point into the map and have to go with it. Textures live on while someone
  // else holds them, such as a batch that is not drawn yet. The place in the page needs no reset,
  // since `take` does that for a new page.
  void clear() {
    glyphs.clear();
    recent.fill({});
    page = nullptr;
    pages = 0;
  }
};
GlyphCache& cache() {
  static auto* shared = new GlyphCache;
  return *shared;
}
}  // namespace

std::unique_ptr<OutlineFont> OutlineFont::open(Str path) {
  FT_Face face = nullptr;
  if (FT_New_Face(library(), path.c_str(), 0, &face) != 0) return nullptr;
  auto font = std::make_unique<OutlineFont>();
  font->face_ = face;
  // The font owns the face by now, so its destructor frees one that is turned down. Without units
  // for each em `advance` would divide by zero.
  return FT_IS_SCALABLE(face) && face->units_per_EM ? std::move(font) : nullptr;
}

OutlineFont::~OutlineFont() {
  // Keys hold the font's address, and a later font at the same address would otherwise find the
  // glyphs of this one.
  cache().clear();
  if (face_) FT_Done_Face(face_);
}

bool OutlineFont::has(char32_t character) const { return face_ && FT_Get_Char_Index(face_, character) != 0; }

Coverage OutlineFont::picture(float size, char32_t character, bool bold, float outline) {
  if (isControl(character)) return {};
  if (!has(character)) return box(charWidth(size, character), int(size * 0.8f), int(std::lround(outline)));
  // In 64ths of a point, and at 72 dpi a point is a pixel.
  if (std::exchange(faceSize_, size) != size) FT_Set_Char_Size(face_, 0, FT_F26Dot6(std::lround(size * 64)), 72, 72);
  // Embedded bitmaps are skipped, because bold and outline need a shape to work on.
  if (FT_Load_Char(face_, character, FT_LOAD_NO_BITMAP | FT_LOAD_DEFAULT) != 0) return {};
  if (bold) {
    // A 24th of the size: one pixel, or 64 units, at size 24. FreeType grows the shape to the
    // right and up, so half of that is taken back to keep it centred. The advance stays as it is,
    // so bold text measures like normal text.
    const auto strength = FT_Pos(size * 64 / 24);
    FT_Outline_Embolden(&face_->glyph->outline, strength);
    FT_Outline_Translate(&face_->glyph->outline, -strength / 2, -strength / 2);
  }
  if (outline > 0) return grown(face_->glyph, outline);
  if (FT_Render_Glyph(face_->glyph, FT_RENDER_MODE_NORMAL) != 0) return {};
  return fromBitmap(face_->glyph->bitmap, face_->glyph->bitmap_left, face_->glyph->bitmap_top);
}

int OutlineFont::lineHeight(float size) const { return Fonts::lineHeight(size); }
int OutlineFont::baseLine(float size) const { return int(std::lround(0.2f * size)) + 1; }

float OutlineFont::advance(char32_t character) {
  // Characters below 128 are looked up without hashing. The fallback of 0.5 is remembered as well.
  auto& known = character < asciiAdvances_.size() ? asciiAdvances_[character] : advances_[character];
  if (known) return *known;
  FT_Fixed units = 0;
  const bool isThere =
      has(character) && FT_Get_Advance(face_, FT_Get_Char_Index(face_, character), FT_LOAD_NO_SCALE, &units) == 0;
  return known.emplace(isThere ? float(units) / float(face_->units_per_EM) : 0.5f);
}

int OutlineFont::charWidth(float size, char32_t character) {
  if (isControl(character)) return 0;
  if (Fonts::isWide(character)) return int(std::ceil(size));
  // A product of 11.000001 still gives 11, not 12.
  return int(std::ceil(advance(character) * size - 0.001f));  // what is whole stays so
}

const Glyph& OutlineFont::glyph(float size, char32_t character, bool bold, float outline) {
  const auto sizeKey = uint64_t(uint32_t(size * 128) + 1) / 2;  // in 64ths, as fine as FreeType goes
  const auto outlineKey = std::min(uint64_t(outline * 4), uint64_t(1023));
  // Bits 0 to 20 hold the character, 21 bold, 22 to 31 the outline in quarters of a pixel, and the
  // size starts at 32. Size 12.5 gives 800. Outlines of 1.25 and 1.3 both give 5 and share a
  // picture.
  const GlyphKey key{this, character | uint64_t(bold) << 21 | outlineKey << 22 | sizeKey << 32};
  if (const Glyph* known = cache().find(key)) return *known;

  const Coverage drawn = picture(size, character, bold, outline);
  Glyph glyph;
  // `take` adds a pixel of distance, so 1023 is the longest side that fits. A larger glyph is kept
  // without a page, like one without ink.
  if (!drawn.pixels.empty() && std::max(drawn.width, drawn.height) < GlyphCache::side) {
    // May empty the cache or change the page, so the page is read after it and the glyph enters
    // the map last.
    glyph.rect = cache().take(drawn.width, drawn.height);
    glyph.page = cache().page;
    // With the top 12 above the base line and a height of 15, the lower edge lies at -3.
    glyph.offset = {float(drawn.left), float(drawn.top - drawn.height)};
    std::vector<Color4B> pixels;
    pixels.reserve(drawn.pixels.size());
    for (const uint8_t covered : drawn.pixels) pixels.push_back({255, 255, 255, covered});
    if (glyph.page) {
      glyph.page->replace(int(glyph.rect.x), int(glyph.rect.y), drawn.width, drawn.height,
                          reinterpret_cast<const uint8_t*>(pixels.data()));
    }
  }
  return cache().glyphs[key] = std::move(glyph);
}

}  // namespace engine
