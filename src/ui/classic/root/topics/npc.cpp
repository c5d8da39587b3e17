/*
 * Leads what concerns NPCs to a single dialog: talk pages, shops, selling, repairs and requests
 * for input. Whatever opens a page there goes through told, which empties the hand first, while
 * prices, purchases and input requests reach the dialog directly. Closing and walking away act on
 * a dialog that exists already.
 */
#include "ui/classic/npc/NPCDialog.h"
#include "ui/classic/npc/NPCShop.h"
#include "ui/classic/npc/RepairTable.h"
#include "ui/classic/root/GLayer_GameUI.h"

namespace GGAME {
namespace {

/// For what the server opens there.
NPCDialog* told(ClassicRoot* root) {
  // Emptied before the page changes, so that no goods are still in hand when the new one opens.
  root->emptyHand();
  return root->getNPCDialog();
}

}  // namespace

NPCDialog* ClassicRoot::getNPCDialog() { return host_->get<NPCDialog>(Panel::Npc); }

DepositoryBase* GLayer_GameUI::getDepository() { return getNPCDialog()->depository; }

/// There is only one place for NPCs to talk.
void ClassicRoot::openNpcPage(NpcSlot /*slot*/, Text title, unsigned short npc, Text content) {
  // The slot is ignored, so pages meant for different slots land in the same dialog.
  told(this)->showPage(title, npc, content);
}

void ClassicRoot::closeNpcPage(NpcSlot /*slot*/) {
  // Without the check a dialog would be asked for just to be closed.
  if (existing(Panel::Npc)) getNPCDialog()->close();
}

void ClassicRoot::askNpcInput(int npc, Text title, Text command, Text prompt) {
  getNPCDialog()->onOpenInputNotify(npc, title, command, prompt);
}

void ClassicRoot::openShop(uint16_t npc, const std::vector<ShopItem>& kinds) { told(this)->openShop(npc, kinds); }

void ClassicRoot::openShopPage(uint16_t npc, uint16_t tableId, int total, int page,
                               const std::vector<ShopGoodsItem>& rows) {
  told(this)->openShop(npc, tableId, total, page, rows);
}

void ClassicRoot::openSell(uint16_t npc, const std::vector<uint16_t>& tableIds) { told(this)->openSell(npc, tableIds); }

void ClassicRoot::openRepair(bool special, uint16_t npc, const std::vector<uint16_t>& tableIds) {
  told(this)->openRepair(special, npc, tableIds);
}

void ClassicRoot::onGoodsPrice(uint32_t price) { getNPCDialog()->repairTable->setGoodsPrice(price); }

void ClassicRoot::onGoodsBought(uint16_t goodsId) { getNPCDialog()->shop->notifyBuySuccess(goodsId); }

void ClassicRoot::leaveFarNpc(int x, int y) {
  // The hero moves often, so the dialog hears of it only if it is there.
  if (existing(Panel::Npc)) getNPCDialog()->onHostMoveEnd({x, y});
}

}  // namespace GGAME
