/*
 * Forwards requests to the running ContrastMenu and does nothing without one. The goods are set
 * before the menu is placed, since its size enters into the position.
 */
#include "ui/classic/tip/AttrMenuMgr.h"

#include <cmath>

#include "engine/scene/director.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "ui/classic/tip/ContrastMenu.h"
#include "widget/Kit.h"

using namespace engine;
using GGAME::ContrastMenu;

namespace GASSIST {

void AttrMenuMgr::showAttrMenu(int container, int cell, bool withPrice) {
  if (auto* menu = ContrastMenu::running()) menu->setGoods(container, cell, withPrice);
}

void AttrMenuMgr::showAttrMenu(const GCORE::GGoods* goods, Vec2 anchor, Vec2 world) {
  if (auto* menu = ContrastMenu::running()) menu->setGoods(goods);
  adjustMenu(anchor, world);
}

void AttrMenuMgr::hideAttrMenu() {
  if (auto* menu = ContrastMenu::running()) menu->setVisible(false);
}

void AttrMenuMgr::adjustMenuPos(int container, int cell) {
  const ContrastMenu* menu = ContrastMenu::running();
  const GGAME::GoodsPanel* panel = GGAME::GoodsPanel::of(container);
  if (!menu || !panel) return;
  const auto [anchor, world] = panel->getTipPlace(cell, menu->boundingBox().width);
  adjustMenu(anchor, world);
}

void AttrMenuMgr::adjustMenu(Vec2 anchor, Vec2 world) {
  ContrastMenu* menu = ContrastMenu::running();
  if (!menu) return;
  const Rect box = menu->boundingBox();
  // The anchor is a share of the box: with x = 1 and a box 182 wide, the menu is put 182 left of
  // the point.
  menu->setPosition(world - Vec2{anchor.x * box.width, anchor.y * box.height});
  // Comes after the move, since it has to work on the position just set.
  kit::keepOnScreen(menu);
}

}  // namespace GASSIST
