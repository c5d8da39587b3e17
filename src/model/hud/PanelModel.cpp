/*
 * Turns the hero's state into ready-made text and numbers for the panel, and the panel's buttons
 * and typed line into requests to the server. Setters check their values, format them and hand
 * them on through notify, which may be unset; what must outlast a call, such as the map's name,
 * the attack mode and the typed lines, is kept in the model. Leaving the game goes from askToLeave
 * through onOutGame to the server, and onOutGameRefused takes the waiting state back.
 */
#include "model/hud/PanelModel.h"

#include <algorithm>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/AreaConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/hud/AtkModes.h"
#include "model/settings/GUserLocalMgr.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/ClassicListener.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsMgr.h"
#include "world/map/GMap.h"
#include "world/skills/GCombatAssist.h"
#include "world/skills/SkillId.h"

using namespace GCORE;
using GASSIST::StringTool;
using GSET::text;

namespace GMODEL {
namespace {

constexpr size_t historyLength = 100;
// The order must follow the hero's attributes: updateTopTips pairs key i with attributes 2i and 2i
// + 1, so def reads 0 and 1, and datk reads 8 and 9.
constexpr const char* rangeKeys[] = {TextKey::def, TextKey::pdef, TextKey::atk, TextKey::patk, TextKey::datk};

/// Where a new hero finds a skill on the pad.
constexpr struct {
  int occupation, skill, slot;
} defaultSlots[] = {
    {OccuWarrior, 3, 1}, {OccuWarrior, 4, 2}, {OccuWarrior, 5, 9}, {OccuWarrior, 6, 0},
    {OccuMagic, 29, 2},  {OccuMagic, 31, 0},  {OccuMagic, 32, 9},  {OccuMagic, 34, 1},
    {OccuTaoist, 83, 0}, {OccuTaoist, 73, 2}, {OccuTaoist, 76, 9}, {OccuTaoist, 71, 1},
};

auto* host() { return GPlayerHost::getInstance(); }
auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }

std::string joined(int first, char between, int second) {
  return std::to_string(first) + between + std::to_string(second);
}

std::string percentText(const char* key, float percent) { return text(key) + ":" + StringTool::f2s(percent) + "%"; }

/// "Mine_2" and "Mine_2_east" are the second floor of the mine.
std::string withFloor(const std::string& name) {
  const size_t first = name.find('_'), last = name.rfind('_');
  if (first == std::string::npos) return name;
  // Between two underscores the floor may have more digits: "Mine_12_east" has them at 4 and 7, so
  // 7 - 4 - 1 = 2 characters are taken. With one underscore, a single character is taken.
  return name.substr(0, first) + name.substr(first + 1, last > first + 1 ? last - first - 1 : 1) + text(TextKey::floor);
}

}  // namespace

// The player's state

void PanelModel::setHP(int hp, int max) {
  // A maximum below 1 is passed over entirely, so hpMax_ keeps its last usable value; setMP does
  // the same.
  if (max < 1) return;
  hpMax_ = max;
  if (notify) notify->setHP(hp, max, joined(hp, '/', max));
}

void PanelModel::setMP(int mp, int max) {
  if (max < 1) return;
  mpMax_ = max;
  if (notify) notify->setMP(mp, max, joined(mp, '/', max));
}

void PanelModel::setLevel(int level) {
  if (notify) notify->setLevel(std::to_string(level), std::to_string(level) + text(TextKey::level));
}

void PanelModel::setExp(unsigned exp, unsigned next) {
  if (next == 0 || !notify) return;
  // 100.0 makes the product a double, so a large exp can't overflow: 250 of 1000 gives 25.
  const double percent = 100.0 * exp / next;
  // exp may exceed next many times over, and converting a double beyond the range of unsigned is
  // undefined, hence the limit. The text keeps the unlimited percentage.
  notify->setExp(unsigned(std::min(percent, double(UINT32_MAX))), 100, percentText(TextKey::cur_exp, float(percent)));
}

void PanelModel::setWeight(int weight, int max) {
  if (max < 1 || !notify) return;
  notify->setWeight(weight, max, percentText(TextKey::bag_bearing, 100.f * float(weight) / float(max)));
}

void PanelModel::updateWeight() { setWeight(host()->getBagWeight(), host()->attributes[GPlayerHost::bagLimitSlot]); }

void PanelModel::setMap(GMap* map) {
  // Without a map the name is empty, which makes updateLocation blank the display.
  mapName_ = map ? map->name : "";
  updateLocation();
}

void PanelModel::updateLocation() {
  if (!notify) return;
  if (mapName_.empty()) return notify->setLocation("", "");
  const GCell cell = host()->getPosition();
  std::string name;
  GSET::MapNameMappingConfigMgr::getInstance()->findMapDisplayName(mapName_, cell, name);
  notify->setLocation(withFloor(name), joined(cell.x, ':', cell.y));
}

void PanelModel::updateTopTips() {
  if (!notify) return;
  std::string line;
  const int* range = host()->attributes.data();
  for (const char* key : rangeKeys) {
    line += " " + text(key) + text(TextKey::colon) + joined(range[0], '-', range[1]);
    range += 2;
  }
  notify->updateTopTips(line);
}

void PanelModel::setAtkMode(int mode) {
  // The mode is kept even when it has no name; the view then goes on showing the previous one.
  atkMode_ = uint8_t(mode);
  const std::string name = atkModeName(atkMode_);
  if (notify && !name.empty()) notify->setAtkMode(name);
}

void PanelModel::onTeamModeChanged(bool open) {
  if (notify) notify->onTeamModeChanged(open);
}

void PanelModel::notifyGuildFling(bool on) {
  if (notify) notify->notifyGuildFling(on);
}

void PanelModel::updatePetPickState() {
  if (notify) notify->updatePetPickState();
}

// Does two jobs for a skill: it sets the pad's big skill, and for a new role it also puts the
// skill in its default slot. For a mage or taoist only one particular skill becomes the big one,
// and others leave it alone; for the rest it is set to 0.
void PanelModel::loadDefaultSkill(unsigned short skill) {
  const int occupation = host()->occupation;
  const bool casts = occupation == OccuMagic || occupation == OccuTaoist;
  GGAME::SkillPad& pad = GGAME::UIRoot::getInstance()->skillPad();
  if (!casts) {
    pad.setBigSkill(0);
  } else if (skill == (occupation == OccuMagic ? SKILL_THUNDER : SKILL_SOUL_FIRE)) {
    pad.setBigSkill(skill);
    pad.loadDefMagicSkill();
  }
  if (!isNewRole) return;
  for (const auto& place : defaultSlots) {
    // Occupations other than mage and taoist use the warrior's rows. For a mage, skill 31 finds
    // slot 0, which is both saved and set on the pad.
    if (place.skill != skill || place.occupation != (casts ? occupation : OccuWarrior)) continue;
    GUserLocalMgr::getInstance()->saveUserLocalSkill(place.slot, std::to_string(skill));
    pad.setSkillIdByIndex(place.slot, skill);
  }
}

// Passing lines

void PanelModel::addTopLeftTips(int kind, const std::string& line) {
  if (notify) notify->addTopLeftTips(kind, line);
}

void PanelModel::addLeftTips(int kind, const std::string& line) {
  if (notify) notify->addLeftTips(kind, line);
}

void PanelModel::addRightTips(int kind, const std::string& line) {
  if (notify) notify->addRightTips(kind, line);
}

void PanelModel::addGoodsTips(const GGoods* goods) {
  if (goods) addTopLeftTips(0, goods->dispname + " " + text(TextKey::finded));
}

void PanelModel::addCheckMPTips() {
  const std::string tip = text(TextKey::skill_no_mp);
  addTopLeftTips(0, tip);
  GGAME::ClassicListener::getInstance()->addTip(GGAME::ClassicListener::TipColor::Red, tip);
}

void PanelModel::addCallMessageString(const std::string& document) {
  // Calls that come while there is no panel for them are dropped, not queued for later.
  if (notify && !document.empty() && notify->getPanelCall()) banner_.add(document);
}

// The belt

void PanelModel::setGoods(int cell, GGoods* goods) {
  if (notify) notify->onGoodsChanged(cell, goods);
}

void PanelModel::deleteGoods(int cell) {
  if (notify) notify->onGoodsDeleted(cell);
}

void PanelModel::setGoodsVisible(int cell, bool visible) {
  if (notify && getBeltGoods(cell)) notify->notifyGoodsVisible(cell, visible);
}

void PanelModel::setGoodsVisibleDelay(int cell, bool visible) {
  // The cast turns a negative cell into a huge number, so one comparison rejects both ends.
  if (size_t(cell) >= cellsToShow_.size()) return;
  // Only notes the wish. A later call for the same cell replaces it, and each accepted call
  // restarts the belt's clock for all cells.
  cellsToShow_[size_t(cell)] = visible;
  elapsed_.belt = 0;
}

GGoods* PanelModel::getBeltGoods(int cell) const { return host()->belt.getGoods(cell); }

// True means that the request was sent, not that the server has granted it.
bool PanelModel::useGoods(int cell) {
  if (!getBeltGoods(cell) || !GASSIST::GoodsMgr::getInstance()->canUse(CarryBelt, cell)) return false;
  requests()->requestUseGoods(CarryBelt, cell);
  return true;
}

// The line that the player types

bool PanelModel::sendMessage(const std::string& line) {
  if (line.empty()) return true;
  // A repeated line moves to the end, so the history holds each line once.
  std::erase(history_, line);
  history_.push_back(line);
  if (history_.size() > historyLength) history_.pop_front();
  // The cursor stands one past the newest line, so the first getPreContent returns what was just
  // sent.
  historyCursor_ = history_.size();
  return say(line);
}

// Takes its own copy to filter, so the history keeps the line as it was typed.
bool PanelModel::say(std::string line) {
  StringTool::filterSensitiveWords(line);
  return models()->getMessageModel()->sendMesage(line);
}

// At the oldest line it gives "" and the cursor stays.
std::string PanelModel::getPreContent() { return historyCursor_ > 0 ? history_[--historyCursor_] : ""; }

std::string PanelModel::getNextContent() {
  return historyCursor_ + 1 < history_.size() ? history_[++historyCursor_] : "";
}

void PanelModel::privateChat(const std::string& name) {
  if (notify && !name.empty()) notify->privateChat(ChatPrefix::privateLine + name + " ");
}

// Buttons

void PanelModel::changeAtkMode() {
  if (host()->forbidChangeAtkMode()) return addSystemLine(text(TextKey::change_atk_mode_forbid_tips));
  // Steps through the modes and back to 0: with six names, 4 asks for 5, and 5 asks for 0.
  // atkMode_ doesn't change here but in setAtkMode.
  requests()->requestChangeAtkMode(atkMode_ + 1u < std::size(atkModeKeys) ? atkMode_ + 1 : 0);
}

void PanelModel::changeSound() {
  auto* sounds = GRES::GTzFloorVoiceMgr::getInstance();
  sounds->setVoicePlaying(!sounds->isVoicePlaying());
  if (notify) notify->changeSound();
}

void PanelModel::openSound(bool on) {
  GRES::GTzFloorVoiceMgr::getInstance()->setVoicePlaying(on);
  if (notify) notify->openSound(on);
}

void PanelModel::onRestClick() { host()->switchPetState(); }

void PanelModel::onPickClick() {
  const auto may = [](GStateType next) { return host()->stateMachine.getIdleByNextState(next); };
  // The hero must be able to go on to at least one of these three states from the current one.
  if (!may(GStateType::Cast) && !may(GStateType::Attack) && !may(GStateType::Run)) return;
  // Picking up doesn't cut into a request under way or a target already being tracked.
  if (GNET::GNetReqeustMgr::getInstance()->isRequesting() || host()->tracker.getKind() != GTrackMgr::None) return;
  autoPick = GASSIST::GCombatAssist::getInstance()->runNearestGoodByCell();
}

void PanelModel::onHookClick() {
  // A reference, so the switch below writes the flag that GGameMgr holds.
  bool& on = GGAME::GGameMgr::getInstance()->autoFight;
  // A dead hero can still switch automatic fighting off, but not on.
  if (host()->dead && !on) return;
  on = !on;
  if (!on) host()->trackClear();
  if (notify) notify->onAutoFightChanged(on);
  GGAME::ClassicListener::getInstance()->onAutoFightChanged(on);
}

void PanelModel::stopAutoFight() {
  // onHookClick toggles, so it may be called only while the flag is set; going through it also
  // clears the tracking and tells both listeners.
  if (GGAME::GGameMgr::getInstance()->autoFight) onHookClick();
}

void PanelModel::askToLeave() {
  GGAME::dialogs::confirm(text(TextKey::main_tip_confirm_out), [] { models()->getPanelModel()->onOutGame(); });
}

void PanelModel::askToExit() { GGAME::dialogs::confirm(text(TextKey::main_tip_confirm_exit), onExitGame); }

/// Without a line the server can't let the hero go, nor tell of the others.
void PanelModel::onOutGame() {
  if (GGAME::GGameMgr::getInstance()->rejected) return;  // a notice says why, and ends the game
  auto* network = GNET::GNetWorkMgr::getInstance();
  if (network->isLineLost()) return network->logInAgain();
  setLeaving(true);
  requests()->requestOut();
}

void PanelModel::onOutGameRefused() {
  setLeaving(false);
  GGAME::dialogs::tell(GSET::StringConfigMgr::getInstance()->getPreString(TextKey::main_out_refused_tip));
}

// Serves both the start of the wait and its refusal; either way the clock starts again from 0, so
// time from an earlier attempt doesn't count.
void PanelModel::setLeaving(bool waits) {
  outGame = waits;
  elapsed_.outGame = 0;
  GGAME::dialogs::withdraw(this);  // that the game has to close
  GGAME::UIRoot::getInstance()->setLeaving(waits);
}

// Handed to the dialog as a plain function, so it has no model to work on. The connection is
// closed before the engine is told to end.
void PanelModel::onExitGame() {
  GNET::GNetWorkMgr::getInstance()->close();
  engine::Director::end();
}

PanelModel* ModelManager::getPanelModel() { return get<PanelModel>(); }

}  // namespace GMODEL
