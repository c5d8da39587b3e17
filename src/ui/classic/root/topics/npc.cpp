#include "base/Pending.h"
#include "ui/classic/root/GLayer_GameUI.h"

namespace GGAME {

NPCDialog* ClassicRoot::getNPCDialog() {
  PENDING();
  return nullptr;
}

void ClassicRoot::openNpcPage(NpcSlot /*slot*/, Text /*title*/, unsigned short /*npc*/, Text /*content*/) { PENDING(); }

void ClassicRoot::closeNpcPage(NpcSlot /*slot*/) { PENDING(); }

void ClassicRoot::askNpcInput(int /*npc*/, Text /*title*/, Text /*command*/, Text /*prompt*/) { PENDING(); }

void ClassicRoot::openShop(uint16_t /*npc*/, const std::vector<ShopItem>& /*kinds*/) { PENDING(); }

void ClassicRoot::openShopPage(uint16_t /*npc*/, uint16_t /*tableId*/, int /*total*/, int /*page*/,
                               const std::vector<ShopGoodsItem>& /*rows*/) {
  PENDING();
}

void ClassicRoot::openSell(uint16_t /*npc*/, const std::vector<uint16_t>& /*tableIds*/) { PENDING(); }

void ClassicRoot::openRepair(bool /*special*/, uint16_t /*npc*/, const std::vector<uint16_t>& /*tableIds*/) {
  PENDING();
}

void ClassicRoot::onGoodsPrice(uint32_t /*price*/) { PENDING(); }

void ClassicRoot::onGoodsBought(uint16_t /*goodsId*/) { PENDING(); }

DepositoryBase* GLayer_GameUI::getDepository() {
  PENDING();
  return nullptr;
}

}  // namespace GGAME
