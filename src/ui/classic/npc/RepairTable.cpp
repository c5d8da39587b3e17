/*
 * Takes one piece of goods through laying down, price and agreement. onGoodsDropped() remembers
 * the source cell and sends the request of the current job; setGoodsPrice() notes the goods on the
 * table as priced and shows the answer; onOkClick() agrees or gives them back. The display follows
 * the carry through onCarryChanged(), and the price goes empty once priced_ no longer finds its
 * goods. Hiding the table or changing its job asks for the goods to be moved back to the bag.
 */
#include "ui/classic/npc/RepairTable.h"

#include "base/TextKeys.h"
#include "data/Money.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/goods/CellIcon.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "widget/UIRoot.h"
#include "widget/button/Meant.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsUnderWay.h"

using namespace engine;
using GCORE::CarrySell;
using GSET::text;
using Requests = GNET::GNetBehaviorMgr;

namespace GGAME {
namespace {

// Indexed by Job, so the entries must keep the order of that enum: Repair, SpecialRepair, Sell.
// The request in lay goes out when goods are dropped, the one in agree on ok.
constexpr struct {
  const char* title;
  decltype(&Requests::requestMoveGoodForSell) lay;
  decltype(&Requests::requestNPCSell) agree;
} jobs[] = {{TextKey::repair, &Requests::requestMoveGoodForRepair, &Requests::requestNPCRepair},
            {TextKey::repair, &Requests::requestMoveGoodForSRepair, &Requests::requestNPCSRepair},
            {TextKey::sell, &Requests::requestMoveGoodForSell, &Requests::requestNPCSell}};

const std::string folder = "ui/game_main/npc/repair/npc_";
constexpr Rect goodsArea{16, 49, 82, 82};
constexpr float settling = 0.5f;  // seconds until the bag has been told of everything that moves

auto* host() { return GCORE::GPlayerHost::getInstance(); }

}  // namespace

RepairTableBase::RepairTableBase() : SensitiveSprite(folder + "repair_bg.png") {}

bool RepairTableBase::init() {
  if (!SensitiveSprite::init()) return false;
  setName("table");
  price_ = kit::label(this, "", {{7, 170}, {0, 0.5f}});
  icon_ = CellIcon::add(this, 0, {57, 93}, {42, 42}).icon;
  serve(this, {.container = CarrySell});
  addCellInput();
  kit::button(this, folder + "ok_normal.png", folder + "ok_pressed.png", {{80, 9}}, [this] {
    onOkClick();
  })->setName("ok");
  setCloseEnabled(true);
  setCloseOffset(115, 159);
  scheduleUpdate();
  return true;
}

void RepairTableBase::update(float dt) { icon_->update(dt); }

void RepairTableBase::setVisible(bool visible) {
  // Both steps come before the base call, since isVisible() must still be true: pushBackGoods()
  // does nothing on a hidden table.
  if (!visible && isVisible()) UIRoot::getInstance()->emptyHand();  // perhaps of what came from here
  if (!visible) pushBackGoods();
  SensitiveSprite::setVisible(visible);
}

/// What lies here has the price of another job, and so it goes back.
void RepairTableBase::setJob(Job job, uint16_t npcId, const std::vector<uint16_t>& acceptedTableIds) {
  pushBackGoods();
  job_ = job;
  npcId_ = npcId;
  accepted_ = acceptedTableIds;
  priced_ = {};
  updateDisplay();
}

// What it shows

void RepairTableBase::onCarryChanged(int container) {
  if (container == CarrySell) updateDisplay();
}

void RepairTableBase::updateDisplay() {
  icon_->setGoods(getGoods(0));
  if (isInHand(0)) icon_->setVisible(false);
  if (!priced_.findAll()) showPrice("");
}

void RepairTableBase::showPrice(const std::string& price) {
  price_->setString(text(jobs[job_].title) + ":" + price);
  standsFor(childByName("ok"), price);
}

/// The answer for what was laid down last. That may have been on its way when the table was closed.
void RepairTableBase::setGoodsPrice(uint32_t price) {
  // A price that comes while the table is hidden is not shown. After half a second giveBack() is
  // called directly, as pushBackGoods() would do nothing; if the table is open again by then, the
  // goods stay.
  if (!isVisible()) {
    return scheduleOnce("late", settling, [this](float) {
      if (!isVisible()) giveBack();
    });
  }
  priced_ = {CarrySell, 0};
  showPrice(" " + (canHandle() ? GSET::inCoins(price) : "???? " + text(TextKey::coin)));
}

int RepairTableBase::cellAt(Vec2 world) const { return goodsArea.contains(toLocal(world)) ? 0 : -1; }

Node* RepairTableBase::iconOf(int cell) const { return cell == 0 ? icon_ : nullptr; }

GoodsPanel::TipPlace RepairTableBase::getTipPlace(int, float) const {
  return {{1, 1}, toWorld({0, getContentSize().height})};
}

// What it asks for

void RepairTableBase::onGoodsDropped(int container, int cell) {
  const auto* carry = host()->getCarry(container);
  if (!carry || !carry->hasGoods(cell)) return;
  // onOkClick() checks this cell: while its goods are still under way, ok does nothing.
  laid_ = {container, cell};
  std::invoke(jobs[job_].lay, Requests::getInstance(), uint8_t(container), uint8_t(cell), npcId_);
}

bool RepairTableBase::canHandle() const {
  const GCORE::GGoods* goods = getGoods(0);
  // Selling asks just for an accepted configId. A repair also needs wear: a count of 30 with a
  // duration of 50 passes, 50 of 50 does not. An empty table gives false.
  return goods && std::ranges::count(accepted_, goods->configId) &&
         (job_ == Sell || goods->count < goods->getDuration());
}

/// Others that are on their way to the table have another price.
void RepairTableBase::onOkClick() {
  if (!priced_.findAll() || GCORE::GoodsUnderWay::getInstance()->has(laid_.container, laid_.cell)) return;
  if (canHandle()) return std::invoke(jobs[job_].agree, Requests::getInstance(), npcId_);
  dialogs::tell(text(TextKey::can_not_repair_goods));
  pushBackGoods();
}

void RepairTableBase::pushBackGoods() {
  // npcId_ starts as 0, so the first setJob() has nothing sent back.
  if (isVisible() && npcId_) giveBack();
}

void RepairTableBase::giveBack() const {
  // The goods go to the bag's first empty cell; a negative answer is raised to cell 0.
  if (getGoods(0))
    Requests::getInstance()->requestMoveGoods(CarrySell, 0, GCORE::CarryBag,
                                              std::max(0, GMODEL::models()->getBagModel()->getFirstEmptyPos()));
}

}  // namespace GGAME
