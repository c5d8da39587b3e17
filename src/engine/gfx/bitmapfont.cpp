/*
 * Reads a font description line by line: "common" sets the line height, "page" loads a picture and
 * "char" cuts a glyph from it. The order of the lines matters, since a "char" is skipped when its
 * page hasn't been read yet and is placed by the line height known so far. load() gives up a font
 * that ends with no line height or no characters.
 */
#include "engine/gfx/bitmapfont.h"

#include <algorithm>
#include <cstdlib>
#include <sstream>

#include "engine/base/log.h"
#include "engine/io/files.h"

namespace engine {
namespace {
/// What stands behind "key=", without quotes; "" when it isn't there.
std::string field(Str line, Str key) {
  // The blank in front keeps a key from being found at the end of a longer one.
  const size_t found = line.find(' ' + key + '=');
  if (found == std::string::npos) return "";
  const size_t from = found + key.size() + 2;
  if (line[from] == '"') return line.substr(from + 1, line.find('"', from + 1) - from - 1);
  return line.substr(from, line.find_first_of(" \r", from) - from);
}

/// Kept to what a picture can have.
int number(Str line, Str key) { return std::clamp(atoi(field(line, key).c_str()), -10'000, 10'000); }
}  // namespace

std::unique_ptr<BitmapFont> BitmapFont::load(Str fntFile) {
  const std::string folder = fntFile.substr(0, fntFile.rfind('/') + 1);
  auto font = std::make_unique<BitmapFont>();
  std::istringstream lines(Files::readText(fntFile));
  for (std::string line; std::getline(lines, line);) font->read(line, folder);
  if (font->lineHeight_ > 0 && !font->characters_.empty()) return font;
  logMissing("bitmap font", fntFile);
  return nullptr;
}

void BitmapFont::read(Str line, Str folder) {
  if (line.starts_with("common ")) lineHeight_ = number(line, "lineHeight");
  if (line.starts_with("page ")) pages_[number(line, "id")] = Textures::load(folder + field(line, "file"));
  if (!line.starts_with("char ")) return;
  const auto page = pages_.find(number(line, "page"));
  if (page == pages_.end()) return;
  const Rect rect{float(number(line, "x")), float(number(line, "y")), float(std::max(0, number(line, "width"))),
                  float(std::max(0, number(line, "height")))};
  // Turns a distance from the line's top into a height above its bottom: lineHeight 32, yoffset 5
  // and height 20 put the glyph between 7 and 27.
  const float top = float(lineHeight_ - number(line, "yoffset"));
  characters_[char32_t(strtoul(field(line, "id").c_str(), nullptr, 10))] = {
      {page->second, rect, {float(number(line, "xoffset")), top - rect.height}}, number(line, "xadvance")};
}

int BitmapFont::charWidth(float, char32_t character) {
  const auto found = characters_.find(character);
  return found == characters_.end() ? 0 : std::max(0, found->second.advance);
}

const Glyph& BitmapFont::glyph(float, char32_t character, bool, float) {
  // Shared by all unknown characters and never deleted, so the reference stays valid.
  static const auto* none = new Glyph;
  const auto found = characters_.find(character);
  return found == characters_.end() ? *none : found->second.glyph;
}

}  // namespace engine
