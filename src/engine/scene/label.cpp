/*
 * Breaks a text into lines that fit an area and draws them glyph by glyph. Setters that affect the
 * breaking empty the list of lines, and the next question about lines or size, or the next draw,
 * fills it again. Drawing first places the lines that are in sight, then goes over them for
 * shadow, outline and face, with glyph rectangles gathered into batches by texture. Widths are
 * measured in units throughout, while glyphs are placed in the target's pixels, and the matrix of
 * each line converts between the two.
 */
#include "engine/scene/label.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/base/utf8.h"
#include "engine/gfx/font.h"
#include "engine/gfx/renderer.h"

namespace engine {
namespace {
// 0x3000 is the full-width space of Chinese and Japanese texts. A tab doesn't count.
bool isBlank(char32_t character) { return character == ' ' || character == 0x3000; }

/// Cuts a text into lines, in one pass. Blanks never begin a line; they hang over the edge.
class Breaker {
 public:
  Breaker(Font& font, float size, float areaWidth, bool breakAnywhere, std::vector<TextLine>& lines)
      : font_(font), size_(size), areaWidth_(areaWidth), breakAnywhere_(breakAnywhere), lines_(lines) {}

  // Lines are byte ranges without their '\n'. The last one is added even when nothing is left, so
  // "" gives one empty line and "a\n" gives two.
  void cut(Str text) {
    for (size_t at = 0; at < text.size();) {
      const size_t begin = at;
      const char32_t character = nextCodePoint(text, at);
      if (character == '\n') {
        // A line that ends here is as wide as all it holds, blanks at its end included; a wrapped
        // one is recorded without them.
        lines_.push_back({start_, begin, width_});
        start(at);
      } else {
        add(character, begin);
      }
    }
    lines_.push_back({start_, text.size(), width_});
  }

 private:
  void start(size_t at) {
    start_ = break_ = at;
    width_ = ink_ = 0;
    previous_ = 0;
  }

  // With characters 10 wide and an area of 50, "ab cdef" notes a break before c, at width 30 and
  // ink 20. Then e doesn't fit: bytes 0 to 3 become a line of width 20, and "cd" begins the next
  // one with 50 - 30 = 20.
  void add(char32_t character, size_t at) {
    const auto width = float(font_.charWidth(size_, character));
    const bool blank = isBlank(character);
    if (at > start_ && !blank && mayBreak(previous_, character)) noteBreak(at);
    // The first character of a line is taken however wide it is, or the loop would never end. An
    // area width of 0 means no wrapping at all.
    while (areaWidth_ > 0 && !blank && at > start_ && width_ + width > areaWidth_) {
      // No break was noted since the line began, so it ends right before this character, and the
      // new line starts with width 0.
      if (break_ == start_) noteBreak(at);  // a word longer than the line
      lines_.push_back({start_, break_, breakInk_});
      start_ = break_;
      width_ -= breakWidth_;
      // When the break lies right before this character, the ink ends ahead of the blanks and the
      // difference would be negative.
      ink_ = std::max(0.f, ink_ - breakWidth_);
    }
    width_ += width;
    if (!blank) ink_ = width_;
    previous_ = character;
  }

  // Asked only about a character that isn't blank, so a run of blanks offers its break after the
  // last of them.
  bool mayBreak(char32_t before, char32_t after) const {
    return breakAnywhere_ || isBlank(before) || Fonts::isWide(before) || Fonts::isWide(after);
  }

  // Must run before the character at this place is added to the width, as add() subtracts
  // breakWidth_ from the line that follows.
  void noteBreak(size_t at) {
    break_ = at;
    breakWidth_ = width_;
    breakInk_ = ink_;
  }

  Font& font_;
  const float size_, areaWidth_;
  const bool breakAnywhere_;
  std::vector<TextLine>& lines_;         // the label's own, so a text that changes needs no new memory
  size_t start_ = 0, break_ = 0;         // the line's begin, and the last place where it may end
  float width_ = 0, ink_ = 0;            // so far; without the blanks at the end
  float breakWidth_ = 0, breakInk_ = 0;  // the same at that place
  char32_t previous_ = 0;
};

}  // namespace

/// Glyphs are drawn as large as they are shown, and placed by the target's pixels.
struct Print {
  Font& font;
  Vec2 pixels;  // of a unit

  // With 2 pixels to a unit, a text of size 20 asks for glyphs of 40, and onPixels() halves them
  // again. A font without all sizes counts 1 pixel to a unit and leaves the scaling to the matrix.
  Print(Font& font, const Renderer& renderer)
      : font(font), pixels(font.hasAllSizes() ? renderer.pixels() : Vec2{1, 1}) {}
};

/// The look of a label, and its text in lines.
struct Label::Impl {
  std::string text, fontName, bitmapFont;
  float size = 12;
  Color4B color;
  Size area;
  int hAlign = AlignLeft, vAlign = AlignTop;
  bool breakAnywhere = false, bold = false, underline = false, hasShadow = false;
  int outline = 0;
  Color4B outlineColor, shadowColor;
  Vec2 shadowOffset;
  std::vector<TextLine> lines;  // none: to be broken anew
  // Belongs to the lines and is out of date while there are none, so it is to be read through
  // textSize().
  Size linesSize;

  // The bitmap font goes first if it is named and found. It is looked up anew at each call, so no
  // font is held between frames.
  Font& font() const {
    Font* bitmap = bitmapFont.empty() ? nullptr : Fonts::findBitmap(bitmapFont);
    return bitmap ? *bitmap : Fonts::find(fontName);
  }

  // An empty list can stand for "not broken yet" because the Breaker leaves at least one line,
  // even for an empty text. The search for the widest line needs one, too.
  const std::vector<TextLine>& brokenLines() {
    if (!lines.empty()) return lines;
    Font& used = font();
    Breaker(used, size, area.width, breakAnywhere, lines).cut(text);
    linesSize = {std::ranges::max(lines, {}, &TextLine::width).width,
                 float(lines.size()) * float(used.lineHeight(size))};
    return lines;
  }

  Size textSize() {
    brokenLines();
    return linesSize;
  }

  void drawLine(Renderer& renderer, const Print& print, const TextLine& line, const Affine& place, Color4B color,
                int grownBy) const;
  void drawUnderline(Renderer& renderer, const Print& print, const TextLine& line, const Affine& place,
                     Color4B color) const;
};

namespace {
Color4B mixed(Color4B a, Color4B b) {
  return {multiplied(a.r, b.r), multiplied(a.g, b.g), multiplied(a.b, b.b), multiplied(a.a, b.a)};
}

/// Hands the renderer neighbouring rectangles of one texture at once, which is far cheaper than one by one.
class Quads {
 public:
  Quads(Renderer& renderer, const Affine& place, Color4B color) : renderer_(renderer), place_(place), color_(color) {}
  // Sends what is still waiting, so a temporary one, as for the underline, draws by the end of its
  // statement.
  ~Quads() { flush(); }

  /// `cut` is in pixels of the texture, from the top left.
  void add(Rect own, Texture* texture = nullptr, Rect cut = {}) {
    // The waiting rectangles belong to the old texture and must go out before it is replaced.
    // Without a texture the page counts as 1 by 1, which keeps the divisions below harmless.
    if (texture != texture_.get() || count_ == most) {
      flush();
      texture_ = texture;
      page_ = texture ? texture->size() : Size{1, 1};
    }
    const float left = cut.x / page_.width, right = (cut.x + cut.width) / page_.width;
    const float top = cut.y / page_.height, bottom = (cut.y + cut.height) / page_.height;
    // Upper left, upper right, lower left, lower right. The rectangle's y grows upwards and the
    // cut's downwards, so the upper corners get the cut's top.
    Vertex* corner = &corners_[4 * count_++];
    corner[0] = vertex({own.x, own.y + own.height}, {left, top});
    corner[1] = vertex({own.x + own.width, own.y + own.height}, {right, top});
    corner[2] = vertex({own.x, own.y}, {left, bottom});
    corner[3] = vertex({own.x + own.width, own.y}, {right, bottom});
  }

 private:
  static constexpr size_t most = 64;

  Vertex vertex(Vec2 own, Vec2 texel) const {
    const Vec2 at = place_.apply(own);
    return {{at.x, at.y}, color_, texel};
  }

  void flush() {
    static constexpr auto triangles = [] {
      constexpr size_t ofOne[] = {0, 2, 1, 2, 3, 1};
      std::array<uint16_t, 6 * most> all{};
      // Each rectangle has 4 corners and 6 indices: the second one gets 4, 6, 5, 6, 7, 5. With 64
      // of them the highest index is 255.
      for (size_t i = 0; i < all.size(); ++i) all[i] = uint16_t(i / 6 * 4 + ofOne[i % 6]);
      return all;
    }();
    // The count is back at 0 before the drawing, and an empty batch draws nothing, so flushing
    // twice does no harm.
    if (const size_t count = std::exchange(count_, 0)) {
      renderer_.drawTriangles(texture_, nullptr, blendNormal, std::span(corners_).first(4 * count),
                              std::span(triangles).first(6 * count));
    }
  }

  // Overwritten by the next batch, so the renderer has to be done with them when drawTriangles
  // returns.
  static inline std::array<Vertex, 4 * most> corners_;  // one is at work at a time
  Renderer& renderer_;
  const Affine place_;
  const Color4B color_;
  RefPtr<Texture> texture_;  // the fonts may let go of it before it is drawn
  Size page_{1, 1};
  size_t count_ = 0;
};

// The shift is measured in the place's own units, so it turns and scales along with it.
Affine moved(const Affine& place, Vec2 by) {
  const Vec2 origin = place.apply(by);
  return {place.a, place.b, place.c, place.d, origin.x, origin.y};
}

/// The same place for what is measured in pixels. A text that is neither turned nor scaled stands on whole ones.
Affine onPixels(const Affine& place, Vec2 pixels) {
  const auto near = [](float a, float b) { return std::abs(a - b) < 0.001f; };
  // At 2 pixels to a unit, 10.3 is 20.6 pixels, rounds to 21 and becomes 10.5.
  const auto whole = [](float at, float pixels) { return std::floor(at * pixels + 0.5f) / pixels; };
  const auto& [a, b, c, d, x, y] = place;
  if (!near(a, 1) || !near(d, 1) || !near(b, 0) || !near(c, 0)) {
    // Only the steps along the axes shrink to pixels; the origin stays as it is, in world units.
    return {a / pixels.x, b / pixels.x, c / pixels.y, d / pixels.y, x, y};
  }
  return {1 / pixels.x, 0, 0, 1 / pixels.y, whole(x, pixels.x), whole(y, pixels.y)};
}
}  // namespace

/// `place` leads from the pen's first place on the base line to the world.
void Label::Impl::drawLine(Renderer& renderer, const Print& print, const TextLine& line, const Affine& place,
                           Color4B color, int grownBy) const {
  Quads quads(renderer, place, color);
  // The pen advances in units by the same widths that the Breaker added up, so a line comes out as
  // long as it was measured. Each glyph is rounded to a pixel from the exact pen, and the errors
  // don't pile up.
  float pen = 0;
  for (size_t at = line.from; at < line.to;) {
    const char32_t character = nextCodePoint(text, at);
    const Glyph& glyph = print.font.glyph(size * print.pixels.y, character, bold, float(grownBy) * print.pixels.y);
    // A character without a picture still moves the pen.
    if (glyph.page) {
      const float left = std::floor(pen * print.pixels.x + 0.5f) + glyph.offset.x;
      quads.add({left, glyph.offset.y, glyph.rect.width, glyph.rect.height}, glyph.page, glyph.rect);
    }
    pen += float(print.font.charWidth(size, character));
  }
}

void Label::Impl::drawUnderline(Renderer& renderer, const Print& print, const TextLine& line, const Affine& place,
                                Color4B color) const {
  // The place is already divided by the pixels; multiplying brings back the scale of the text
  // itself. For size 12 at 1 pixel to a unit, the line is 1 thick. Shown at half the scale it
  // becomes 2, which is again one pixel on the target.
  const float scale = std::min(std::hypot(place.c, place.d) * print.pixels.y, 1.f);
  const float pixel = scale > 0 ? 1 / scale : 1;  // what is thinner lies between the pixels at some heights
  const float thickness = std::max(pixel, std::round(size * print.pixels.y / 16));
  const float top = -std::round(print.pixels.y);
  Quads(renderer, place, color).add({0, top - thickness, line.width * print.pixels.x, thickness});
}

RefPtr<Label> Label::create() { return engine::create<Label>(); }

RefPtr<Label> Label::create(Str text, Str font, float size, Size area, int hAlign, int vAlign) {
  auto label = create();
  label->setFontName(font);
  label->setFontSize(size);
  label->setArea(area);
  label->setAlign(hAlign, vAlign);
  label->setString(text);
  return label;
}

RefPtr<Label> Label::createBitmap(Str fntFile, Str text) {
  auto label = create(text, "", 20);
  // Written past the setters, so changed() has to be called here: another font means other widths.
  label->impl_->bitmapFont = fntFile;
  label->changed();
  return label;
}

Label::Label() : impl_(std::make_unique<Impl>()) { setAnchorPoint({0.5f, 0.5f}); }
Label::~Label() = default;
bool Label::init() { return Node::init(); }

// Needed after whatever alters the breaking or the measured size. The transform is told too, as
// the content size may be another one now.
void Label::changed() {
  impl_->lines.clear();
  transformChanged();
}

void Label::setString(Str text) {
  if (text == impl_->text) return;
  impl_->text = text;
  changed();
}
std::string Label::getString() const { return impl_->text; }

void Label::setTextColor(Color4B color) { impl_->color = color; }
Color4B Label::textColor() const { return impl_->color; }

void Label::setFontName(Str font) {
  impl_->fontName = font;
  changed();
}
std::string Label::fontName() const { return impl_->fontName; }

void Label::setFontSize(float size) {
  // clamp() would let a NaN through. The former size stays.
  if (!std::isfinite(size)) return;
  impl_->size = std::clamp(size, 1.f, 256.f);
  changed();
}
float Label::fontSize() const { return impl_->size; }

void Label::setArea(Size area) {
  if (!areFinite(area.width, area.height)) return;
  impl_->area = {possibleLength(area.width), possibleLength(area.height)};
  changed();
}

Size Label::area() const { return impl_->area; }

// Only draw() uses the alignment, so the lines stay as they are broken.
void Label::setAlign(int hAlign, int vAlign) {
  impl_->hAlign = hAlign;
  impl_->vAlign = vAlign;
}

void Label::setBreakAnywhere(bool on) {
  impl_->breakAnywhere = on;
  changed();
}

// Widths are asked for without regard to bold, so the lines remain valid.
void Label::setBold(bool on) { impl_->bold = on; }
void Label::setUnderline(bool on) { impl_->underline = on; }

void Label::enableOutline(Color4B color, int width) {
  impl_->outlineColor = color;
  impl_->outline = std::clamp(width, 0, 32);
}
void Label::disableOutline() { impl_->outline = 0; }

void Label::enableShadow(Color4B color, Vec2 offset) {
  if (!areFinite(offset.x, offset.y)) return;
  impl_->hasShadow = true;
  impl_->shadowColor = color;
  impl_->shadowOffset = offset;
}
void Label::disableShadow() { impl_->hasShadow = false; }

// The reference is to the label's own list, which the next changed() empties.
const std::vector<TextLine>& Label::lines() const { return impl_->brokenLines(); }

void Label::setContentSize(Size size) { setArea(size); }

Size Label::getContentSize() const {
  const Size text = impl_->textSize(), area = impl_->area;
  return {area.width > 0 ? area.width : text.width, area.height > 0 ? area.height : text.height};
}

void Label::draw(Renderer& renderer) {
  if (impl_->text.empty()) return;
  const Impl& look = *impl_;
  const Color4B shown = shownColor();
  // getContentSize() comes before any use of look.lines, since it breaks the text if that is still
  // to be done.
  const Size content = getContentSize(), text = impl_->textSize();
  const Print print(look.font(), renderer);
  const auto lineHeight = float(print.font.lineHeight(look.size)), baseLine = float(print.font.baseLine(look.size));
  // Room for what reaches beyond the line's box, so that a line isn't skipped while its shadow is
  // in sight. Size 20, outline 2 and a shadow at (3, 4) give 27.
  const float overhang = look.size + float(look.outline) + (look.hasShadow ? look.shadowOffset.length() : 0);

  // Lines too many for the area run over its lower edge.
  float top = content.height - std::max(0.f, content.height - text.height) * float(look.vAlign) / 2;
  struct Placed {
    const TextLine* line;
    Affine place;
  };
  // The entries point into this label's lines and hold for this call only, hence the clearing
  // first.
  static auto& lines = *new std::vector<Placed>;  // kept: this runs for every text in every frame
  lines.clear();
  for (const auto& line : look.lines) {
    // The alignment counts halves of the free space: with 80 left over, 0 gives 0, 1 gives 40 and
    // 2 gives 80. A line wider than the content starts at its left edge.
    const float left = std::max(0.f, content.width - line.width) * float(look.hAlign) / 2;
    top -= lineHeight;
    const Rect reach{left - overhang, top - overhang, line.width + 2 * overhang, lineHeight + 2 * overhang};
    if (renderer.sees(worldTransform().bounds(reach))) {
      lines.push_back({&line, onPixels(moved(worldTransform(), {left, top + baseLine}), print.pixels)});
    }
  }

  // Each layer is drawn for all lines before the next one begins, or the shadow of a line could
  // cover the letters of the one above.
  for (const auto& [line, place] : lines) {
    if (!look.hasShadow) break;
    // The place measures in pixels by now, and the offset is in units.
    const Vec2 offset{look.shadowOffset.x * print.pixels.x, look.shadowOffset.y * print.pixels.y};
    look.drawLine(renderer, print, *line, moved(place, offset), mixed(look.shadowColor, shown), look.outline);
  }
  for (const auto& [line, place] : lines) {
    if (look.outline) look.drawLine(renderer, print, *line, place, mixed(look.outlineColor, shown), look.outline);
  }
  for (const auto& [line, place] : lines) {
    look.drawLine(renderer, print, *line, place, mixed(look.color, shown), 0);
    if (look.underline) look.drawUnderline(renderer, print, *line, place, mixed(look.color, shown));
  }
}

RefPtr<Node> Label::makeSame() const { return make<Label>(); }

// The original must be a Label, as the cast doesn't check it. Lines already broken are copied
// along and stay valid, being byte ranges into the text that comes with them.
void Label::copyFrom(const Node& original) {
  Node::copyFrom(original);
  *impl_ = *static_cast<const Label&>(original).impl_;
}

}  // namespace engine
