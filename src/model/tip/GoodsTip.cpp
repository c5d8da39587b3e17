/*
 * Finds goods by container code and place, chooses the pages that describe them, and keeps an open
 * tip up to date. Lookups go through findTipGoods, which drops goods without config because the
 * pages read it untested. writeGoodsTip makes one view for each page that pagesOf names.
 * followGoods looks at the same place again and closes the tip or has it written anew.
 */
#include "model/tip/GoodsTip.h"

#include "model/ModelManager.h"
#include "model/character/RemotePropertyModel.h"
#include "model/goods/StoreModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/trade/StallRemoteModel.h"
#include "model/trade/TradeModel.h"
#include "widget/TipBuilder.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/SeenGoods.h"

using namespace GCORE;

namespace GMODEL {
namespace {

using Pages = std::vector<GoodsPage>;

constexpr int bodySlots = 38, helmetSlot = 2;

const GGoods* goodsIn(int container, int pos, const GGoods* given) {
  auto* host = GPlayerHost::getInstance();
  switch (container) {
    case CarryStore:
      return host->store.getGoods(models()->getStoreModel()->getRealPos(pos));
    case TipTradePartner:
      return models()->getTradeModel()->getRemoteGoods(pos);
    case TipRemoteStall:
      return models()->getStallRemoteModel()->getRemoteGoods(pos);
    case TipRemoteBody:
    case TipRemoteOutfit:
      return models()->getRemotePropertyModel()->getGoods(pos);
    case TipOwnBody:
      return host->body.getGoods(pos);
    case TipNpcGoods:
    case TipSkillSlot:
      return given;
    default:
      return goodsAt(container, pos);
  }
}

/// The goods, and what the player wears where they would go. None for what can't be worn.
Pages comparison(const GGoods& goods) {
  if (goods.type != GoodsEquipment) return {};
  // Looks for the first slot that takes the goods; reaching bodySlots means that none does, and
  // there is nothing to compare.
  int slot = 0;
  while (slot < bodySlots && !goods.hasEquipLoc(EquipLoc(slot))) ++slot;
  if (slot == bodySlots) return {};

  Pages pages{{&goods, false, GoodsPage::Compared}};
  // An empty slot adds no page. The slot is passed on only for paired places, where the heading
  // must tell left from right.
  const auto addWorn = [&](int at, bool onOneSide) {
    if (const GGoods* worn = findTipGoods(CarryBody, at, nullptr))
      pages.push_back({worn, true, GoodsPage::Counterpart, onOneSide ? at : -1});
  };
  // The pairs are 3 with 4 and 5 with 6. Goods that fit slot 4 first are still set against both
  // sides, so a full pair gives three pages.
  for (const int right : {3, 5}) {  // the left one follows it
    if (slot != right && slot != right + 1) continue;
    addWorn(right, true);
    addWorn(right + 1, true);
    return pages;
  }
  addWorn(slot, false);
  return pages;
}

/// Helmet and hat share one place in the window.
Pages headwear(int container) {
  Pages pages;
  for (const int slot : {helmetSlot, int(LocHat)}) {
    if (const GGoods* worn = findTipGoods(container, slot, nullptr)) pages.push_back({worn, true});
  }
  return pages;
}

Pages pagesOf(int container, int pos, const GGoods& goods) {
  if ((container == CarryBag || container == CarryStore) && GGAME::isOn(EventSMType::equip_compare)) {
    // Goods that can't be worn give no pages here and fall through to the plain page below.
    if (Pages pages = comparison(goods); !pages.empty()) return pages;
  }
  if ((container == CarryBody || container == TipRemoteBody) && (pos == helmetSlot || pos == LocHat)) {
    return headwear(container);
  }
  return {{&goods, container == CarryBody}};
}

}  // namespace

const GGoods* findTipGoods(int container, int pos, const GGoods* given) {
  const GGoods* goods = goodsIn(container, pos, given);
  return goods && goods->config ? goods : nullptr;
}

void writeGoodsTip(GGAME::TipBuilder& tip, const TipSizes& sizes, int container, int pos, const GGoods& goods) {
  tip.startDialog();
  for (const GoodsPage& page : pagesOf(container, pos, goods)) page.writeTo(*tip.createDialogView(sizes.width), sizes);
  tip.updateDialog();
}

void followGoods(const TipSizes& sizes, int container, int pos, SeenGoods& described) {
  if (container < 0 || container == TipNpcGoods || container == TipSkillSlot) return;  // they can't be found again
  auto* root = GGAME::UIRoot::getInstance();
  const GGoods* goods = findTipGoods(container, pos, nullptr);
  // This must come before the count is read, since goods is null when the place is empty.
  if (!described.isStill(goods)) return root->closeTipDialog();
  if (goods->count == described.asSeen()->count) return;
  // Remembers the new count before writing; otherwise the next frame would find the old one and
  // write the pages again.
  described = {container, pos, goods};
  writeGoodsTip(*root->createTipDialog(), sizes, container, pos, *goods);
}

}  // namespace GMODEL
