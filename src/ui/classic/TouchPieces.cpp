/*
 * Builders that create a piece under its parent, place it and return it where callers may want to
 * change it. Captions look up their text by key and adapt to the room they find, so the parent
 * needs its final size before they are added.
 */
#include "ui/classic/TouchPieces.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "widget/text/GLableOutline.h"

using namespace engine;

namespace GGAME::TouchPieces {

ImageView* addCentred(Node* parent, Str picture, Vec2 at) {
  ImageView* view = GCommonUI::createImageView(parent, picture);
  view->setPosition(at);
  return view;
}

ImageView* addStretched(Node* parent, Str picture, Rect insets, Rect box) {
  ImageView* view = GCommonUI::createImageView(parent, picture, insets);
  // The anchor is 0, 0, so x and y of the box are the lower left corner.
  UITools::_updateNodeUIPointAnchorSize(view, box.x, box.y, 0, 0, box.width, box.height);
  return view;
}

ImageView* addOverlay(Node* parent, Str picture) {
  ImageView* view = GCommonUI::createImageView(parent, picture);
  UITools::setPointCenter(view, parent);
  view->setName("img");
  view->setVisible(false);
  return view;
}

void addCaption(Node* parent, const char* textKey, int fontSize, Color4B color) {
  Label* label = GCommonUI::createLabelTag(false, parent, textKey, fontSize, color);
  label->setAnchorPoint({0.5f, 0.5f});
  UITools::setPointCenter(label, parent);
  // This leaves 5 points free on either side. The bounding box already includes the label's scale,
  // so the correction is multiplied onto it: in a parent 110 wide, a label of 125 gets 100 / 125 =
  // 0.8 of its scale.
  const float room = parent->getContentSize().width - 10, width = label->boundingBox().width;
  if (width > room) label->setScale(label->scale() * room / width);
}

void addUprightCaption(Node* tab, const char* upperKey, const char* lowerKey) {
  const auto add = [tab](const std::string& text, Vec2 at, Vec2 anchor) {
    const auto label = CE::GLableOutline::createWithSystemFont(text, fontPath, 20);
    label->setTextColor({225, 190, 139});
    label->setAnchorPoint(anchor);
    label->setPosition(at);
    tab->addChild(label);
    return label;
  };
  const std::string upper = GSET::text(upperKey), lower = GSET::text(lowerKey), word = upper + lower;
  // One byte from 0x80 up, as in a Chinese character in UTF-8, is enough to stack the halves. The
  // parameter is unsigned because a plain char may be signed, and such bytes would then be
  // negative and pass as letters.
  if (std::ranges::all_of(word, [](unsigned char c) { return c < 0x80; })) {
    const Size size = tab->getContentSize();
    add(word, {size.width / 2, size.height / 2}, {0.5f, 0.5f})->setRotation(90);
  } else {
    add(upper, {8, 44}, {0, 0});
    add(lower, {8, 20}, {0, 0});
  }
}

void whenTapped(Widget* widget, std::function<void()> act, int soundKind) {
  // The listener keeps act, so whatever act refers to must still exist when the widget is tapped.
  UITools::addNodeClickListener(widget, [act = std::move(act), soundKind](Widget*) {
    UITools::playClick(soundKind);
    act();
  });
}

}  // namespace GGAME::TouchPieces
