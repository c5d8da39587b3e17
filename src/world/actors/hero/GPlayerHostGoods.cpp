// What the local player owns, and how it picks up what lies at its feet.
#include "base/GTime.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/Money.h"
#include "data/StringConfigMgr.h"
#include "engine/engine.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/goods/BagModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/ClassicListener.h"
#include "world/actors/fixed/GMapGoods.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/skills/GCombatAssist.h"

namespace GCORE {

using GMODEL::models;

namespace {

constexpr float pickUpInterval = 1;  // seconds
constexpr int withinFrame = 10;      // ms: the end of a step and that of the way to the goods ask one after the other

// An empty cell and goods without a config both weigh 0, so the sums below can run over whole
// containers.
int weightOf(const GGoods* goods) { return goods && goods->config ? goods->config->weight : 0; }

int weightOf(const GCarry& carry, int size) {
  int sum = 0;
  for (int cell = 0; cell < size; ++cell) sum += weightOf(carry.getGoods(cell));
  return sum;
}

/// In whole, however far apart the two are.
std::string gainText(int64_t before, int64_t after, std::string (*told)(int64_t)) {
  // Subtracting as unsigned avoids signed overflow, which would be undefined. Going from 200 to
  // 1500 tells of 1300.
  return GSET::text(TextKey::gain) + " " + told(int64_t(uint64_t(after) - uint64_t(before)));
}

}  // namespace

// Containers

GCarry* GPlayerHost::getCarry(int container) {
  // The container number is the index, so the order is fixed. The nullptr holds place 6, which has
  // no carry, and keeps stall, trade and function at 7, 8 and 9.
  GCarry* const byType[] = {&bag, &body, &belt, &store, &reserve, &sellPlat, nullptr, &stall, &trade, &function};
  // std::ssize is signed, so a negative number compares correctly: -1 and 10 both give nullptr,
  // which callers have to check.
  return container >= 0 && container < std::ssize(byType) ? byType[container] : nullptr;
}

bool GPlayerHost::hasGoods(int container, int cell) {
  const GCarry* carry = getCarry(container);
  return carry && carry->hasGoods(cell);
}

int GPlayerHost::getBagWeight() {
  // Bag, belt and reserve count as carried; what is worn is weighed apart, and store and stall are
  // left out.
  return weightOf(bag, GBagCarry::MaxSize) + weightOf(belt, GBeltCarry::MaxSize) +
         weightOf(reserve, GReserveCarry::MaxSize);
}

// The weapon lies in a body cell but is weighed by getWist, so it is taken out here: 60 in all
// with a weapon of 25 leaves 35.
int GPlayerHost::getBodyWearWeight() { return weightOf(body, GBodyCarry::MaxSize) - getWist(); }
int GPlayerHost::getWist() { return weightOf(body.getGoods(LocWeapon)); }
void GPlayerHost::sortBag() { GGAME::ClassicListener::getInstance()->sortBag(); }

// Money

void GPlayerHost::setGold(int64_t amount) {
  gold = amount;
  models()->getBagModel()->onGoldChanged(gold);
}

void GPlayerHost::setGem(int64_t amount) {
  gem = amount;
  models()->getBagModel()->onGemChanged(gem);
  models()->getPropertyModel()->onAttrChanged();
}

void GPlayerHost::onGoldChangeNotify(int64_t amount) {
  // The old amount is needed for the gain, so this comes before setGold. An equal or smaller
  // amount is taken over without a tip or sound.
  if (amount > gold) {
    models()->getPanelModel()->addTopLeftTips(0, gainText(gold, amount, GSET::inCoins));
    GRES::GTzFloorVoiceMgr::getInstance()->playEffectGold();
  }
  setGold(amount);
}

void GPlayerHost::onGemChangeNotify(int64_t amount) {
  if (amount > gem) models()->getPanelModel()->addRightTips(0, gainText(gem, amount, GSET::inGems));
  setGem(amount);
}

// Picking up

void GPlayerHost::updatePickGoods(float dt) {
  // Returning before the time is added means that being dead or on auto pick-up doesn't bring the
  // next attempt nearer.
  if (dead || models()->getPanelModel()->autoPick) return;
  if ((sincePickUp_ += dt) < pickUpInterval) return;
  // Starts again from 0 even if the conditions below fail, so a missed attempt is followed by
  // another full interval.
  sincePickUp_ = 0;
  if (!moveFlag && !requestPending && bag.getFullSize() < GBagCarry::MaxSize) pickupCurrent(position_, false);
}

// With force the player has asked for it, and the settings, the filter and an earlier refusal are
// all passed over.
void GPlayerHost::pickupCurrent(GCell cell, bool force) {
  if (!force && !GGAME::isOn(EventSMType::auto_pick)) return;
  const int64_t now = GBASE::GTime::getCurrentTick();
  const bool takesAll = force || !GGAME::isOn(EventSMType::pick_filter);
  std::vector<unsigned short> ids;
  GBattleNodeMgr::getInstance()->enumMapGoods(cell.x, cell.y, [&](const GMapGoods* goods) {
    const auto* options = GGAME::GControllerSettingMenu::getInstance();
    if (!force && now < goods->refusedUntil) return;
    if (takesAll || goods->isGold() || options->getGoodAutopickByName(goods->getName())) ids.push_back(goods->getID());
  });
  if (ids.empty()) return;
  if (force) GASSIST::GCombatAssist::getInstance()->onAskedFor(ids);
  // Set before the early return below: a wish that comes right after an automatic request for the
  // same goods isn't sent again, but still marks that request as a wish.
  pickUp_.isWish |= force;
  // Asked at tick 5000, the same ids are dropped at 5004 and sent again from 5010 on. Other ids go
  // out at once.
  if (ids == pickUp_.ids && now < askedAgainFrom_) return;
  pickUp_.ids = ids;
  askedAgainFrom_ = now + withinFrame;
  GNET::GNetBehaviorMgr::getInstance()->requestPickupGoods(cell.x, cell.y, ids);
}

/// The answer names no goods. If it doesn't fit what was asked for last, it may be about a wish.
GPlayerHost::PickUp GPlayerHost::takePickUp(size_t count) {
  // With three goods asked for and an answer about two, pickUp_ stays as it is, still waiting for
  // its own answer.
  if (count != pickUp_.ids.size()) return {.isWish = true};
  return std::exchange(pickUp_, {});
}

void GPlayerHost::compareTouchHostCell(bool force) {
  // A tap during a step or an open request is dropped and not kept for later.
  if (!isHeldInPlace() && !moveFlag && !requestPending) pickupCurrent(position_, force);
}

void GPlayerHost::compareTouchHostCell(int x, int y) {
  if (position_ == GCell{x, y}) compareTouchHostCell(true);
}

}  // namespace GCORE
