/*
 * Passes changes in the local player's containers on to whoever shows them. GCarry changes the
 * cell first and then calls onSet() or onDelete(), which here inform the classic listener, the
 * model behind the panel concerned, or both. Old goods are still alive during these calls, and the
 * cell already has its new content.
 */
#include "world/goods/Carries.h"

#include "data/GGoodsConfigMgr.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/hud/PanelModel.h"
#include "model/npc/FuncPlatModel.h"
#include "model/trade/StallModel.h"
#include "model/trade/TradeModel.h"
#include "scene/ClassicListener.h"
#include "world/actors/hero/GPlayerHost.h"

using GMODEL::models;

namespace GCORE {

namespace {

auto* classic() { return GGAME::ClassicListener::getInstance(); }

// Shared by bag and belt, whose content counts towards the weight shown.
void onLoadChanged() {
  models()->getPanelModel()->updateWeight();
  models()->getPropertyModel()->onAttrChanged();
}

}  // namespace

void GBagCarry::setGoodsWithTip(int index, std::unique_ptr<GGoods>&& goods) {
  setGoods(index, std::move(goods));
  // Asked for again because the argument has been moved from. Null here means that the cell
  // doesn't exist or its goods have type 0, and then nothing is announced.
  GGoods* gained = getGoods(index);
  if (!gained) return;
  classic()->onGoodsGained(*gained);
  models()->getPanelModel()->addGoodsTips(gained);
}

void GBagCarry::onSet(int index, GGoods*) {
  classic()->onCarryChanged(CarryBag);
  models()->getBagModel()->setGoods(index);
  onLoadChanged();
}

void GBagCarry::onDelete(int index) {
  models()->getStallModel()->onDeleteByBagPos(index);
  classic()->onCarryChanged(CarryBag);
  models()->getBagModel()->deleteGoods(index);
  onLoadChanged();
}

bool GBodyCarry::hasRebornEquip() const {
  constexpr size_t resurrection = 51;
  for (int index = 0; index < MaxSize; ++index) {
    const GGoods* goods = getGoods(index);
    // The cast takes the word as a signed 16-bit number, so one with its top bit set counts as
    // negative and doesn't qualify.
    if (goods && short(goods->config->words[resurrection]) > 0) return true;
  }
  return false;
}

void GBodyCarry::wearBattleFashion(unsigned short configId) {
  // Going through setGoods() also runs onSet(), which redraws the hero's armor.
  setGoods(LocFashion, std::make_unique<GGoods>(configId, 1, ""));
}

void GBodyCarry::onSet(int index, GGoods*) {
  classic()->onCarryChanged(CarryBody);
  models()->getPropertyModel()->setGoods(index);
  auto* host = GPlayerHost::getInstance();
  // Armor and fashion share one look on the hero, so a change of either has to refresh it; the two
  // weapon places work the same way.
  if (index == LocArmor || index == LocFashion) host->updateArmor();
  if (index == LocHat) host->updateHair();
  if (index == LocWeapon || index == LocFashionWeapon) host->updateWeapeon();
}

void GBodyCarry::onDelete(int index) {
  classic()->onCarryChanged(CarryBody);
  models()->getPropertyModel()->deleteGoods(index);
  if (index == LocArmor) GPlayerHost::getInstance()->updateArmor();
  if (index == LocWeapon) GPlayerHost::getInstance()->updateWeapeon();
}

void GBeltCarry::setGoodsWithTip(int index, std::unique_ptr<GGoods>&& goods) {
  setGoods(index, std::move(goods));
  if (const GGoods* gained = getGoods(index)) models()->getPanelModel()->addGoodsTips(gained);
}

void GBeltCarry::onSet(int index, GGoods* goods) {
  classic()->onCarryChanged(CarryBelt);
  models()->getPanelModel()->setGoods(index, goods);
  onLoadChanged();
}

void GBeltCarry::onDelete(int index) {
  classic()->onCarryChanged(CarryBelt);
  models()->getPanelModel()->deleteGoods(index);
  onLoadChanged();
}

void GStoreCarry::onSet(int index, GGoods* goods) {
  classic()->onCarryChanged(CarryStore);
  models()->getStoreModel()->onGoodsAdd(index, goods);
}

void GStoreCarry::onDelete(int index) {
  classic()->onCarryChanged(CarryStore);
  models()->getStoreModel()->onGoodsDelete(index);
}

void SellPlat::setGoods(int, std::unique_ptr<GGoods>&& goods) {
  // The old thing is held until the listener has returned, as in GCarry::setGoods(), which this
  // override replaces entirely.
  const auto before = replace(goods_, std::move(goods));
  classic()->onCarryChanged(CarrySell);
}

// The model gets the goods as StallGoods, or null if they are of another type.
void StallCarry::onSet(int index, GGoods*) { models()->getStallModel()->addGoods(index, getStallGoods(index)); }

void StallCarry::onDelete(int index) { models()->getStallModel()->deleteGoods(index); }

void TradeCarry::onSet(int index, GGoods* goods) { models()->getTradeModel()->addHostGoods(uint8_t(index), goods); }

// The trade model has one call for both cases, in which null stands for an emptied cell.
void TradeCarry::onDelete(int index) { onSet(index, nullptr); }

void FunctionCarry::onSet(int index, GGoods* goods) {
  classic()->onCarryChanged(CarryFunction);
  models()->getFuncPlatModel()->onGoodsAdd(index, goods);
}

/// The NPC hears of each change, and of nothing else.
void FunctionCarry::deleteGoods(int index) {
  // The search begins at index itself, so it answers index just when that cell is empty. The base
  // class would call onDelete() for an empty cell too, which this avoids. An index past the end
  // gets through, but the base class ignores it.
  const bool isEmpty = findNextEmptyPos(index - 1) == index;
  if (!isEmpty) GCarry::deleteGoods(index);
}

void FunctionCarry::onDelete(int index) {
  classic()->onCarryChanged(CarryFunction);
  models()->getFuncPlatModel()->onGoodsDelete(index);
}

}  // namespace GCORE
