#include "engine/gfx/font.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <unordered_map>

#include "engine/base/log.h"
#include "engine/base/utf8.h"
#include "engine/gfx/bitmapfont.h"
#include "engine/gfx/image.h"
#include "engine/gfx/outlinefont.h"
#include "engine/io/files.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

// byName owns nothing: it points into byPath or at `standard`, so it must be emptied whenever
// byPath is.
struct Loaded {
  std::string defaultFile;
  std::unique_ptr<OutlineFont> standard;  // for all names that lead to no file
  std::unordered_map<std::string, std::unique_ptr<OutlineFont>> byPath;
  std::unordered_map<std::string, OutlineFont*> byName;
  std::unordered_map<std::string, std::unique_ptr<BitmapFont>> bitmaps;  // null: missing
};
Loaded& fonts() {
  static auto* all = new Loaded;
  return *all;
}

/// Plain Chinese faces before others, then large files, which hold the most characters.
std::vector<std::string> installedFonts() {
  static constexpr const char* plain[] = {"microhei", "SansCJK", "HanSans", "Fallback"};
  struct Found {
    size_t rank;
    uintmax_t length;
    std::string path;
  };
  std::vector<Found> found;
  const char* home = getenv("HOME");
  const std::string own = home ? home : "";
  for (const std::string& folder : {own + "/.local/share/fonts", own + "/.fonts", std::string("/usr/local/share/fonts"),
                                    std::string("/usr/share/fonts")}) {
    std::error_code ignored;
    fs::recursive_directory_iterator file(folder, fs::directory_options::skip_permission_denied, ignored), end;
    for (; !ignored && file != end; file.increment(ignored)) {
      const std::string path = file->path(), kind = file->path().extension();
      if (kind != ".ttf" && kind != ".ttc" && kind != ".otf" && kind != ".otc") continue;
      const auto isIn = [&](const char* word) { return path.find(word) != std::string::npos; };
      std::error_code unknown;
      const auto length = file->file_size(unknown);
      // The rank is the index of the first word found in the path: 2 for HanSans, 4 when there is
      // none, which sorts last.
      found.push_back({size_t(std::ranges::find_if(plain, isIn) - plain), unknown ? 0 : length, path});
    }
  }
  // The lengths are swapped between the pairs, so ranks rise while lengths fall: at equal rank 20
  // MB comes before 5 MB.
  std::ranges::sort(
      found, [](const Found& a, const Found& b) { return std::pair(a.rank, b.length) < std::pair(b.rank, a.length); });
  std::vector<std::string> paths;
  for (auto& file : found) paths.push_back(std::move(file.path));
  return paths;
}

/// Any with Chinese characters, else any, else boxes.
std::unique_ptr<OutlineFont> openInstalled() {
  std::unique_ptr<OutlineFont> other;
  for (const auto& path : installedFonts()) {
    auto font = OutlineFont::open(path);
    // The first font with this character ends the search; the first that opens at all is kept in
    // case none has it.
    if (font && font->has(U'中')) return font;
    if (!other) other = std::move(font);
  }
  if (other) return other;
  log("no font is installed");
  return std::make_unique<OutlineFont>();
}

OutlineFont* openFile(Str name) {
  const std::string path = name.empty() ? "" : Files::fullPath(name);
  if (path.empty()) return nullptr;
  // A file that can't be opened leaves a null entry, and the next call tries it again.
  auto& font = fonts().byPath[path];
  if (!font) font = OutlineFont::open(path);
  if (!font) logMissing("font", name);
  return font.get();
}

OutlineFont& standardFont() {
  // Made only once the default file fails, then kept for good, even through setDefault(), as the
  // search walks whole folders.
  if (auto* font = openFile(fonts().defaultFile)) return *font;
  if (!fonts().standard) fonts().standard = openInstalled();
  return *fonts().standard;
}

OutlineFont& outlineFont(Str name) {
  const auto known = fonts().byName.find(name);
  if (known != fonts().byName.end()) return *known->second;
  auto* font = openFile(name);
  if (!font) font = &standardFont();
  fonts().byName[name] = font;
  return *font;
}

// std::clamp would let NaN through, hence the test before it.
float clamped(float size) { return std::isfinite(size) ? std::clamp(size, 1.f, 256.f) : 12; }
}  // namespace

namespace Fonts {

void setDefault(Str file) {
  // This destroys the fonts opened from files, so a Font& that find() gave out earlier mustn't be
  // used afterwards.
  fonts().byName.clear();
  fonts().byPath.clear();  // the files may be others now
  fonts().defaultFile = file;
  if (Files::fullPath(file).empty()) logMissing("font", file);
}

Font& find(Str name) { return outlineFont(name); }

Font* findBitmap(Str fntFile) {
  // A new entry starts as null and stays so when loading fails, so a missing file is looked for
  // only once.
  const auto [font, isNew] = fonts().bitmaps.try_emplace(fntFile);
  if (isNew) font->second = BitmapFont::load(fntFile);
  return font->second.get();
}

int lineHeight(float size) { return int(std::ceil(clamped(size))) + 2; }

int charWidth(Str font, float size, char32_t character) { return find(font).charWidth(clamped(size), character); }

int textWidth(Str font, float size, Str text) {
  Font& found = find(font);
  size = clamped(size);
  int width = 0;
  for (size_t at = 0; at < text.size();) width += found.charWidth(size, nextCodePoint(text, at));
  return width;
}

bool isWide(char32_t c) {
  static constexpr char32_t ranges[][2] = {{0x1100, 0x115f},   {0x2e80, 0x303e},  {0x3041, 0xa4cf}, {0xac00, 0xd7a3},
                                           {0xf900, 0xfaff},   {0xfe30, 0xfe6f},  {0xff01, 0xff60}, {0xffe0, 0xffe6},
                                           {0x1f300, 0x1faff}, {0x20000, 0x3fffd}};
  // The first range starts lowest, so text below 0x1100 is settled by one comparison.
  return c >= ranges[0][0] &&
         std::ranges::any_of(ranges, [c](const auto& range) { return c >= range[0] && c <= range[1]; });
}

RefPtr<Image> paint(Str text, Str fontName, float size, Color4B color) {
  size = clamped(size);
  OutlineFont& font = outlineFont(fontName);
  const int width = textWidth(fontName, size, text), height = font.lineHeight(size);
  constexpr int widest = 16384;
  if (width > widest) {
    log("text is too long for a picture: %d pixels", width);
    return nullptr;
  }
  // All pixels have the text's colour from the start, with alpha 0; painting changes only alpha.
  std::vector<Color4B> pixels(size_t(width) * size_t(height), {color.r, color.g, color.b, 0});
  int pen = 0;
  for (size_t at = 0; at < text.size();) {
    const char32_t character = nextCodePoint(text, at);
    const Coverage glyph = font.picture(size, character, false, 0);
    // Rows count down from the top, the baseline up from the bottom: height 20, baseline 4 and
    // glyph.top 12 start at row 4.
    const int left = pen + glyph.left, top = height - font.baseLine(size) - glyph.top;
    // Cuts off what sticks out of the picture: with top = -2 the glyph's first two rows are
    // skipped.
    for (int y = std::max(0, -top); y < std::min(glyph.height, height - top); ++y) {
      for (int x = std::max(0, -left); x < std::min(glyph.width, width - left); ++x) {
        uint8_t& alpha = pixels[size_t(top + y) * size_t(width) + size_t(left + x)].a;
        const int covered = glyph.pixels[size_t(y) * size_t(glyph.width) + size_t(x)] * color.a / 255;
        // Where glyphs overlap the stronger cover stays, so an empty corner of one can't wipe out
        // its neighbour.
        alpha = std::max(alpha, uint8_t(covered));
      }
    }
    pen += font.charWidth(size, character);
  }
  const auto* bytes = reinterpret_cast<const uint8_t*>(pixels.data());
  return Image::fromPixels(width, height, {bytes, bytes + pixels.size() * 4});
}

}  // namespace Fonts
}  // namespace engine
