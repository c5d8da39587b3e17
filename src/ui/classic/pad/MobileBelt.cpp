/*
 * Keeps one icon for each belt cell in step with CarryBelt. updateDisplay() goes over all slots
 * when the carry changes, a slot is used or its pause ends, and hides an icon that was just used
 * or is in the hand. init() must run first, as icons_ holds null until then.
 */
#include "ui/classic/pad/MobileBelt.h"

#include <algorithm>

#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/common/goods/SpriteStuff.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"
#include "world/goods/GCarry.h"

using namespace engine;
using GCORE::CarryBelt;

namespace GGAME {
namespace {

constexpr float gap = 1, emptyAfterUse = 0.5f;
constexpr float iconScale = 0.85f;  // of the panels' scale, as in their cells

}  // namespace

bool MobileBelt::init() {
  if (!Layout::init()) return false;
  setName("belt");
  float x = 0;
  for (size_t slot = 0; slot < icons_.size(); ++slot) {
    Node* cell = kit::picture(this, corner::file("belt_bg"), {{x, 0}});
    cell->setName("cell" + std::to_string(slot));
    icons_[slot] = SpriteStuff::createIn(cell, iconScale * Screen::classicScale / Screen::touchScale);
    setContentSize({x + cell->getContentSize().width, cell->getContentSize().height});
    // Cells 50 wide would start at 0, 51, 102 and so on; the size set last is then 305, with no
    // gap at the end.
    x = getContentSize().width + gap;
  }
  serve(this, {.container = CarryBelt});
  addCellInput();
  updateDisplay();
  return true;
}

// What it shows

void MobileBelt::update(float dt) {
  for (SpriteStuff* icon : icons_) icon->update(dt);
  // sinceUse_ grows just while a slot is marked as used, as the test before it cuts the sum short.
  if (usedSlot_ == noSlot || (sinceUse_ += dt) < emptyAfterUse) return;
  usedSlot_ = noSlot;
  updateDisplay();
}

void MobileBelt::updateDisplay() {
  for (int slot = 0; slot < slotCount; ++slot) {
    icons_[size_t(slot)]->setGoods(CarryBelt, slot);
    icons_[size_t(slot)]->setVisible(slot != usedSlot_ && !isInHand(slot));
  }
}

void MobileBelt::onCarryChanged(int container) {
  if (container == CarryBelt) updateDisplay();
}

void MobileBelt::useGood(int slot) {
  // A refused use changes nothing. A second use within the pause moves the mark, so the first slot
  // shows its goods again.
  if (!GMODEL::models()->getPanelModel()->useGoods(slot)) return;
  usedSlot_ = slot;
  sinceUse_ = 0;
  updateDisplay();
}

// Where its slots are

Node* MobileBelt::iconOf(int slot) const { return size_t(slot) < icons_.size() ? icons_[size_t(slot)] : nullptr; }

int MobileBelt::cellAt(Vec2 world) const {
  const auto hit = std::ranges::find_if(
      icons_, [world](Node* icon) { return GASSIST::GSpriteTool::worldPosInNode(icon->parent(), world); });
  return hit == icons_.end() ? noSlot : int(hit - icons_.begin());
}

GoodsPanel::TipPlace MobileBelt::getTipPlace(int slot, float /*width*/) const {
  const Node* icon = iconOf(slot);
  return {{0, 0}, icon ? icon->parent()->toWorld({0, getContentSize().height}) : Vec2{}};
}

int MobileBelt::updateTouchEndLayout(Vec2 world) const {
  const auto [width, height] = getContentSize();
  const Vec2 own = toLocal(world);
  if (!Rect{0, 0, width, height}.contains(own)) return noSlot;
  // Each gap is split in the middle: with a width of 305, x 50.4 gives slot 0 and 50.6 slot 1. The
  // right edge, 305, still gives slot 5.
  return int((own.x + gap / 2) / (width + gap) * slotCount);
}

}  // namespace GGAME
