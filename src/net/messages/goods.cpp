// Goods and money.
#include "base/GTime.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/messages/Common.h"
#include "net/messages/ReadGoods.h"
#include "res/GTzFloorVoiceMgr.h"
#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/goods/GoodsMgr.h"
#include "world/goods/GoodsUnderWay.h"
#include "world/goods/SeenGoods.h"
#include "world/skills/GCombatAssist.h"

namespace GNET {

namespace {

using GCORE::CarryBag;
using GCORE::CarryBelt;
using GCORE::GGoods;
using GCORE::goodsAt;

// Messages carry this pair as it stands and read() fills it whole, so its two fields are part of
// their layout.
struct Place {
  u8 container, cell;
};

// The server's word on one of the goods asked for. It names no id; onResp_PickupGoods() pairs it
// with the request by its position.
struct PickupAnswer {
  u8 result, seconds;  // for which the goods are still somebody else's

  bool isBarred() const { return result == 27 && seconds; }
  // An empty text means that there is nothing to tell, and the caller then skips the answer. Code
  // 27 with 5 seconds gives "5 " and the tip, while 27 with 0 seconds isn't barred and gives
  // nothing, like any code not listed here.
  std::string complaint() const {
    if (isBarred()) return std::to_string(seconds) + " " + GSET::text(TextKey::err_pickup_tip);
    if (result == 29) return GSET::text(TextKey::err_bag_space);
    if (result == 31 || result == 42) return GSET::text(TextKey::err_bag_weight);
    return "";
  }
};

/// Else whoever stands on them would ask again each second.
void letLie(u16 id, int seconds) {
  // The goods may have left the map by now, so finding none is no error. Ticks are milliseconds:
  // 10 seconds add 10000.
  GCORE::GMapGoods* goods = GCORE::GMapGoodsMgr::getInstance()->findGoods(id);
  if (goods) goods->refusedUntil = GBASE::GTime::getCurrentTick() + seconds * 1000;
}

/// The depository's window counts its cells by the page.
u8 targetCell(int container, int cell) {
  // Other containers pass their cell through. Only targets are translated; the cell that goods
  // come from is taken as given.
  return u8(container == GCORE::CarryStore ? models()->getStoreModel()->getRealPos(cell) : cell);
}

// The register of cells with a request still unanswered. setOut() enters them and arrive() strikes
// them off; using goods and sorting the bag enter theirs directly.
auto* underWay() { return GCORE::GoodsUnderWay::getInstance(); }

/// False: these goods have set out before.
bool setOut(Place from, std::optional<Place> to = {}) {
  // Only the source can stop a request; a target that is already marked doesn't. After a move from
  // bag cell 3 to an empty cell 7 both are marked, so moving on from 7 is refused until the answer
  // has come.
  if (underWay()->has(from.container, from.cell)) return false;
  underWay()->add(from.container, from.cell);
  if (!to) return true;
  const GGoods* there = goodsAt(to->container, to->cell);
  // Goods that join a stack of their own kind leave the target unmarked. It must be looked up now,
  // before the server changes either cell.
  const bool join = there && there->isSameStacking(goodsAt(from.container, from.cell));
  if (!join) underWay()->add(to->container, to->cell);  // potions that get more may be drunk meanwhile
  return true;
}

// Whatever settles a cell has to come through here, be it a refusal, a deletion or new contents.
// While the mark stands, setOut() refuses to move or throw what lies there.
void arrive(Place place) { underWay()->remove(place.container, place.cell); }

/// The belt is refilled once the server has spoken.
void refillBelt(int container, int cell) {
  // Other containers are ignored, so handlers may call this without looking where the goods were.
  if (container == CarryBelt) GASSIST::GCombatAssist::getInstance()->startAutoCheck(cell);
}

/// Goods whose cell was emptied for an attempt come back.
void showAnew(int container) { GGAME::GGameMgr::getInstance()->updateCarryDisplay(container); }
auto* settings() { return GGAME::GControllerSettingMenu::getInstance(); }

void warn(const std::string& text) { passBy(TipColor::LightGreen, text); }

void useRepairOil() {
  constexpr int repairOil = 110;
  // A negative index means that the bag holds none, and then the player is told so instead.
  const int cell = settings()->getIndexGoodByIdBag(repairOil);
  if (cell < 0) return warn(GSET::text(TextKey::duration_warning_goods_43));
  // requestUseGoods() sends without asking mayUse(), so it has to be asked here.
  if (GASSIST::GoodsMgr::getInstance()->mayUse(CarryBag, cell))
    GNetBehaviorMgr::getInstance()->requestUseGoods(CarryBag, cell);
}

}  // namespace

// Picking up, using, moving, throwing away

void GNetBehaviorMgr::requestPickupGoods(unsigned short x, unsigned short y, const std::vector<unsigned short>& ids) {
  post(ExtRequestId::PickupGoods, x, y, ids);
}

void GNetWorkMgr::onResp_PickupGoods(GMsg* msg) {
  // A full or overloaded bag comes without a time of its own, so those goods rest for this long.
  constexpr int untilThereMayBeRoom = 10;  // seconds
  const auto answers = read<List<u8, PickupAnswer>>(msg);
  // The nth answer belongs to the nth id of the request that is taken back here.
  const auto asked = host()->takePickUp(answers.size());
  for (size_t i = 0; i < answers.size(); ++i) {
    const std::string text = answers[i].complaint();
    if (text.empty()) continue;
    const bool isBarred = answers[i].isBarred();
    // There may be fewer ids than answers. The surplus ones mark no goods, but their complaint can
    // still be shown.
    if (i < asked.ids.size()) letLie(asked.ids[i], isBarred ? answers[i].seconds : untilThereMayBeRoom);
    // Goods of somebody else have been put off above in any case; they are mentioned only if the
    // request was a wish and the assistant agrees. Lack of space or weight is told regardless.
    if (isBarred && !(asked.isWish && GASSIST::GCombatAssist::getInstance()->mayTellOfOthersGoods())) continue;
    classic()->addTip(TipColor::Red, text);
    addSystemLine(text);
  }
}

void GNetBehaviorMgr::requestUseGoods(int container, int cell) {
  // The goods are looked up before anything is sent, and an empty cell gives id 0. The request
  // goes out even then, but nothing is marked as under way.
  const GGoods* goods = goodsAt(container, cell);
  const u16 configId = goods ? goods->configId : 0;
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectUseGoods(container, cell);
  post(ExtRequestId::UseGoods, u8(container), u8(cell));
  if (goods && goods->type != GCORE::GoodsPotion) underWay()->add(container, cell);  // one may drink another at once
  GASSIST::GoodsMgr::getInstance()->updateUseTime();
  GASSIST::GCombatAssist::getInstance()->checkAutoGoods(container, cell, configId);
}

void GNetBehaviorMgr::onUseGoodsErrorResp(GMsg* msg) {
  // For the silent code the cell is released and redrawn like for the others, but no message
  // appears.
  constexpr u8 levelTooLow = 34, silent = 98;
  const auto [container, cell, result] = read<u8, u8, u8>(msg);
  // The mark goes first, since a move from this cell would be refused as long as it stands.
  arrive({container, cell});
  refillBelt(container, cell);
  showAnew(container);
  const bool isAtHand = container == CarryBag || container == CarryBelt;
  if (container == CarryBag) models()->getBagModel()->setChooseState(cell, false);

  const GGoods* goods = goodsAt(container, cell);
  // A book that asks for a higher level is named in the message. The cell may be empty by now, and
  // then the plain report below has to do.
  if (result == levelTooLow && isAtHand && goods && goods->type == GCORE::GoodsBook) {
    const std::string text = GSET::text(TextKey::err_level_study_tip) + goods->dispname;
    GASSIST::ErrorMgr::getInstance()->notifyErrorMsgInfo(result, text);
  } else if (result != silent) {
    isDone(result);
  }
}

void GNetBehaviorMgr::requestMoveGoods(int fromContainer, int fromCell, int toContainer, int toCell) {
  // The translated cell is both marked and sent, so an answer that names the cell as it was sent
  // lifts the right mark.
  const Place from{u8(fromContainer), u8(fromCell)}, to{u8(toContainer), targetCell(toContainer, toCell)};
  if (!setOut(from, to)) return;
  post(ExtRequestId::MoveGoods, from.container, from.cell, to.container, to.cell);
  // Reached only if the move was really sent; a refused one leaves the belt's check alone.
  if (fromContainer == CarryBelt) GASSIST::GCombatAssist::getInstance()->releaseAutoCheck(fromCell);
}

void GNetBehaviorMgr::onMoveGoodsErrorResp(GMsg* msg) {
  const auto [from, to, result] = read<Place, Place, u8>(msg);
  // Both marks are lifted before the result is looked at, since success ends the wait as well. The
  // target may have had none, if the goods were joining a stack.
  arrive(from);
  arrive(to);
  if (isDone(result)) return;
  // Only a refusal needs redrawing here, and a move within one container redraws it once.
  showAnew(from.container);
  if (to.container != from.container) showAnew(to.container);
}

void GNetBehaviorMgr::requestMoveGoodsSplit(int fromContainer, int fromCell, int toContainer, int toCell,
                                            unsigned short count) {
  // Marked like a whole move, but a belt cell keeps its automatic check, as part of the stack may
  // stay behind.
  const Place from{u8(fromContainer), u8(fromCell)}, to{u8(toContainer), targetCell(toContainer, toCell)};
  if (setOut(from, to)) post(ExtRequestId::MoveGoodsSplit, from.container, from.cell, to.container, to.cell, count);
}

void GNetBehaviorMgr::onMoveGoodsSplitErrResp(GMsg* msg) {
  // The count isn't needed, but it lies before the result and has to be read past.
  const auto [from, to, count, result] = read<Place, Place, u16, u8>(msg);
  arrive(from);
  arrive(to);
  isDone(result);
}

void GNetBehaviorMgr::requestThrowGoods(int container, int cell) {
  const Place from{u8(container), u8(cell)};
  // Without a target only the cell itself is marked.
  if (!setOut(from)) return;
  post(ExtRequestId::ThrowGoods, from.container, from.cell);
  if (container == CarryBelt) GASSIST::GCombatAssist::getInstance()->releaseAutoCheck(cell);
}

void GNetBehaviorMgr::onThrowGoodsErrorResp(GMsg* msg) {
  const auto [place, result] = read<Place, u8>(msg);
  arrive(place);
  showAnew(place.container);
}

void GNetBehaviorMgr::requestThrowGoodsSplit(int container, int cell, unsigned short count) {
  const Place from{u8(container), u8(cell)};
  if (setOut(from)) post(ExtRequestId::ThrowGoodsSplit, from.container, from.cell, count);
}

void GNetBehaviorMgr::onThrowGoodsErrResp(GMsg* msg) {
  const auto [place, count, result] = read<Place, u16, u8>(msg);
  arrive(place);
  isDone(result);
}

// What the containers hold

void GNetBehaviorMgr::requestSortBag() {
  // One entry stands for the whole bag. onResp_SortBag() must remove it with the same value.
  underWay()->add(CarryBag, GCORE::GoodsUnderWay::allCells);
  post(ExtRequestId::SortBag);
}

void GNetWorkMgr::onResp_SortBag(GMsg* msg) {
  // The answer holds the complete bag anew, not a list of moves, so the old contents are replaced
  // as a whole.
  const auto goods = read<LongText>(msg);
  underWay()->remove(CarryBag, GCORE::GoodsUnderWay::allCells);
  GGAME::UIRoot::getInstance()->emptyHand();  // what it holds has another cell now
  host()->bag.loadFromJsonCfg(goods);
}

void GNetBehaviorMgr::onDeleteGoods(GMsg* msg) {
  const auto [container, cell] = read<Place>(msg);
  // Goods that are used up or thrown away may end here, so a deletion lifts the mark too.
  arrive({container, cell});
  // There is no carry for a container that the player doesn't have, and then nothing is deleted.
  if (auto* carry = host()->getCarry(container)) carry->deleteGoods(cell);
  // Comes after the deletion, so that the check finds the cell as it is now.
  refillBelt(container, cell);
}

void GNetWorkMgr::onResp_AddorChangeGoods(GMsg* msg) {
  const auto [change, place] = read<u8, Place>(msg);
  // Goes on reading where the line above stopped, so these two lines can't change places.
  auto goods = readGoods(msg);
  arrive(place);
  // Changes 0 and 2 put the goods in place without a tip. The others show one, but only for the
  // bag and the belt.
  const bool isGain = change != 0 && change != 2;
  if (isGain && place.container == CarryBag) return host()->bag.setGoodsWithTip(place.cell, std::move(goods));
  if (isGain && place.container == CarryBelt) return host()->belt.setGoodsWithTip(place.cell, std::move(goods));
  if (auto* carry = host()->getCarry(place.container)) carry->setGoods(place.cell, std::move(goods));
}

void GNetBehaviorMgr::onGoodsAttribute(GMsg* msg) {
  const auto [container, cell] = read<Place>(msg);
  // Unlike the handler above this lifts no mark and shows no tip. The goods are read only if there
  // is a carry to put them in.
  if (auto* carry = host()->getCarry(container)) carry->setGoods(cell, readGoods(msg));
}

// Wear

void GNetBehaviorMgr::requestOpenGoodsDuration() { post(ExtRequestId::OpenGoodsDuration); }
void GNetBehaviorMgr::requestCloseGoodsDuration() { post(ExtRequestId::CloseGoodsDuration); }

void GNetBehaviorMgr::onGoodsDurationNotify(GMsg* msg) {
  constexpr int warningPercent = 20;
  const auto [cell, duration] = read<u8, u16>(msg);
  GGoods* goods = host()->body.getGoods(cell);
  if (!goods) return;
  // For things that wear out, count holds what is left of their durability.
  goods->count = duration;
  const int most = goods->getDuration();
  // A most of 0 would divide by zero, so it leaves first. With 5000 at most, 1000 gives 20 and
  // goes on to the warning, while 1050 gives 21 and returns.
  if (!most || duration * 100 / most > warningPercent) return;
  if (settings()->canDurationWarning()) {
    warn(GSET::text(TextKey::duration_warning_goods_duration) + goods->dispname +
         GSET::text(TextKey::duration_warning_goods_duration_1));
  }
  // Doesn't depend on the setting for warnings: with those switched off the oil is still used.
  if (GGAME::isOn(EventSMType::auto_repair)) useRepairOil();
}

void GNetBehaviorMgr::onGoodsDurationNotify2(GMsg* msg) {
  const auto [container, cell, duration] = read<u8, u8, u16>(msg);
  GGoods* goods = goodsAt(container, cell);
  if (!goods) return;
  goods->count = duration;
  classic()->onCarryChanged(container);
  // The belt is shown by the panel, so it leaves here and the general notice below is for the
  // other containers.
  if (container == CarryBelt) return models()->getPanelModel()->setGoodsVisibleDelay(cell, true);
  models()->notifyGoodsVisible(container, cell, true);
}

// Money

void GNetBehaviorMgr::requestThrowGold(unsigned gold) { post(ExtRequestId::ThrowGold, gold); }

void GNetBehaviorMgr::onThrowGoldResp(GMsg* msg) {
  constexpr u8 notEnoughGold = 45;  // the bag says that itself
  const auto [result, gold] = read<u8, u32>(msg);
  models()->getBagModel()->onThrowGoldResp(result);
  if (result != notEnoughGold) isDone(result);
}

void GNetBehaviorMgr::requestOpenGoldGemNotify() { post(ExtRequestId::GoldGemNotify, u8{1}); }
// The same request as for opening; the byte alone tells them apart.
void GNetBehaviorMgr::requestCloseGoldGemNotify() { post(ExtRequestId::GoldGemNotify, u8{0}); }

void GNetBehaviorMgr::onGoldGemNotifyResp(GMsg* msg) {
  // Both amounts go to the bag's model alone, while the two change notices below go to the player.
  const auto [unused, gold, gem] = read<u8, int64_t, int64_t>(msg);
  models()->getBagModel()->onGoldChanged(gold);
  models()->getBagModel()->onGemChanged(gem);
}

void GNetBehaviorMgr::onGoldChangeNotify(GMsg* msg) { host()->onGoldChangeNotify(read<int64_t>(msg)); }
void GNetBehaviorMgr::onGemChangeNotify(GMsg* msg) { host()->onGemChangeNotify(read<int64_t>(msg)); }

void GNetBehaviorMgr::requestOpenStorePage(uint16_t lastPage) { post(ExtRequestId::OpenStorePage, lastPage); }

void GNetBehaviorMgr::onOpenStorePageResp(GMsg* msg) {
  const auto [lastPage, result] = read<u16, u8>(msg);
  if (!isDone(result)) return;
  // The same field is first set from the hero's data on entering the game.
  models()->getStoreModel()->openedPage = u8(lastPage);
  addSystemLine(GSET::text(TextKey::open_store_success_tips));
}

}  // namespace GNET
