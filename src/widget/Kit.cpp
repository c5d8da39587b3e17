/*
 * Makes the pieces of windows, connects their clicks and keeps menus on the screen. The makers
 * create a node, have put anchor, place and add it, and set whatever else it needs. Texts may be
 * drawn larger and scaled down by as much, so code that measures them has to reckon with their
 * scale. What a button does is wrapped by deliberately before a listener gets it.
 */
#include "widget/Kit.h"

#include <algorithm>
#include <cmath>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "engine/scene/director.h"
#include "widget/button/Meant.h"

using namespace engine;
using GASSIST::StringTool;
using GGAME::deliberately;
using GGAME::Repeats;

namespace kit {
namespace {

// At factor 2 a text of size 12 and scale 1 gets size 24 and scale 0.5, and so looks as large as
// before. It starts from the present values: calling it twice with 2 makes 4.
void sharpenText(auto* text, Size area, float factor) {
  text->setScale(text->scale() / factor);
  text->setFontSize(text->fontSize() * factor);
  text->setArea({area.width * factor, area.height * factor});
}

void fitText(auto* text, Str string, float room, float fontSize) {
  text->setString(string);
  // Read from the height, because an earlier fit may have squeezed the width. Setting the width's
  // scale to it undoes that before anything is measured.
  const float scale = text->scaleY();  // that of sharp texts is small
  text->setScaleX(scale);
  // For 12 the sizes 12, 11, 10 and 9 are tried. Dividing by the scale keeps them as seen: at
  // scale 0.5 a 12 is set as 24.
  for (float size = fontSize; size >= fontSize * 3 / 4; --size) {
    text->setFontSize(size / scale);
    if (text->getContentSize().width * scale <= room) return;
  }
  // Reached when even the smallest size tried is too wide. A text without width has returned above
  // if room isn't negative, so this doesn't divide by zero.
  text->setScaleX(room / text->getContentSize().width);
}

Widget* buttonIn(Node* parent, Str path) { return parent ? parent->child<Widget>(path) : nullptr; }

/// Where something that long is seen between 0 and the screen's end, as near to `from` as it can be.
float inSight(float from, float length, float screen, float side) {
  const float last = screen - length;
  // On a screen of 500, a length of 50 at 480 moves back to 450. A length of 600 makes last -100,
  // which clamp can't take as an upper bound; then side 0 gives 0 and shows the start, side 1
  // gives -100 and shows the end.
  return std::round(last < 0 ? last * side : std::clamp(from, 0.f, last));
}

}  // namespace

Place centreOf(const Node* node) {
  const Size size = node->getContentSize();
  return {{std::trunc(size.width / 2), std::trunc(size.height / 2)}, middle};
}

Label* label(Node* parent, Str text, Place place, Color4B color, int fontSize, float scale) {
  Label* made = put(parent, Label::create(text, fontPath, float(fontSize)), place);
  made->setTextColor(color);
  StringTool::rectifyLabelFont(made, scale);
  return made;
}

CE::GLableOutline* outlined(Node* parent, Str text, Place place, Color4B color, int fontSize, float scale) {
  auto* made = put(parent, CE::GLableOutline::createWithSystemFont(text, fontPath, float(fontSize)), place);
  made->setTextColor(color);
  StringTool::rectifyLabelFont(made, scale);
  return made;
}

Label* caption(Node* parent, Str text, Color4B color, int fontSize, float scale) {
  // Made empty, since fit sets the string; but label must come first, because fit reads the scale
  // it leaves. The room keeps 5 free on either side.
  Label* made = label(parent, "", centreOf(parent), color, fontSize, scale);
  fit(made, text, parent->getContentSize().width - 10, float(fontSize));
  return made;
}

Label* digits(Node* parent, Str text, Place place) {
  return put(parent, Label::createBitmap("fonts/number.fnt", text), place);
}

CE::GMyInputBox* input(Node* parent, Str name, Place place, Size size, int maxLength, float fontSize, float scale) {
  const auto box = CE::GMyInputBox::create("", fontPath, fontSize, size.width, size.height, color::black, color::blue,
                                           color::white, false, scale);
  box->setName(name);
  box->setBoxMaxLength(maxLength);
  return put(parent, box, place);
}

void keepKeyboard(Node* window, CE::GMyInputBox* box) {
  constexpr int inFront = 1000;
  // Holds the box by a plain pointer, so the box must live as long as the window can be touched.
  const auto returns = [box](Widget*) {
    if (!TextInput::isHidden(*box)) box->openBoxKeyboard();
  };
  UITools::addCreateClickLayout(window, returns, inFront);
}

Sprite* picture(Node* parent, Str file, Place place) {
  const auto made = Sprite::create();
  if (!file.empty()) made->setPicture(file);
  return put(parent, made, place);
}

ImageView* image(Node* parent, Str file, Place place) { return put(parent, ImageView::create(file), place); }

NineSprite* stretched(Node* parent, Str file, Place place, Size size, std::optional<Rect> stretches) {
  NineSprite* made = put(parent, NineSprite::create(), place);
  made->setPicture(file);
  if (stretches) made->setCapInsets(*stretches);
  made->setContentSize(size);
  return made;
}

NineSprite* chosenMark(Node* parent, int z) {
  // Takes the parent's size as it is now, so the parent needs its size before it gets a mark.
  NineSprite* mark = stretched(parent, "ui/chosen.png", {.z = z}, parent->getContentSize());
  mark->setName("chosen");
  mark->setVisible(false);
  return mark;
}

Layout* ground(Node* parent, Rect box, Color4B color) {
  Layout* made = put(parent, Layout::create(), {{box.x, box.y}});
  made->setContentSize({box.width, box.height});
  fill(made, color);
  return made;
}

void fill(Layout* layout, Color4B color) {
  layout->setBackgroundSolid(true);
  layout->setBackgroundColor({color.r, color.g, color.b});
  layout->setBackgroundOpacity(color.a);
}

Button* button(Node* parent, Str normal, Str pressed, Place place, Act onClick, int sound) {
  Button* made = put(parent, Button::create(normal, pressed), place);
  // Click calls the act without asking whether there is one, so an empty one must not be passed.
  made->setClickListener(deliberately(Click{std::move(onClick), sound}));
  return made;
}

void onClick(Widget* button, Act act) {
  if (!button) return;
  // Asked first, so a button that has both "img1" and "img" counts as one with three pictures.
  if (button->childByName("img1")) {
    UITools::addNodeThreeTouchListener(button, deliberately(std::move(act)), UITools::SoundSmall);
  } else if (button->childByName("img")) {
    UITools::addNodeScaleClickListener(button, deliberately(std::move(act)), UITools::SoundSmall);
  } else {
    onTap(button, std::move(act));
  }
}

void onClick(Node* parent, Str path, Act act) { onClick(buttonIn(parent, path), std::move(act)); }

void onTap(Widget* button, Act act, int sound) {
  // The sound is played by Click here, whereas the two listeners in onClick are handed the kind of
  // sound.
  UITools::addNodeClickListener(button, deliberately(Click{std::move(act), sound}));
}

void onTap(Node* parent, Str path, Act act) { onTap(buttonIn(parent, path), std::move(act)); }

void onAnswer(Node* parent, Str path, int soundKind, Act act) {
  UITools::addNodeThreeTouchListener(buttonIn(parent, path), deliberately(std::move(act), Repeats::No), soundKind);
}

void sharpen(Label* label, float factor) { sharpenText(label, label->area(), factor); }
// A Text has its area in the label inside it, while size and scale are set on the Text itself.
void sharpen(Text* text, float factor) { sharpenText(text, text->label()->area(), factor); }

void fit(Label* label, Str text, float room, float fontSize) { fitText(label, text, room, fontSize); }
void fit(Text* label, Str text, float room, float fontSize) { fitText(label, text, room, fontSize); }

void openBeside(Node* menu, Vec2 pointer) {
  constexpr float gap = 4;
  // The distance between two converted corners, so the scales of the menu and its parents are
  // counted, as the pointer and the screen need it.
  const float width = menu->toWorld({menu->getContentSize().width, 0}).x - menu->toWorld({0, 0}).x;
  const bool fitsRight = pointer.x + gap + width <= Director::visibleSize().width;
  // With the pointer at 400, a menu 120 wide and a screen of 500, 400 + 4 + 120 is too much: the
  // menu is anchored by its right edge, at 396.
  menu->setAnchorPoint({fitsRight ? 0.f : 1.f, 0});
  menu->setPosition(menu->parent()->toLocal(pointer + Vec2{fitsRight ? gap : -gap, 0}));
  menu->setVisible(true);
  GGAME::hasChanged(menu);
  // Has to follow the placing, as it measures the menu where it stands.
  keepOnScreen(menu);
}

void keepOnScreen(Node* node, Vec2 corner) {
  const Size size = node->getContentSize(), screen = Director::visibleSize();
  const Vec2 low = node->toWorld({0, 0}), high = node->toWorld({size.width, size.height});
  // In both directions the corner says which end to show if the node is too large: 0, 1 stands for
  // left and top.
  const Vec2 place{inSight(low.x, high.x - low.x, screen.width, corner.x),
                   inSight(low.y, high.y - low.y, screen.height, corner.y)};
  // Adding the way from low to place, instead of setting place itself, makes this work for any
  // anchor.
  node->setPosition(node->position() + UITools::distanceBeside(node, low, place));
}

}  // namespace kit
