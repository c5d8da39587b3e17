/*
 * Runs a group of goods cells: their icons, their tips and the player's input. add binds a node
 * either for the finger or for the mouse, as the look says, and enters it under its number with
 * its icon. Input then goes to GoodsHand, which carries goods between containers, or to the
 * callbacks in setup_. capture answers the other way round, which cell lies under a point.
 * hovered_ is the node whose tip the mouse has opened, and whatever changes or hides its goods
 * must go through endHover, or the tip would outlast them.
 */
#include "ui/common/goods/GoodsCells.h"

#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "model/tip/AttrModel.h"
#include "model/tip/AttrModelMobile.h"
#include "model/trade/TradeModel.h"
#include "ui/common/goods/GoodsHand.h"
#include "ui/common/root/GameRoot.h"
#include "ui/common/tip/TipDialog.h"
#include "widget/Kit.h"
#include "widget/UIRoot.h"
#include "widget/button/Meant.h"
#include "world/goods/GCarry.h"

namespace GGAME {
namespace {

using engine::Vec2;
using engine::Widget;

constexpr int64_t doubleClickTime = 500;  // ms

void onFingerDown(Widget* node, std::function<GoodsHand::Grip()> grip) {
  const auto began = [grip = std::move(grip)](Widget*) {
    // The grip is made at the press and not when the node is bound, so it follows what the cell
    // may do at that moment.
    if (GoodsHand* hand = GoodsHand::running()) hand->grip(grip());
  };
  UITools::addNodeTouchListener(node, began, {}, {});
}

/// Beside its cell, a tip would hide the rest of the belt.
void placeTipAbove(engine::Node* tip, const Widget* cell) {
  constexpr float gap = 8;
  // The tip's height is added because it hangs down from its position: over a cell whose top is at
  // 60, a tip 100 high is placed at 168 and ends 8 above the cell.
  tip->setPosition(cell->toWorld({0, cell->getContentSize().height}) + Vec2{0, tip->boundingBox().height + gap});
  kit::keepOnScreen(tip);
}

/// Since the node was pressed, a dialog may have come over it, or the hand may have let go.
void bindClick(Widget* node, kit::Act act) {
  UITools::addNodeClickListener(node, [act = std::move(act)](Widget* sender) {
    const GameRoot* root = GameRoot::running();
    const GoodsHand* hand = GoodsHand::running();
    // Without a running root or hand, the check that needs it is left out.
    if ((!root || !root->isBlocked(sender->touchEnd())) && (!hand || isMeantFor(hand))) act();
  });
}

void handClick(DropCode place) {
  if (GoodsHand* hand = GoodsHand::running()) hand->setClickGood(place);
}

void offerGold(const Widget* field) {
  if (isMeantFor(field)) GMODEL::models()->getTradeModel()->putGold();
}

}  // namespace

// The cells

SpriteStuff* GoodsCells::add(int cell, Widget* node) {
  node->setVisible(true);
  look_.goodsByDrag ? bindFinger(cell, node) : bindMouse(cell, node);
  return (cells_[cell] = {node, SpriteStuff::createIn(node, look_.iconScale)}).icon;
}

bool GoodsCells::addAll(engine::Node* parent, int count, const std::string& name) {
  for (int cell = 0; cell < count; ++cell) {
    // Nodes count from 1 and cells from 0: cell 0 belongs to the name that ends in 1. The first
    // one missing ends the loop, and the cells before it stay.
    const std::string numbered = name + std::to_string(cell + 1);
    auto* node = parent->child<Widget>(numbered);
    if (!node) {
      engine::logMissing("a cell", numbered);
      return false;
    }
    add(cell, node);
  }
  return true;
}

void GoodsCells::addGoldField(Widget* node) {
  goldField_ = node;
  const DropCode place{setup_.container, DropCode::goldCell};
  // Only the gold field of a trade has an offer; elsewhere a click on the field just goes to the
  // hand.
  const kit::Act offer = place.container == GCORE::CarryTrade ? kit::Act([node] { offerGold(node); }) : nullptr;
  if (look_.goodsByDrag) return onFingerDown(node, [=] { return GoodsHand::Grip{node, place, 1, false, offer}; });
  bindClick(node, [=] {
    const GoodsHand* hand = GoodsHand::running();
    // With something in the hand, the click is meant for that, so it falls through to handClick.
    if (offer && hand && hand->isEmpty()) return offer();
    handClick(place);
  });
}

void GoodsCells::removeAll() {
  // Comes first, as it finds the goods through cells_.
  deleteAllGoods();
  cells_.clear();
  goldField_ = nullptr;
}

// Null for a number that was never added. The methods below rely on this to ignore such cells.
Widget* GoodsCells::node(int cell) const { return cells_.contains(cell) ? cells_.at(cell).node.get() : nullptr; }
SpriteStuff* GoodsCells::icon(int cell) const { return cells_.contains(cell) ? cells_.at(cell).icon : nullptr; }

void GoodsCells::update(float dt) {
  for (auto& [number, cell] : cells_) cell.icon->update(dt);
}

int GoodsCells::cellAt(Vec2 world) const {
  for (auto& [number, cell] : cells_)
    if (cell.node->isMouseMove(world)) return number;
  return DropCode::none;
}

DropCode GoodsCells::capture(Vec2 world) const {
  // Cells without a container still cover what lies behind them, so goods let go here do not count
  // as dropped beside the interface.
  if (setup_.container == DropCode::none) return {DropCode::covered};
  // The gold field goes before the cells. Beside both, the cell is none but the container is still
  // named.
  return {setup_.container, goldField_ && goldField_->isMouseMove(world) ? DropCode::goldCell : cellAt(world)};
}

// Their goods

void GoodsCells::setGoods(int cell, GCORE::GGoods* goods) {
  if (!icon(cell)) return;
  // An open tip still describes the old goods, so it closes before they are replaced.
  endHover(cell);
  icon(cell)->setGoods(goods);
  // Not simply shown: goods that are in the hand right now stay hidden in their cell.
  setGoodsVisible(cell, true);
}

void GoodsCells::setBodyGoods(int position, GCORE::GGoods* goods) {
  if (!icon(position)) return;
  endHover(position);
  icon(position)->setBodyGoods(goods, position);
  setGoodsVisible(position, true);
}

void GoodsCells::deleteAllGoods() {
  for (auto& [number, cell] : cells_) deleteGoods(number);
}

void GoodsCells::setGoodsVisible(int cell, bool visible) {
  if (!icon(cell)) return;
  const GoodsHand* hand = GoodsHand::running();
  // While the hand holds the goods of this cell, a call with true does not show them here, or they
  // would appear twice.
  const bool inHand = hand && !hand->isEmpty() && hand->isSourceGood(setup_.container, cell);
  icon(cell)->setVisible(visible && !inHand);
  if (!icon(cell)->isVisible()) endHover(cell);
}

void GoodsCells::setChosen(int cell, bool chosen) {
  SpriteStuff* shown = icon(cell);
  // The mark of a stall stands above that of a choice: such a cell can neither be chosen nor
  // cleared here.
  if (shown && !shown->isStallState()) chosen ? shown->setChooseState() : shown->clearState();
}

bool GoodsCells::isChosen(int cell) const { return icon(cell) && icon(cell)->mark() == SpriteStuff::Mark::Chosen; }

void GoodsCells::clearChosen() {
  for (auto& [number, cell] : cells_) setChosen(number, false);
}

// Input

bool GoodsCells::mayMove(int cell) const {
  // Without a mayMove callback, all added cells of a real container may move their goods.
  return icon(cell) && setup_.container != DropCode::none && (!setup_.mayMove || setup_.mayMove(cell));
}

void GoodsCells::bindFinger(int cell, Widget* node) {
  onFingerDown(node, [this, cell, node] {
    GoodsHand::Grip grip{.node = node, .alwaysTaps = setup_.alwaysTaps, .onTap = [this, cell] { onTap(cell); }};
    // A cell that may not move its goods still gets its grip, without a place, so that taps go on
    // working.
    if (mayMove(cell)) grip.place = {setup_.container, cell};
    if (setup_.dragsAtOnce) grip.dragsFrom = 0;
    return grip;
  });
}

void GoodsCells::onTap(int cell) {
  // When another cell covers this one and holds goods, the tap counts for that cell, since its
  // goods are what the player sees.
  if (const auto cover = covers_.find(cell); cover != covers_.end() && icon(cover->second)->getGoods())
    cell = cover->second;
  // The callback replaces both the tip and the choice below.
  if (setup_.onTap) return setup_.onTap(cell);
  if (!setup_.tips) return;
  showTip(cell);
  // Cleared first, so that at most the tapped cell is left chosen.
  clearChosen();
  setChosen(cell, true);
}

void GoodsCells::bindMouse(int cell, Widget* node) {
  bindClick(node, [this, cell] { onClick(cell); });
  // use calls onUse without asking whether there is one, so it is bound only where it exists.
  if (setup_.onUse) UITools::addMouseRightListener(node, [this, cell](Widget*, int, int) { use(cell); });
  if (!setup_.tips) return;
  node->listen(engine::MouseHandlers{.move = [this, cell, node](engine::MouseEvent* event) {
    // The mark on the event is shared by all who listen: once one has taken the move, the others
    // treat the mouse as being elsewhere.
    const bool isOver = !event->mark && event->button < 0 && node->isMouseMove(event->location());
    if (!isOver || !icon(cell) || !icon(cell)->isVisible()) {
      // Each cell hears of moves outside it too, so only the one that owns the tip may close it.
      if (hovered_ == node) endHover(cell);
      return;
    }
    event->mark = 1;
    hovered_ = node;
    showTip(cell);
  }});
}

void GoodsCells::onClick(int cell) {
  UITools::playClick(setup_.clickSound);
  const GCORE::GGoods* there = icon(cell) ? icon(cell)->getGoods() : nullptr;
  // Counted before anything else, as a first click may already take the goods into the hand.
  const auto click = GoodsHand::countClick(node(cell), cell, there, doubleClickTime);
  if (click == GoodsHand::Click::Nothing) return;
  // Without onUse, a double click goes on like a single one.
  if (click == GoodsHand::Click::Double && setup_.onUse) return use(cell);
  if (mayMove(cell)) return handClick({setup_.container, cell});
  if (setup_.onTap) setup_.onTap(cell);
}

void GoodsCells::use(int cell) {
  // The first half of a double click may have picked these goods up; they return to their cell
  // before they are used.
  if (GoodsHand* hand = GoodsHand::running()) hand->putBack();
  setup_.onUse(cell);
  UIRoot::getInstance()->closeTipDialog();
}

// Tips

void GoodsCells::endHover(int cell) {
  // Only the cell under the mouse has a tip to close. Without this check, a change in another cell
  // would close it too.
  if (!hovered_ || hovered_ != node(cell)) return;
  hovered_ = nullptr;
  UIRoot::getInstance()->closeTipDialog();
}

void GoodsCells::showTip(int cell) {
  if (!icon(cell)) return;
  // The tip may be asked for under another container than the one that drags and drops use.
  const int container = setup_.tipContainer.value_or(setup_.container);
  GCORE::GGoods* goods = icon(cell)->getGoods();
  engine::Node* tip = look_.goodsByDrag ? GMODEL::models()->getAttrModelMobile()->showGoodsAttr(container, cell, goods)
                                        : GMODEL::models()->getAttrModel()->showGoodsAttr(container, cell, goods);
  // The belt's own rule goes by the container of the tip, not by that of the cells.
  if (tip) container == GCORE::CarryBelt ? placeTipAbove(tip, node(cell)) : placeTipBeside(tip, node(cell));
}

}  // namespace GGAME
