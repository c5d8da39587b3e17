/*
 * Uses potions and other goods by itself when life or mana runs low. setUp() copies the player's
 * options into slots; updateHpMpState() compares each new value with their thresholds and calls
 * drink(), which finds the goods in belt or bag and sends the request. Slots keep the time of
 * their last use and whether missing goods were reported. After a rescue by goods that are no
 * potion, the LowHp slot is blocked until watchDanger() sees a new danger.
 */
#include "model/settings/AutoPotions.h"

#include <algorithm>

#include "base/GString.h"
#include "base/GTime.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/GNetBehaviorMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsMgr.h"
#include "world/goods/GoodsUnderWay.h"

namespace GGAME {

namespace {

constexpr int lowHpInterval = 1500, shortestInterval = 500;

/// A slot whose potions are fixed. Its switch is followed by the options for its threshold and its interval.
struct FixedKind {
  EventSMType option;
  std::string_view name;
  std::array<int, 4> goodsIds;  // the strongest first; 0: no more
};
// Slot n uses row n - 1, so the rows must follow the slots' numbers. Shorter lists are filled up
// with zeros, which drink() passes over.
constexpr FixedKind fixedKinds[] = {
    {EventSMType::protect_hp_normal, TextKey::protect_hp_normal, {14, 12, 10}},
    {EventSMType::protect_mp_normal, TextKey::protect_mp_normal, {24, 22, 20}},
    {EventSMType::protect_hp_special, TextKey::protect_hp_special, {32, 30, 28, 26}},
    {EventSMType::protect_mp_special, TextKey::protect_mp_special, {32, 30, 28, 26}},
};

const FixedKind* fixedKindOf(int slot) {
  return slot >= 1 && slot <= std::ssize(fixedKinds) ? &fixedKinds[slot - 1] : nullptr;
}
EventSMType after(EventSMType option, int places) { return EventSMType(int(option) + places); }

int lowHpGoodsId(const GControllerSettingMenu& options) {
  const SetMenuConfig* choice = options.getConfig(EventSMType::protect_hp_low_good);
  const size_t index = size_t(options.getNumberByTag(EventSMType::protect_hp_low_good));
  // A negative number turns into a huge index and so gives -1 as well, like a missing choice.
  return choice && index < choice->goodsNames.size() ? options.getGoodIdByName(choice->goodsNames[index]) : -1;
}

}  // namespace

void AutoPotions::setUp(const GControllerSettingMenu& options) {
  Slot& low = slots_[LowHp];
  low.on = options.getStateByTag(EventSMType::protect_hp_low);
  low.goodsId = lowHpGoodsId(options);
  low.threshold = options.getNumberByTag(EventSMType::protect_hp_low_num);
  low.interval = lowHpInterval;

  for (int id = NormalHp; id < slotCount; ++id) {
    Slot& slot = slots_[id];
    const FixedKind* kind = fixedKindOf(id);
    // Each of the later slots has three options in a row: goods, threshold, interval. The second
    // such slot thus starts 3 places after protect_drop_drug_1 and has its threshold at 4 and its
    // interval at 5. The numbering of EventSMType must keep to this.
    const EventSMType first = kind ? kind->option : after(EventSMType::protect_drop_drug_1, 3 * (id - FirstDropDrug));
    // The slots with typed goods share one switch.
    slot.on = options.getStateByTag(kind ? first : EventSMType::protect_drop_drug);
    slot.threshold = options.getNumberByTag(after(first, 1));
    slot.interval = options.getNumberByTag(after(first, 2));
    if (kind || !slot.on) continue;
    GBASE::GString name(options.getStateStringByTag(first));
    name.trim();  // phones add a space
    slot.goodsId = options.getConsumablesGoodIdByName(name.text);
    // A new name may be reported as missing again; setting the same name anew doesn't repeat the
    // message.
    if (std::exchange(slot.typedName, name.text) != name.text) slot.noGoodsShown = false;
  }
}

void AutoPotions::updateHpMpState(bool life, int value, int max) {
  if (max <= 0) return;
  // The wide type keeps value * 100 from overflowing an int above some 21 million. The percentage
  // is cut off: 299 of 1000 counts as 29.
  const int64_t percent = int64_t(value) * 100 / max, loss = int64_t(max) - value;
  const int64_t now = GBASE::GTime::getCurrentTick();

  // Stops at the first slot that really sends a request. One that is due but can't be served lets
  // the next have its turn.
  const auto drinkFirstDue = [&](std::initializer_list<SlotId> order) {
    for (SlotId id : order)
      if (slots_[id].on && percent <= slots_[id].threshold && drink(id, now)) return;
  };
  if (!life) return drinkFirstDue({NormalMp, SpecialMp});
  // This must come before drinking, so that a new danger frees the LowHp slot within the same
  // call.
  watchDanger(value, percent, now);
  drinkFirstDue({LowHp, NormalHp, SpecialHp});

  // These thresholds are points lost, not percent: at 700 of 1000, a threshold of 300 is met. The
  // loop also runs when a slot above has just been used, so one call may send two requests.
  for (int id = FirstDropDrug; id < slotCount; ++id) {
    const Slot& slot = slots_[id];
    if (slot.on && !slot.typedName.empty() && slot.threshold >= 1 && loss >= slot.threshold && drink(id, now)) return;
  }
}

/// One rescue is enough until it has come, and life has then been above the limit or falls again.
void AutoPotions::watchDanger(int life, int64_t percent, int64_t now) {
  // The last life is stored on every call, even without a rescue, so that the next comparison is
  // with the latest value.
  const bool falls = life < std::exchange(lastLife_, life);
  const bool isNewDanger = percent > slots_[LowHp].threshold || (falls && getTimeEndFromGood(LowHp, now));
  if (!wasRescued_ || !isNewDanger) return;
  const Place rescuer = findCarried(slots_[LowHp].goodsId);
  // Even in a new danger the block stays while the rescuer's cell is still under way.
  wasRescued_ = GCORE::GoodsUnderWay::getInstance()->has(rescuer.container, rescuer.cell);
}

bool AutoPotions::getTimeEndFromGood(int slot, int64_t now) const {
  // An interval below 500 counts as 500, and the time must be exceeded: with 1500, the slot is
  // ready after 1501 ms.
  return now - slots_[slot].lastUseTick > std::max(slots_[slot].interval, shortestInterval);
}

bool AutoPotions::drink(int slot, int64_t now) {
  if (!getTimeEndFromGood(slot, now) || (slot == LowHp && wasRescued_)) return false;
  const FixedKind* kind = fixedKindOf(slot);
  bool carried = false;  // then it is only too early after another potion
  const auto use = [&](int id) { return id > 0 && userGood(id, carried); };
  // Stops at the first goods that can be used, so the strongest go first and a weaker one steps in
  // when they are missing or can't be used yet.
  const bool used = kind ? std::ranges::any_of(kind->goodsIds, use) : use(slots_[slot].goodsId);
  if (used) slots_[slot].lastUseTick = now;
  if (used && slot == LowHp) onRescued();
  // The message comes once when nothing is carried. As soon as goods are found again the mark is
  // cleared, and the next shortage is reported anew.
  const bool wasTold = std::exchange(slots_[slot].noGoodsShown, !carried);
  if (!carried && !wasTold) reportNoGoods(slot);
  return used;
}

/// A scroll takes the hero away from the fight. After a drink it goes on, and so does the danger.
void AutoPotions::onRescued() {
  const auto* goods = GSET::GGoodsConfigMgr::getInstance()->getGoods(slots_[LowHp].goodsId);
  if (!goods || goods->type == GCORE::GoodsPotion) return;
  wasRescued_ = true;
  GMODEL::models()->getPanelModel()->stopAutoFight();
}

void AutoPotions::reportNoGoods(int slot) {
  const auto report = [](const std::string& what) {
    GMODEL::addSystemLine(GSET::text(TextKey::protect_no_good) + what);
  };
  // The most general name comes first: the kind for fixed slots, then the configured goods, and
  // last the typed name when no goods are known by the id.
  if (const FixedKind* kind = fixedKindOf(slot)) return report(GSET::text(kind->name));
  if (const auto* goods = GSET::GGoodsConfigMgr::getInstance()->getGoods(slots_[slot].goodsId))
    return report(goods->dispname);
  if (const std::string& name = slots_[slot].typedName; !name.empty()) report(name);
}

/// The goods with the next id count as the same potion.
AutoPotions::Place AutoPotions::findCarried(int goodsId) {
  // The id counts before the container: the exact goods in the bag are preferred to those with the
  // next id in the belt.
  for (int id : {goodsId, goodsId + 1}) {
    for (int container : {GCORE::CarryBelt, GCORE::CarryBag})
      if (const int cell = findGoods(container, id); cell >= 0) return {container, cell};
  }
  return {};
}

bool AutoPotions::userGood(int goodsId, bool& carried) {
  const Place place = findCarried(goodsId);
  if (place.cell < 0) return false;
  // Set before the attempt, so that drink() can tell goods that can't be used now from goods that
  // aren't there.
  carried = true;
  return sendUserGood(place.container, place.cell);
}

int AutoPotions::findGoods(int container, int configId) {
  const GCORE::GCarry* carry = GCORE::GPlayerHost::getInstance()->getCarry(container);
  for (int cell = 0; cell < carry->getSize(); ++cell)
    if (const GCORE::GGoods* goods = carry->getGoods(cell); goods && goods->configId == configId) return cell;
  return -1;
}

bool AutoPotions::sendUserGood(int container, int cell) {
  // True means that the request was sent; the server's answer isn't awaited.
  if (!GASSIST::GoodsMgr::getInstance()->mayUse(container, cell)) return false;
  GNET::GNetBehaviorMgr::getInstance()->requestUseGoods(container, cell);
  return true;
}

}  // namespace GGAME
