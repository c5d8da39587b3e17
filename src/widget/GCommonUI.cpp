/*
 * Static makers of texts, pictures, buttons and input boxes, most of them thin calls to kit that
 * centre the anchor of the new piece and leave its position to the caller. The buttons with named
 * pictures are bare widgets: the name given to a picture when it is made is how the touch listener
 * finds it again to show or hide it. The hit test at the end works without any of these; it walks
 * up the parents and adds their offsets.
 */
#include "widget/GCommonUI.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "widget/Kit.h"

using namespace engine;
using GASSIST::StringTool;

namespace GGAME {

namespace {

float fontScale(bool classic) { return classic ? Screen::classicScale : Screen::touchScale; }

constexpr kit::Place anywhere{.anchor = kit::middle};
kit::Place inMiddleOf(Size size) { return {{size.width / 2, size.height / 2}, kit::middle}; }

// A name that no child bears is passed over, so one listener serves buttons with and without a
// second picture.
void show(Widget* parent, Str name, bool visible) {
  if (auto* child = parent->childByName(name)) child->setVisible(visible);
}

/// The picture of that name shows while the button is touched.
void showWhileTouched(Widget* button, Str name, GCommonUI::Callback callback) {
  show(button, name, false);
  button->setTouchEnabled(true);
  button->setTouchListener([name, callback = std::move(callback)](Widget* sender, int touchKind) {
    // Moves change nothing: the picture stays as it is, even if the finger leaves the button,
    // until another kind of touch event comes.
    if (touchKind == TouchMoved) return;
    show(sender, name, touchKind == TouchBegan);
    // Only TouchEnded calls back; other ways for a touch to end just hide the picture. The call
    // comes last, as it may remove the button.
    if (touchKind == TouchEnded && callback) callback(sender);
  });
}

}  // namespace

Text* GCommonUI::createText(bool flag, Node* parent, Str text, int fontSize) {
  auto* made = kit::put(parent, Text::create(text, fontPath, float(fontSize)), anywhere);
  StringTool::rectifyTextFont(made, fontScale(flag));
  return made;
}

Label* GCommonUI::createLabel(bool flag, Node* parent, Str text, int fontSize, Color4B color) {
  return kit::label(parent, text, anywhere, color, fontSize, fontScale(flag));
}

Label* GCommonUI::createBMFont(Node* parent, Str text, Str fontFile) {
  return kit::put(parent, Label::createBitmap(fontFile, text), anywhere);
}

ImageView* GCommonUI::createImageView(Node* parent, Str file) { return kit::image(parent, file, anywhere); }

ImageView* GCommonUI::createImageView(Node* parent, Str file, Rect capInsets) {
  const auto view = UITools::createImageView(parent, file, capInsets);
  return view;
}

Sprite* GCommonUI::createSprite(Node* parent, Str file, Color3B color) {
  auto* sprite = kit::picture(parent, file, anywhere);
  sprite->setColor(color);
  return sprite;
}

Button* GCommonUI::createButton(Node* parent, Str normal, Str pressed, Str disabled) {
  return kit::put(parent, Button::create(normal, pressed, disabled), anywhere);
}

Widget* GCommonUI::createSingleButton(Node* parent, Str file, Size size) {
  auto* button = kit::put(parent, Widget::create(), anywhere);
  button->setContentSize(size);
  // By the name "img" kit::onClick knows this kind of button and picks the listener that scales
  // it.
  kit::image(button, file, inMiddleOf(size))->setName("img");
  return button;
}

Widget* GCommonUI::createSingleButtonTouch(Node* parent, Str file, Size size, Callback callback) {
  auto* button = createSingleButton(parent, file, size);
  showWhileTouched(button, "img", std::move(callback));
  return button;
}

Widget* GCommonUI::createSingleButton(Node* parent, Size size, Callback callback, Str normal, Str selected) {
  auto* button = kit::put(parent, Widget::create(), anywhere);
  button->setContentSize(size);
  kit::image(button, normal, inMiddleOf(size))->setName("normal");
  if (!selected.empty()) kit::image(button, selected, inMiddleOf(size))->setName("selected");
  showWhileTouched(button, "selected", std::move(callback));
  return button;
}

CE::GMyInputBox* GCommonUI::createEditBox(bool flag, Node* parent, Str placeText, int tag, float x, float y,
                                          int inputMode, int maxLength, Size size) {
  constexpr Vec2 left{0, 0.5f};
  // For a size of 100 by 20 the frame is 100 by 22 and the box 95 by 18, set in by 3 on the left
  // and 2 on the right. Both are anchored at the middle of their left edge, so they share the
  // centre line y.
  kit::stretched(parent, "ui/game_main/attr_menu/ic_scale_shadow.9.png", {{x, y}, left}, {size.width, size.height + 2},
                 {{2, 2, 46, 46}});
  const Size inner{size.width - 5, size.height - 2};
  auto* box = kit::input(parent, "", {{x + 3, y}, left}, inner, maxLength, 12, fontScale(flag));
  box->setPlaceText(placeText);
  box->setInputMode(inputMode);
  box->setTag(tag);
  return box;
}

// False too if the ancestor isn't met within ten parents, or is the node itself, since the walk
// starts at the node's parent.
bool GCommonUI::exmpTouch(const Node* ancestor, const Node* node, float x, float y) {
  if (!node) return false;
  const Size size = node->getContentSize();
  Vec2 corner = UITools::transformPoint(node);
  for (int step = 0; step < 10; ++step) {
    node = node->parent();
    if (!node || !node->isVisible()) return false;
    // Tested before the ancestor's own offset is added, so that corner is still in its space. A
    // node at 10, 5 in a row at 20, 40 of the ancestor is tested with its corner at 30, 45.
    if (node == ancestor && Rect{corner.x, corner.y, size.width, size.height}.contains({x, y})) return true;
    corner = corner + UITools::transformPoint(node);
  }
  return false;
}

}  // namespace GGAME
