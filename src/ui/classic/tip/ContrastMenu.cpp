/*
 * Builds the tip about goods over several frames: the goods' own card at once, then what is worn
 * in the same place beside it. setGoods() draws the first card and either finishes or queues the
 * others in pending_, which update() draws one a frame through drawNext(). While step_ is 0 or
 * more the tip is in use though still hidden; finish() sets it to -1, then measures, places and
 * shows it. setVisible(false) ends both states and forgets the place and the queue, so a new place
 * is stored only after that call.
 */
#include "ui/classic/tip/ContrastMenu.h"

#include "model/settings/GControllerSettingMenu.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "ui/classic/tip/AttrMenu.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "widget/GSpriteTool.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {
namespace {

// Counted by step_ from 0, so finish() comes in the sixth drawNext(). With two cards queued, calls
// one and two draw them and the other four only wait. It must not be less than the length of the
// queue.
constexpr int framesToCompare = 6;

const GGoods* goodsAt(DropCode place) { return GoodsPanel::goodsAt(place.container, place.cell); }

/// The lowest position that they fit, or -1 when they aren't to be compared.
int positionToCompare(DropCode place) {
  if (!isOn(EventSMType::equip_compare) || (place.container != CarryBag && place.container != CarryStore)) return -1;
  for (int position = 0; position < GBodyCarry::MaxSize; ++position)
    if (body::fits(goodsAt(place), position)) return position;
  return -1;
}

}  // namespace

ContrastMenu::~ContrastMenu() {
  // Another menu may have registered itself meanwhile; only the own entry is cleared.
  if (running_ == this) running_ = nullptr;
}

bool ContrastMenu::init() {
  if (!Layout::init()) return false;
  running_ = this;
  setName("tip");
  for (int index = 0; AttrMenu * &card : cards_) {
    const auto made = engine::create<AttrMenu>();
    made->setPositionX(float(AttrMenu::width * index));
    addChild(made, ++index);
    card = made;
  }
  // The base class's version, as the override would also tell the panels of a change.
  Layout::setVisible(false);
  setTouchEnabled(true);
  listen(MouseHandlers{.move = [this](MouseEvent* event) { onMouseMove(event->location()); }});
  return true;
}

// Choosing the cards

void ContrastMenu::setGoods(int container, int cell, bool withPrice) {
  const DropCode place{container, cell};
  // Asking again for the same place must not restart a comparison that is under way.
  if (place == shown_) return;
  setVisible(false);
  shown_ = first_ = place;
  if ((container == CarryBody || container == TipRemoteBody) && cell == body::head) return showHelmet(container);

  const GGoods* goods = goodsAt(place);
  if (!goods) return setVisible(false);
  const int position = positionToCompare(place);
  described_ = {container, first_.cell, goods};
  cards_[0]->showByGoods(goods, {.worn = container == CarryBody, .roomForHeader = position >= 0, .price = withPrice});
  position < 0 ? finish() : compareWith(position);
}

void ContrastMenu::setGoods(const GGoods* goods) {
  setVisible(false);
  cards_[0]->showByGoods(goods, {});
  // shown_ stays reset here, so update() has no place to check or renew.
  if (goods) finish();
}

// The hat stands in as first card when the head cell is empty. With both there, the hat is queued
// as second card; with neither, the tip is hidden.
void ContrastMenu::showHelmet(int container) {
  const DropCode hat{container, LocHat};
  if (!goodsAt(first_)) first_ = hat;
  const GGoods* goods = goodsAt(first_);
  if (!goods) return setVisible(false);
  described_ = {container, first_.cell, goods};
  cards_[0]->showByGoods(goods, {.worn = true});
  if (first_ == hat || !goodsAt(hat)) return finish();
  pending_ = {hat};
  step_ = 0;
}

void ContrastMenu::compareWith(int position) {
  // Positions 3 and 4 are one pair, 5 and 6 the other. For position 4, first becomes 3 and the
  // loop visits 3 and 4; for position 2 it visits only 2. So at most two cards are queued, which
  // the three in cards_ can hold.
  const bool isPair = position >= 3 && position <= 6;  // bracelets and rings, the right one first
  const int first = isPair && position % 2 == 0 ? position - 1 : position;
  for (int worn = first; worn <= first + isPair; ++worn)
    if (goodsAt({CarryBody, worn})) pending_.push_back({CarryBody, worn});
  step_ = 0;
}

// Drawing them

void ContrastMenu::update(float) {
  if (shown_.container < 0) return;
  // Checked before the cards are renewed, so that the first one never takes on other goods that
  // have come into its cell.
  if (isOutdated()) return setVisible(false);
  cards_[0]->renew(goodsAt(first_));
  for (size_t other = 0; other < pending_.size(); ++other) cards_[other + 1]->renew(goodsAt(pending_[other]));
  if (step_ >= 0) drawNext();
}

bool ContrastMenu::isOutdated() const {
  const GoodsPanel* panel = GoodsPanel::of(shown_.container);
  return !described_.isStill(goodsAt(first_)) || (panel && !panel->isShown());
}

void ContrastMenu::drawNext() {
  if (step_ < std::ssize(pending_)) {
    const DropCode worn = pending_[step_];
    // A hat beside its helmet comes from the same container and gets no header; worn goods beside
    // those from a bag do.
    const bool compared = worn.container != shown_.container;
    cards_[step_ + 1]->showByGoods(goodsAt(worn),
                                   {.worn = true, .roomForHeader = compared, .headerOf = compared ? worn.cell : -1});
  }
  if (++step_ == framesToCompare) finish();
}

void ContrastMenu::finish() {
  step_ = -1;
  adjustMenu();
  GASSIST::AttrMenuMgr::getInstance()->adjustMenuPos(shown_.container, shown_.cell);
  setVisible(true);
}

void ContrastMenu::adjustMenu() {
  Size size;
  for (const AttrMenu* card : cards_) {
    if (!card->isVisible()) continue;
    // Cards go from left to right, so the last visible one sets the width: two visible cards give
    // twice AttrMenu::width.
    size = {card->position().x + AttrMenu::width, std::max(size.height, card->getContentSize().height)};
  }
  setContentSize(size);
  for (AttrMenu* card : cards_) card->setPositionY(size.height);
}

void ContrastMenu::setVisible(bool visible) {
  // A tip still being compared counts as in use, so the panels hear of its end too. Hiding an idle
  // one tells them nothing.
  const bool wasInUse = isVisible() || step_ >= 0;
  Layout::setVisible(visible);
  if (!visible) {
    for (AttrMenu* card : cards_)
      if (card) card->clearDisplay();
    shown_ = {};
    pending_.clear();
    step_ = -1;
  }
  if (!visible && !wasInUse) return;
  for (GoodsPanel* panel : GoodsPanel::all()) panel->onAttrMenuChanged(visible);
}

// Input

bool ContrastMenu::onTouchBegan(Touch* touch, Event*) {
  if (!GASSIST::GSpriteTool::isVisible(this, 10) && step_ < 0) return false;
  if (isSecondTap(touch->location)) return false;  // their panel closes it when the finger lifts, or drags
  // Asked before the tip is hidden, while it is still drawn.
  const bool isOnTip = GASSIST::GSpriteTool::isDrawnAt(this, touch->location);
  setVisible(false);
  return isOnTip;
}

bool ContrastMenu::isSecondTap(Vec2 point) const {
  GoodsPanel* panel = GoodsPanel::of(shown_.container);
  // Outdated goods are ruled out before notifyUse(), so a second tap can't use something other
  // than what the card described.
  return panel && !isOutdated() && panel->notifyUse(point, shown_.container, shown_.cell);
}

void ContrastMenu::onMouseMove(Vec2 point) {
  const GoodsPanel* panel = GoodsPanel::of(shown_.container);
  if (panel && panel->cellAt(point) != shown_.cell) setVisible(false);
}

}  // namespace GGAME
