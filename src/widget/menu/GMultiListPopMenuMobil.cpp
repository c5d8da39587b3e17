/*
 * Adds second menus to the list of touchable rows. init leads the base class's itemCallback to
 * onLevel1Click, which opens the row's second menu or, if it has none, reports the pick at once.
 * Both ways end in onLevel2Click, which calls pickCallback and removes the menu.
 */
#include "widget/menu/GMultiListPopMenuMobil.h"

#include <algorithm>

using namespace engine;

namespace GGAME {

bool GMultiListPopMenuMobil::init() {
  itemCallback = [this](int index) { onLevel1Click(index); };
  return GListPopMenuMobile::init();
}

void GMultiListPopMenuMobil::addLevel2Menu(unsigned char index, const std::vector<std::string>& texts) {
  // emplace keeps the first list when an index is added twice.
  level2Lists_.emplace(index, texts);
}

void GMultiListPopMenuMobil::onLevel1Click(int index) {
  level1Index_ = index;
  const auto list = level2Lists_.find(static_cast<unsigned char>(index));
  if (list == level2Lists_.end()) return onLevel2Click(-1);
  auto menu = GListPopMenuMobile::create();
  menu->setAnchorPoint({0, 1});
  // The top of the second menu is level with the picked row, counting 36 for each: in a menu 148
  // high, row 2 gives 76.
  menu->setPosition(getContentSize().width, float(int(getContentSize().height) - index * 36));
  menu->addItems(list->second);
  menu->itemCallback = [this](int second) { onLevel2Click(second); };
  const float lowestTop = toLocal({0, 0}).y + menu->getContentSize().height;  // with its foot on the screen
  if (isOnStage()) menu->setPositionY(std::max(menu->position().y, lowestTop));
  addChild(menu);
}

void GMultiListPopMenuMobil::onLevel2Click(int index) {
  // The callback may let go of the menu, which removeFromParent still needs.
  const RefPtr<Node> held(this);
  const auto callback = pickCallback;
  if (callback) callback(level1Index_, index);
  removeFromParent();
}

}  // namespace GGAME
