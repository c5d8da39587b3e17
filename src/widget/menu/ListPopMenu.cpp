/*
 * Stacks buttons below each other and tells menuDelegate the index of the one that was clicked.
 * addItems creates the buttons and then fits the layout and the sprite around them. Input is heard
 * as touches on mobile and as mouse events elsewhere, and in both cases a press beside the visible
 * menu hides it and goes no further.
 */
#include "widget/menu/ListPopMenu.h"

#include <algorithm>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "widget/GSpriteTool.h"
#include "widget/Screen.h"
#include "widget/UITools.h"
#include "widget/text/GLableOutline.h"

using namespace engine;
using GASSIST::GSpriteTool;
using GASSIST::StringTool;

namespace GGAME {

bool ListPopMenu::init() {
  if (!Sprite::init()) return false;
  setContentSize({64, 50});
  auto layout = Layout::create();
  layout->setArrangement(Layout::Vertical);
  layout->setBackgroundSolid(true);
  layout->setBackgroundColor({38, 28, 19});
  layout->setContentSize(getContentSize());
  addChild(layout);
  listLayout_ = layout;
  if (Screen::mobile) {
    listen(TouchHandlers{.began = [this](Touch* touch, Event* event) { return onTouchBegan(touch, event); }});
  } else {
    layout->setTouchEnabled(true);  // a press comes as a touch first
    listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                         .up = [this](MouseEvent* event) { onMouseUp(event); },
                         .move = [this](MouseEvent* event) { onMouseMove(event); }});
  }
  return true;
}

void ListPopMenu::addItems(const std::vector<std::string>& texts) {
  if (texts.empty()) return;
  unsigned widest = 0;
  // The widest text has to be known before the first button is made, since the rows of one call
  // share the same least width.
  for (auto& text : texts) widest = std::max(widest, StringTool::stringWidth(text, 12));
  for (auto& text : texts) addItem(text, float(widest + 14));

  const Size row = itemButtons_.front()->getContentSize();
  // The width doesn't shrink below the present one, which is 64 after init. The height counts the
  // buttons of earlier calls as well, because a further call appends its rows.
  const float width = std::max(row.width, getContentSize().width), height = row.height * float(itemButtons_.size());
  listLayout_->setContentSize({width, height});
  setContentSize({width, height + 8});
}

void ListPopMenu::addItem(Str text, float leastWidth) {
  auto row = Layout::create();
  const auto button = UITools::createButton(row, "publicUI/s_btn_normal.png", "publicUI/s_btn_pressed.png", "");
  const Size picture = button->getContentSize(), size{std::max(picture.width, leastWidth), picture.height};
  button->setAnchorPoint({0, 0});
  button->setContentSize(size);
  // The tag is taken before the button joins the list, so the first one gets 0. It is the index
  // that the delegate receives.
  button->setTag(int(itemButtons_.size()));
  button->setClickListener([this](Widget* sender) { onItemClick(sender); });
  itemButtons_.push_back(button);

  auto label = CE::GLableOutline::createWithSystemFont(text, fontPath, 12);
  label->setTextColor({220, 209, 205});
  label->setAnchorPoint({0, 0});
  // Centres the text and drops fractions: on a button 80 wide, a text 33 wide starts at 40 - 16 =
  // 24.
  label->setPosition(float(int(size.width / 2 - float(StringTool::stringWidth(text, 12) / 2))), 5);
  row->addChild(label);

  row->setContentSize(size);
  row->setGravity(GravityCenterHorizontal);
  listLayout_->addChild(row);
}

void ListPopMenu::onItemClick(Widget* sender) {
  // Hiding comes before the delegate is told, so a delegate that shows the menu again finds it
  // still open afterwards.
  setVisible(false);
  if (!menuDelegate) return;
  UITools::playClick(UITools::SoundSmall);
  menuDelegate->onPopMenuItemClick(sender->tag());
}

bool ListPopMenu::stopInput(Vec2 world, Event* event) {
  // False therefore has two meanings, a menu out of sight or a point within it, and neither is a
  // reason to hide it.
  if (!GSpriteTool::isVisible(this, 10)) return false;
  event->stop();
  return !GSpriteTool::worldPosInNode(this, world);
}

bool ListPopMenu::onTouchBegan(Touch* touch, Event* event) {
  if (stopInput(touch->location, event)) setVisible(false);
  // The touch isn't claimed even within the menu; picks come from the click listeners of the
  // buttons.
  return false;
}

void ListPopMenu::onMouseDown(MouseEvent* event) {
  if (stopInput(event->location(), event)) setVisible(false);
}

void ListPopMenu::onMouseMove(MouseEvent* event) {
  // Unlike a press, a move beside the menu is left to others and doesn't close it.
  if (GSpriteTool::worldPosInNode(this, event->location())) event->stop();
}

// The qualified name calls this class's own version, even where a subclass overrides onMouseMove.
void ListPopMenu::onMouseUp(MouseEvent* event) { ListPopMenu::onMouseMove(event); }

}  // namespace GGAME
