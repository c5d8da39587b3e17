// The panel model: what counts down, and what is done for the player again and again.
#include <ctime>

#include "base/GTime.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/hud/PanelModel.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsMgr.h"

using namespace GCORE;
using GSET::text;
namespace color = engine::color;

namespace GMODEL {
namespace {

// Seconds
constexpr float outGamePatience = 3, beltDelay = 0.5f, autoUseDelay = 0.3f;

constexpr int powerLevel = 10;  // of the honour that gives it
constexpr int firstExpGoods = 2022;

auto* host() { return GPlayerHost::getInstance(); }

/// True once in each period.
bool isDue(float& elapsed, float dt, float period) {
  // What exceeds the period is dropped: with a period of 1 and steps of 0.4 it is due at 1.2 and
  // starts again from 0, not 0.2. One long step is due just once.
  if ((elapsed += dt) < period) return false;
  elapsed = 0;
  return true;
}

/// A second passes. Answers those that are left, -1 without the power.
int countDown(PanelModel::Power& power, int honour) {
  // Without the power the stored seconds stand still and are hidden behind -1. With it they stop
  // at 0, and a stored -1 stays as it is.
  power.available = honour >= powerLevel;
  if (!power.available) return -1;
  if (power.seconds > 0) --power.seconds;
  return power.seconds;
}

// Parts that are zero are left out: 125 gives 2 minutes and 5 seconds, 60 the minute alone, and 0
// an empty text, which callers take as nothing to show.
std::string durationText(int seconds, const std::string& minute, const std::string& second) {
  return (seconds >= 60 ? std::to_string(seconds / 60) + minute : "") +
         (seconds % 60 ? std::to_string(seconds % 60) + second : "");
}

// The last id that a mode takes, inclusive: mode 1 covers 2022 to 2025. Mode 0 would fall to 2033,
// but updateAutoUseExp returns before asking.
int lastExpGoods(int mode) { return mode == 1 ? 2025 : mode == 2 ? 2030 : 2033; }

}  // namespace

void PanelModel::update(float dt) {
  updateOutGame(dt);
  models()->getMessageModel()->update(dt);
  updateAutoSay(dt);
  updateGoodsDelayVisible(dt);
  updateFBTimeCountdown(dt);
  // The banner's time stands still while there is no view or the view gives no node for it.
  if (auto* place = notify ? notify->getPanelCall() : nullptr) banner_.update(dt, *place);
  updateRebornAndShut(dt);
  updateAutoPick(dt);
  updateAutoUseExp(dt);
  updateClock(dt);
}

void PanelModel::updateOutGame(float dt) {
  // Once the time has passed the limit this returns at once, so the dialog below opens a single
  // time and not on every frame.
  if (!outGame || elapsed_.outGame > outGamePatience) return;
  if ((elapsed_.outGame += dt) <= outGamePatience) return;
  GGAME::dialogs::tell(text(TextKey::main_out_game_error_tip), onExitGame, this);
}

void PanelModel::onLineLost(bool lost) {
  setLeaving(false);  // the server may not have heard of it
  GGAME::UIRoot::getInstance()->setLineLost(lost);
}

void PanelModel::updateAutoSay(float dt) {
  // The order matters: time runs only while auto say is on, and a period that ends without a view
  // is used up.
  if (!models()->getMessageModel()->isAutoSay() || !isDue(elapsed_.autoSay, dt, MessageModel::autoSayPeriod) || !notify)
    return;
  std::string line;
  notify->getInputText(line);
  auto* editor = engine::TextInput::attached();
  // If the attached editor holds the very same text, the player may still be writing it, so it
  // isn't sent.
  const bool isBeingTyped = editor && editor->getContentText() == line;
  if (!line.empty() && !isBeingTyped) say(line);
}

// The timer runs on whether or not a cell waits, so a marked cell appears at the next tick, after
// anything up to about half a second.
void PanelModel::updateGoodsDelayVisible(float dt) {
  if (!isDue(elapsed_.belt, dt, beltDelay)) return;
  for (size_t cell = 0; cell < cellsToShow_.size(); ++cell) {
    if (cellsToShow_[cell]) setGoodsVisible(int(cell), true);
  }
  cellsToShow_.reset();
}

void PanelModel::updateFBTimeCountdown(float dt) {
  if ((elapsed_.instance += dt) >= 1 && notify)
    notify->updateFBTimeTips(!fbCountdown.empty(), fbCountdown, color::green);
}

void PanelModel::updateRebornAndShut(float dt) {
  if (!isDue(elapsed_.powers, dt, 1)) return;
  // The countdowns come before the check of notify, so they go on without a view.
  const int shutIn = countDown(shut, host()->xiaoshenmoLv), rebornIn = countDown(reborn, host()->dashenmoLv);
  // Lowered first, then shown: 61 becomes 60 and shows as "1m", while 1 becomes 0, gives an empty
  // text and hides the line.
  const std::string bravery = braverySeconds > 0 ? durationText(--braverySeconds, "m", "s") : "";
  if (!notify) return;
  notify->updateShut(shut.available, shutIn);
  notify->updateReborn(reborn.available, rebornIn);
  notify->updateBao(!bravery.empty(), bravery);
}

// Only reads the seconds that updateRebornAndShut counts down, so it may be called at any time.
std::string PanelModel::getBaoInfo() const {
  if (braverySeconds < 1) return "";
  return GSET::StringConfigMgr::getInstance()->getPreString(TextKey::bao_pre_tips) +
         durationText(braverySeconds, text(TextKey::minute), text(TextKey::second));
}

void PanelModel::updateAutoPick(float dt) {
  // isDue comes first to keep the timer running while autoPick is off.
  if (isDue(elapsed_.pick, dt, 1) && autoPick) onPickClick();
}

void PanelModel::updateAutoUseExp(float dt) {
  // Mode 0 holds the time at zero, so after switching on the full delay passes before the first
  // use.
  elapsed_.autoUse = autoUseMode ? elapsed_.autoUse + dt : 0;
  if (elapsed_.autoUse <= autoUseDelay) return;
  for (int cell = 0; cell < GBagCarry::MaxSize; ++cell) {
    const GGoods* goods = host()->bag.getGoods(cell);
    if (!goods || goods->configId < firstExpGoods || goods->configId > lastExpGoods(autoUseMode)) continue;
    // Goods that may not be used now are passed over; the first that may ends the search, so one
    // pass asks for one use at most.
    if (GASSIST::GoodsMgr::getInstance()->mayUse(CarryBag, cell))
      return GNET::GNetBehaviorMgr::getInstance()->requestUseGoods(CarryBag, cell);
  }
}

void PanelModel::updateClock(float dt) {
  if (!isDue(elapsed_.clock, dt, 1) || !notify) return;
  updateRebornCount();
  // Ticks are milliseconds, localtime_r wants seconds.
  const time_t now = GBASE::GTime::getCurrentTick() / 1000;
  tm local{};
  localtime_r(&now, &local);
  char clock[16];
  strftime(clock, sizeof clock, ":%M:%S", &local);
  // The hour has no leading zero, minutes and seconds do: "9:05:07".
  notify->notifyTime(local.tm_hour, std::to_string(local.tm_hour) + clock);
}

// Relies on updateClock for the check of notify and for being called once a second.
void PanelModel::updateRebornCount() {
  if (!host()->body.hasRebornEquip()) return notify->updateRebornTips(false, "", color::red);
  const std::string title = text(TextKey::reborn_count_tip) + ":";
  if (rebornReady) return notify->updateRebornTips(true, title + text(TextKey::reborn_ready_tip), color::green);
  // The last number shown is 1, from a count of 2; that text then stays until rebornReady is set
  // or the equipment is gone.
  if (rebornCountdown < 2) return;  // the server says when it is over
  notify->updateRebornTips(true, title + std::to_string(--rebornCountdown) + text(TextKey::second), color::red);
}

}  // namespace GMODEL
