// Fonts of outlines, opened by FreeType.
#pragma once

#include <array>
#include <optional>
#include <unordered_map>
#include <vector>

#include "engine/gfx/font.h"

struct FT_FaceRec_;

namespace engine {

/// How much of each pixel a glyph covers, top row first.
struct Coverage {
  int width = 0, height = 0;
  int left = 0, top = 0;  // from the pen's place on the base line to the upper left corner, y up
  std::vector<uint8_t> pixels;
};

struct OutlineFont : Font {
  static std::unique_ptr<OutlineFont> open(Str path);  // the first face of a collection; null when it is no such font
  OutlineFont() = default;                             // without a file: every character is a box
  ~OutlineFont() override;

  bool has(char32_t character) const;
  Coverage picture(float size, char32_t character, bool bold, float outline);

  int lineHeight(float size) const override;
  int baseLine(float size) const override;
  int charWidth(float size, char32_t character) override;
  const Glyph& glyph(float size, char32_t character, bool bold, float outline) override;
  bool hasAllSizes() const override { return true; }

 private:
  float advance(char32_t character);  // at size 1

  FT_FaceRec_* face_ = nullptr;
  float faceSize_ = 0;  // setting it has the font prepare its hints anew
  std::array<std::optional<float>, 128> asciiAdvances_;
  std::unordered_map<char32_t, std::optional<float>> advances_;  // of the others
};

}  // namespace engine
