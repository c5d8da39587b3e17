// Fonts whose characters are cut from pictures.
#pragma once

#include <unordered_map>

#include "engine/gfx/font.h"

namespace engine {

/// Has one size; bold and outline are what its picture shows.
struct BitmapFont : Font {
  static std::unique_ptr<BitmapFont> load(Str fntFile);  // null when it or its picture is missing

  int lineHeight(float) const override { return lineHeight_; }
  int baseLine(float) const override { return 0; }
  int charWidth(float size, char32_t character) override;
  const Glyph& glyph(float size, char32_t character, bool bold, float outline) override;
  bool hasAllSizes() const override { return false; }

 private:
  struct Character {
    Glyph glyph;
    int advance = 0;
  };
  void read(Str line, Str folder);

  int lineHeight_ = 0;
  std::unordered_map<int, RefPtr<Texture>> pages_;
  std::unordered_map<char32_t, Character> characters_;
};

}  // namespace engine
