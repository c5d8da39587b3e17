#include "widget/GCommonUI.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/ninesprite.h"
#include "widget/Screen.h"
#include "widget/UITools.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;
using GASSIST::StringTool;

namespace GGAME {

namespace {

float fontScale(bool classic) { return classic ? Screen::classicScale : Screen::touchScale; }

template <class T>
T* add(Node* parent, RefPtr<T> child) {
  parent->addChild(child);
  return child;
}

ImageView* addCentred(Widget* parent, Str picture, Str name) {
  auto* view = GCommonUI::createImageView(parent, picture);
  view->setName(name);
  GCommonUI::setPointCenter(view, parent);
  return view;
}

void show(Widget* parent, Str name, bool visible) {
  if (auto* child = parent->childByName(name)) child->setVisible(visible);
}

/// The picture of that name shows while the button is touched.
void showWhileTouched(Widget* button, Str name, GCommonUI::Callback callback) {
  show(button, name, false);
  button->setTouchEnabled(true);
  button->setTouchListener([name, callback = std::move(callback)](Widget* sender, int touchKind) {
    if (touchKind == TouchMoved) return;
    show(sender, name, touchKind == TouchBegan);
    if (touchKind == TouchEnded && callback) callback(sender);
  });
}

}  // namespace

std::string GCommonUI::getStringByTag(Str key) { return GSET::text(key); }

Text* GCommonUI::createText(bool flag, Node* parent, Str text, int fontSize) {
  auto* made = add(parent, Text::create(text, fontPath, float(fontSize)));
  StringTool::rectifyTextFont(made, fontScale(flag));
  return made;
}

Text* GCommonUI::createTextTag(bool flag, Node* parent, Str key) {
  return createText(flag, parent, getStringByTag(key));
}

Label* GCommonUI::createLabel(bool flag, Node* parent, Str text, int fontSize) {
  auto* made = add(parent, Label::create(text, fontPath, float(fontSize)));
  StringTool::rectifyLabelFont(made, fontScale(flag));
  return made;
}

Label* GCommonUI::createLabel(bool flag, Node* parent, Str text, int fontSize, Color4B color) {
  auto* made = createLabel(flag, parent, text, fontSize);
  made->setTextColor(color);
  return made;
}

Label* GCommonUI::createLabelTag(bool flag, Node* parent, Str key, int fontSize) {
  return createLabel(flag, parent, getStringByTag(key), fontSize);
}

Label* GCommonUI::createLabelTag(bool flag, Node* parent, Str key, int fontSize, Color4B color) {
  return createLabel(flag, parent, getStringByTag(key), fontSize, color);
}

Label* GCommonUI::createBMFont(Node* parent, Str text, Str fontFile) {
  return add(parent, Label::createBitmap(fontFile, text));
}

ImageView* GCommonUI::createImageView(Node* parent, Str file) { return add(parent, ImageView::create(file)); }

ImageView* GCommonUI::createImageView(Node* parent, Str file, Rect capInsets) {
  const auto view = UITools::createImageView(parent, file, capInsets);
  return view;
}

Sprite* GCommonUI::createSprite(Node* parent, Str file) {
  auto* sprite = add(parent, Sprite::create());
  sprite->setPicture(file);
  return sprite;
}

Sprite* GCommonUI::createSprite(Node* parent, Str file, Color3B color) {
  auto* sprite = createSprite(parent, file);
  sprite->setColor(color);
  return sprite;
}

Layout* GCommonUI::createLayout(Node* parent) { return UITools::createLayout(parent); }

Button* GCommonUI::createButton(Node* parent, Str normal, Str pressed, Str disabled) {
  return add(parent, Button::create(normal, pressed, disabled));
}

Widget* GCommonUI::createSingleButton(Node* parent, Str file, Size size) {
  auto* button = add(parent, Widget::create());
  button->setContentSize(size);
  addCentred(button, file, "img");
  return button;
}

Widget* GCommonUI::createSingleButtonTouch(Node* parent, Str file, Size size, Callback callback) {
  auto* button = createSingleButton(parent, file, size);
  showWhileTouched(button, "img", std::move(callback));
  return button;
}

Widget* GCommonUI::createSingleButton(Node* parent, Size size, Callback callback, Str normal, Str selected) {
  auto* button = add(parent, Widget::create());
  button->setContentSize(size);
  addCentred(button, normal, "normal");
  if (!selected.empty()) addCentred(button, selected, "selected");
  showWhileTouched(button, "selected", std::move(callback));
  return button;
}

void GCommonUI::addNodeClickListener(Widget* widget, Callback callback) {
  UITools::addNodeClickListener(widget, std::move(callback));
}

CE::GMyInputBox* GCommonUI::createEditBox(bool flag, Node* parent, Str placeText, int tag, float x, float y,
                                          int inputMode, int maxLength, Size size) {
  auto* frame = add(parent, NineSprite::create());
  frame->setPicture("ui/game_main/attr_menu/ic_scale_shadow.9.png");
  frame->setCapInsets({2, 2, 46, 46});
  _updateNodeUIPointAnchorSize(frame, x, y, 0, 0.5f, size.width, size.height + 2);

  auto box = CE::GMyInputBox::create("", fontPath, 12, size.width - 5, size.height - 2, color::black, color::blue,
                                     color::white, false, fontScale(flag));
  if (!box) return nullptr;
  box->setPlaceText(placeText);
  box->setInputMode(inputMode);
  box->setTag(tag);
  box->setBoxMaxLength(maxLength);
  _updateNodeUIPointAnchorSize(box, x + 3, y, 0, 0.5f);
  return add(parent, box);
}

bool GCommonUI::exmpTouch(const Node* ancestor, const Node* node, float x, float y) {
  if (!node) return false;
  const Size size = node->getContentSize();
  Vec2 corner = UITools::transformPoint(node);
  for (int step = 0; step < 10; ++step) {
    node = node->parent();
    if (!node || !node->isVisible()) return false;
    if (node == ancestor && Rect{corner.x, corner.y, size.width, size.height}.contains({x, y})) return true;
    corner = corner + UITools::transformPoint(node);
  }
  return false;
}

}  // namespace GGAME
