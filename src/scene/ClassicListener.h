// What the network and the world tell the classic panels where no model comes between them.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/Running.h"

struct ShopGoodsItem;
struct ShopItem;

namespace GCORE {
class GGoods;
class GMap;
class GRole;
}  // namespace GCORE

namespace GGAME {

/// The classic root that runs listens, and before it the classic role scene. In other families the calls do nothing.
/// What is handed over is the caller's: a panel copies what it keeps.
class ClassicListener : public Running<ClassicListener> {
 public:
  using Text = const std::string&;
  enum class TipColor { Red, LightGreen };

  virtual ~ClassicListener() = default;

  // The session
  virtual void onPing(int /*milliseconds*/) {}
  virtual void onPosition(int /*x*/, int /*y*/) {}
  virtual void onLookEquip(uint16_t /*playerId*/, Text /*name*/, Text /*title*/, Text /*equipment*/) {}
  virtual void onGMMode(int /*mode*/) {}

  // The player
  virtual void onHP(int /*current*/, int /*most*/) {}
  virtual void onMP(int /*current*/, int /*most*/) {}
  virtual void onLevel(int /*level*/) {}
  virtual void onExp(int64_t /*current*/, int64_t /*most*/) {}
  virtual void onAttributesChanged() {}
  virtual void onAtkMode(int /*mode*/) {}
  virtual void onPetChanged() {}
  virtual void onAutoFightChanged(bool /*on*/) {}
  virtual void onSkillsChanged() {}  // one was learned or lost
  virtual void onSkillInfo(uint16_t /*skill*/) {}
  virtual void onEnterMap(GCORE::GMap* /*map*/) {}
  virtual void onMoveEnd() {}  // of a step or a transfer

  // The player's goods
  virtual void onCarryChanged(int /*container*/) {}
  virtual void onGoodsGained(GCORE::GGoods& /*goods*/) {}
  virtual void sortBag() {}

  // Other players, monsters and NPCs
  virtual void onTarget(GCORE::GRole* /*target*/) {}  // null: none
  virtual void onActorHP(const GCORE::GRole& /*actor*/) {}

  // What NPCs sell, buy and repair
  virtual void openShop(uint16_t /*npc*/, const std::vector<ShopItem>& /*kinds*/) {}
  virtual void openShopPage(uint16_t /*npc*/, uint16_t /*tableId*/, int /*total*/, int /*page*/,
                            const std::vector<ShopGoodsItem>& /*rows*/) {}
  virtual void openSell(uint16_t /*npc*/, const std::vector<uint16_t>& /*tableIds*/) {}
  virtual void openRepair(bool /*special*/, uint16_t /*npc*/, const std::vector<uint16_t>& /*tableIds*/) {}
  virtual void onGoodsPrice(uint32_t /*price*/) {}  // of what was laid down to be sold or repaired
  virtual void onGoodsBought(uint16_t /*goodsId*/) {}

  virtual void addTip(TipColor /*color*/, Text /*text*/) {}
  virtual void privateChat(Text /*name*/) {}
};

}  // namespace GGAME
