/*
 * Turns input on cells of goods into picking up, putting down, tips and selection, for whichever
 * panel has called serve(). That call enters the panel in a shared list, through which of() and
 * the finger's drag layer find it; the destructor takes it out. A press goes to onMouseClick(),
 * which hands the place to whichever hand is running. For a finger, onMove() and onTouchUp() then
 * carry on the drag or settle that it was a tap, and a tap shows the tip or, on the selected cell,
 * does the panel's second action.
 */
#include "ui/classic/goods/GoodsPanel.h"

#include <ranges>

#include "engine/scene/director.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "ui/classic/goods/MobileDragLayer.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "widget/GSpriteTool.h"
#include "widget/button/UISprite.h"
#include "world/GGameMgr.h"
#include "world/goods/Carries.h"

using namespace engine;
using GASSIST::AttrMenuMgr;
using GCORE::GGoods;

namespace GGAME {
namespace {

auto* sounds() { return GRES::GTzFloorVoiceMgr::getInstance(); }

class LooseCells : public CellInput {
 public:
  explicit LooseCells(GoodsPanel* panel) : panel_(panel) { delegate = panel; }
  int indexOfCell(Vec2 own) const override { return panel_->cellAt(toWorld(own)); }

 private:
  bool covers(Vec2 own) const override { return indexOfCell(own) >= 0; }

  GoodsPanel* panel_;
};

}  // namespace

GoodsPanel* GoodsPanel::of(int tipContainer) {
  const auto serves = [=](const GoodsPanel* panel) { return panel->role_.tipContainer == tipContainer; };
  const auto found = std::find_if(all_.rbegin(), all_.rend(), serves);  // an older one belongs to a scene that ends
  return found == all_.rend() ? nullptr : *found;
}

GGoods* GoodsPanel::goodsAt(int tipContainer, int cell) {
  const GoodsPanel* panel = of(tipContainer);
  // With no panel serving this number, it is taken as one of the player's own containers.
  return panel ? panel->getGoods(cell) : LayerDragBase::getGoods({tipContainer, cell});
}

GoodsPanel::~GoodsPanel() { std::erase(all_, this); }

void GoodsPanel::serve(Node* panel, Role role) {
  // Only the first call adds the panel to the list; a later one just changes its role, so no panel
  // is listed twice.
  if (!std::exchange(panel_, panel)) all_.push_back(this);
  role_ = role;
}

CellInput* GoodsPanel::addCellInput() {
  const auto input = make<LooseCells>(this);
  input->init();
  panel_->addChild(input);
  return input;
}

GGoods* GoodsPanel::getGoods(int cell) const {
  return cell < 0 ? nullptr : LayerDragBase::getGoods({role_.container, cell});
}

bool GoodsPanel::isInHand(int cell) const { return LayerDragBase::goodsOnDrag(role_.container, cell); }
bool GoodsPanel::isShown() const { return GASSIST::GSpriteTool::isVisible(panel_, 10); }

Node* GoodsPanel::window() const {
  for (Node* node = panel_; node; node = node->parent())
    if (dynamic_cast<GCORE::UISprite*>(node)) return node;
  return panel_;
}

bool GoodsPanel::isCovered(Vec2 world) const {
  const Node* hand = LayerDragBase::running();
  const Node* root = hand ? hand->parent() : nullptr;
  // Climbs from the panel to the parent of the hand, or to the top without a hand. On each level
  // only the siblings after our own branch count, since they are drawn over it. The hand is left
  // out, or the goods it carries would cover their own target.
  for (const Node* part = panel_; part != root && part->parent(); part = part->parent()) {
    const auto siblings = part->parent()->children();
    for (const auto& other : siblings | std::views::reverse) {
      if (other == part) break;
      if (other != hand && GASSIST::GSpriteTool::isDrawnAt(other, world)) return true;
    }
  }
  return false;
}

// Input

bool GoodsPanel::onMouseClick(int cell, Vec2 point) {
  if (auto* raised = dynamic_cast<GCORE::UISprite*>(window())) raised->raiseUp();
  const bool moves = role_.container >= 0 && cell >= 0 && mayMove(cell);
  // An empty place still goes to the finger's layer below, which needs the starting point to tell
  // a tap from a drag. The mouse's hand is called only for a real place.
  const DropCode place = moves ? DropCode{role_.container, movedCell(cell)} : DropCode{};
  if (GGameMgr::isMobile()) sounds()->playEffectGoodsDefault(getGoods(cell));
  if (auto* drag = MobileDragLayer::running()) drag->onReadyDragStart(place, point);
  if (auto* drag = GLayer_Drag::running()) {
    if (moves) drag->execute(place, point);
    if (role_.container < 0 && drag->isCarrying()) drag->stopDrag(true);  // here goods would only look laid
  }
  return false;
}

bool GoodsPanel::onMove(int cell, Vec2 point) {
  if (auto* drag = MobileDragLayer::running()) drag->onDragMove(point);
  if (!GGameMgr::isMobile()) AttrMenuMgr::getInstance()->showAttrMenu(role_.tipContainer, cell, role_.showsPrice);
  return false;
}

bool GoodsPanel::onTouchUp(Vec2 point) {
  auto* drag = MobileDragLayer::running();
  // Asked before onDragEnd(), which resets hasMoved(); afterwards every drag would look like a
  // tap. Without a drag layer each release counts as a tap.
  const bool tapped = !drag || (!drag->hasMoved() && !drag->isBlocked());
  if (drag) drag->onDragEnd(point);
  const int cell = cellAt(drag ? drag->start() : point);  // a tap may slip off its cell
  if (!tapped || cell < 0 || !isShown()) return false;
  // Fetched before the tip is hidden, because onAttrMenuChanged(false) clears the selection that
  // this depends on.
  const kit::Act second = isSelected(cell) ? secondTap(cell) : nullptr;
  if (second) AttrMenuMgr::getInstance()->hideAttrMenu();
  second ? second() : onTap(cell);
  return false;
}

void GoodsPanel::onTouchLost() {
  if (auto* drag = MobileDragLayer::running()) drag->stopDrag(true);
}

DropCode GoodsPanel::captureDragItem(Vec2 point) {
  const int cell = role_.container >= 0 && isShown() ? cellAt(point) : -1;
  return cell < 0 ? DropCode{} : DropCode{role_.container, cell};
}

// The tip

void GoodsPanel::onTap(int cell) {
  AttrMenuMgr::getInstance()->showAttrMenu(role_.tipContainer, cell, role_.showsPrice);
  setSelected(cell);
}

void GoodsPanel::setSelected(int cell) {
  // A cell without goods, both here and at its moved place, ends the selection instead of taking
  // it. So unselect() works by passing -1, for which getGoods() answers null.
  selected_ = getGoods(movedCell(cell)) || getGoods(cell) ? cell : -1;
  showSelected(selected_);
}

void GoodsPanel::onAttrMenuChanged(bool visible) {
  if (!visible && selected_ >= 0) unselect();
}

bool GoodsPanel::notifyUse(Vec2 point, int tipContainer, int cell) {
  // Tells only whether a second tap here would do something; the action is made but not run.
  return tipContainer == role_.tipContainer && isSelected(cell) && cellAt(point) == cell && secondTap(cell);
}

GoodsPanel::TipPlace GoodsPanel::getTipPlace(int cell, float width) const {
  const Node* icon = iconOf(cell);
  if (!icon) return {{0, 1}, {}};
  // The corners lie 17 to each side of the icon's position and 17 above it, in its parent's space:
  // an icon at (100, 50) gives (83, 67) and (117, 67) before the change to world coordinates.
  const auto corner = [icon](float x) { return icon->parent()->toWorld(icon->position() + Vec2{x, 17}); };
  return hangingFrom(corner(-17), corner(17), width);
}

GoodsPanel::TipPlace GoodsPanel::hangingFrom(Vec2 left, Vec2 right, float width) {
  // On a screen 800 wide, a tip of 200 still hangs to the right from x = 600, but from 601 it goes
  // to the left. Whether the left has room is not checked.
  if (right.x + width <= Director::visibleSize().width) return {{0, 1}, right};
  return {{1, 1}, left};
}

void GoodsPanel::moveToBag(int cell) const {
  // With no free cell in bag or reserve, nothing is requested and no sound is played.
  const DropCode target = LayerDragBase::firstFreePlace();
  if (target.cell < 0) return;
  GNET::GNetBehaviorMgr::getInstance()->requestMoveGoods(role_.container, cell, target.container, target.cell);
  sounds()->playEffectUseGoods(getGoods(cell));
}

}  // namespace GGAME
