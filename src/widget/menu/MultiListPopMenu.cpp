/*
 * Shows a list of items, some of which open a second list at their right side. With a pointer,
 * moving onto a row opens its list; on touch screens a tap on one chosen row does. Picks from
 * either list reach multiDelegate as a pair of indices, and the menu then takes itself away.
 * currentIndex_ links the two lists: it remembers for which row the second one was last asked.
 */
#include "widget/menu/MultiListPopMenu.h"

#include "widget/GSpriteTool.h"
#include "widget/Screen.h"
#include "widget/UITools.h"

using namespace engine;

namespace GGAME {
namespace {

/// Leaves what is pressed beside it to the first menu.
struct SecondMenu : ListPopMenu {
  void onMouseDown(MouseEvent* event) override { onMouseMove(event); }
};

}  // namespace

void MultiListPopMenu::addLevel2Menu(unsigned char index, const std::vector<std::string>& texts) {
  if (index >= itemButtons_.size()) return;
  // emplace keeps an existing entry, so a second call for the same item doesn't change its texts.
  level2Lists_.emplace(index, texts);
  if (Screen::mobile) {
    // There is one such index, so on touch screens the item added last is the one that opens its
    // list.
    touchLevel2Index_ = index;
  } else {
    itemButtons_[index]->setTouchEnabled(false);  // the pointer opens its second menu
  }
}

void MultiListPopMenu::show(Node* parent, Vec2 world) {
  if (!parent) return;
  setAnchorPoint({1, 0});
  setPosition(parent->toLocal(world));
  parent->addChild(this);
  setVisible(true);  // a pick has hidden it
}

void MultiListPopMenu::dismissLevel2Menu() {
  if (level2Menu_) level2Menu_->removeFromParent();
  level2Menu_ = nullptr;
}

void MultiListPopMenu::showLevel2Menu(int index) {
  currentIndex_ = index;
  dismissLevel2Menu();
  // The sign is checked before the cast, which would turn -1 into the valid key 255.
  const auto list = index < 0 ? level2Lists_.end() : level2Lists_.find(static_cast<unsigned char>(index));
  if (list == level2Lists_.end()) return;
  level2Menu_ = engine::create<SecondMenu>();
  level2Menu_->addItems(list->second);
  level2Menu_->menuDelegate = this;
  level2Menu_->setAnchorPoint({0, 1});
  const Node* row = itemButtons_[size_t(index)]->parent();
  const Rect place = row->boundingBox();
  // The second menu hangs from its upper left corner, level with the row's upper edge: a row at y
  // 40 with height 30 puts it at 70.
  level2Menu_->setPosition(getContentSize().width, place.y + place.height);
  addChild(level2Menu_);
}

int MultiListPopMenu::indexOfItems(MouseEvent* event) const {
  for (size_t i = 0; i < itemButtons_.size(); ++i) {
    if (GASSIST::GSpriteTool::mouseInObjectSprite(itemButtons_[i], event)) return int(i);
  }
  return -1;
}

void MultiListPopMenu::onItemClick(Widget* sender) {
  // The delegate may drop the last other reference to this menu, which is still used after the
  // call.
  const RefPtr<Node> held(this);
  UITools::playClick(UITools::SoundSmall);
  const int index = sender->tag();
  if (touchLevel2Index_ >= 0 && index == touchLevel2Index_) return showLevel2Menu(index);
  if (multiDelegate) multiDelegate->onMulitPopMenuItemClick(index, 0);
  setVisible(false);
  dismiss();
}

void MultiListPopMenu::onPopMenuItemClick(int index) {
  const RefPtr<Node> held(this);
  UITools::playClick(UITools::SoundSmall);
  if (multiDelegate) multiDelegate->onMulitPopMenuItemClick(currentIndex_, index);
  dismiss();
}

void MultiListPopMenu::onMouseDown(MouseEvent* event) {
  if (stopInput(event->location(), event)) dismiss();
}

void MultiListPopMenu::onMouseMove(MouseEvent* event) {
  if (!GASSIST::GSpriteTool::worldPosInNode(this, event->location())) return;
  event->stop();
  const int index = indexOfItems(event);
  // Moves within one row don't rebuild its second menu, and a gap between rows (-1) leaves it
  // open.
  if (index >= 0 && index != currentIndex_) showLevel2Menu(index);
}

void MultiListPopMenu::onMouseUp(MouseEvent* event) { stopInput(event->location(), event); }

}  // namespace GGAME
