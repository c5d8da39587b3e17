/*
 * Holds the definitions and current values of the options, passes changes on to the storage and to
 * the parts of the game they touch, and answers questions about goods and timers. Read loads the
 * definitions, delayReadGood then sorts the goods into tabs, and initUserLocalData lays the
 * player's stored values over the defaults. A later change goes through emitMessageStateValue,
 * which stores it before changeState refreshes what depends on it. The index byOption_ and the tab
 * lists point into the maps configs_ and goodsByName_, whose entries keep their addresses when
 * others are added.
 */
#include "model/settings/GControllerSettingMenu.h"

#include <algorithm>
#include <charconv>
#include <set>

#include "base/GTime.h"
#include "base/StringTool.h"
#include "data/GGoodsConfigMgr.h"
#include "engine/io/json.h"
#include "model/settings/GUserLocalMgr.h"
#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/GStallMgr.h"

namespace GGAME {

using engine::Json;
using GASSIST::StringTool;
using GBASE::GTime;
using GCORE::GUserLocalMgr;

namespace {

// Turns the entry into its own text, so a tag is spelled exactly like its enumerator.
#define NAME(option) #option,
// Same list and same order as EventSMType, so typeNames[int(option)] is the tag: typeNames[0] is
// "display_name".
constexpr const char* typeNames[] = {ALL_OPTIONS(NAME)};
#undef NAME

constexpr int potion = 3, equipment = 4, otherConsumable = 8;  // types of goods
// Tabs share one range of numbers with the types of goods; a place on the body is moved up by 100
// to keep it apart from them.
constexpr int allGoodsTab = 0, firstBodyPlaceTab = 100;
constexpr const char *autoPickSuffix = "_a", *showNameSuffix = "_s";
constexpr int64_t durationWarningPause = 120'000;

// Visits the elements of the list under the key in their order; an element that cannot be fetched
// is skipped.
void forEach(const Json& object, const char* key, auto&& visit) {
  const Json list = object.value(key, Json());
  for (int index = 0; index < list.size(); ++index)
    if (Json element; list.Get(index, element)) visit(element);
}

// Until stored settings arrive, the value is the default. Only protect_hp_low_good gets a list of
// goods to choose from.
SetMenuConfig readOption(const Json& element) {
  SetMenuConfig config;
  element.Get("tag", config.tag);
  element.Get("name", config.name);
  element.Get("tip", config.tip);
  element.Get("num", config.defaultValue);
  if (config.tag == typeNames[int(EventSMType::protect_hp_low_good)])
    forEach(element, "arrayList", [&](const Json& goods) { config.goodsNames.push_back(goods.value("name", "")); });
  config.clearHero();
  return config;
}

// Equipment worn at places 1 and 2 gives the tabs 0, 4, 101 and 102. As this is a set, a place
// named twice still lists the goods once.
std::set<int> tabsOf(const GSET::GGoodsConfig& goods) {
  std::set<int> tabs{allGoodsTab, goods.type};
  if (goods.type == equipment)
    for (int place : goods.loc) tabs.insert(firstBodyPlaceTab + place);
  return tabs;
}

// Changes only A to Z; other bytes, such as those of UTF-8 letters, stay as they are.
std::string lowerCase(std::string text) {
  for (char& letter : text)
    if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
  return text;
}

GCORE::GPlayerHost* host() { return GCORE::GPlayerHost::getInstance(); }

}  // namespace

// Loading

void GControllerSettingMenu::Read(const char* data, int len) {
  Json table;
  // Returns before anything is touched, so definitions from an earlier load survive a bad file.
  if (!table.parse(data, size_t(len))) return engine::log("cfg_set.json cannot be read");
  for (const char* group : {"basic", "protect", "skill"}) {
    forEach(table, group, [&](const Json& element) {
      const SetMenuConfig config = readOption(element);
      // emplace keeps the first definition of a tag; a repeated one, in this load or a later one,
      // is ignored.
      configs_.emplace(config.tag, config);
    });
  }
  // Has to follow the loop over the groups. An option whose tag was in none of them gets null,
  // which the getters treat as off, "" or 0.
  for (size_t option = 0; option < byOption_.size(); ++option)
    byOption_[option] = getSetMenuConfigByTag(typeNames[option]);

  goodsTypes.clear();
  goodsTypeNames.clear();
  goodsTypeLists.clear();
  forEach(table, "goodType", [&](const Json& tab) {
    int type = 0;
    if (!tab.Get("type", type)) tab.GetCompatible("type", type);
    goodsTypes.push_back(type);
    goodsTypeNames.push_back(tab.value("name", ""));
    // Creates the empty list now, because delayReadGood fills only tabs that it finds here.
    goodsTypeLists[type] = {};
  });
  // On the first load there are no goods yet and delayReadGood is called from elsewhere. On a
  // repeat the lists were just emptied and need filling again.
  if (!goodsByName_.empty()) delayReadGood();  // the table has come again
}

void GControllerSettingMenu::delayReadGood() {
  // Without this a second call would list the goods twice. The entries in goodsByName_ stay, and
  // so do the player's choices in them.
  for (auto& [type, list] : goodsTypeLists) list.clear();
  const auto* table = GSET::GGoodsConfigMgr::getInstance();
  for (const GSET::GGoodsConfig& goods : table->rows()) {
    // Goods are kept by name, so only the row that the table returns for a name counts; others
    // would put the same entry into a tab again.
    if (table->getGoods(goods.name) != &goods) continue;  // a name that comes again
    Goodstruct& entry = goodsByName_[goods.name];
    entry.name = goods.name;
    for (int tab : tabsOf(goods))
      if (const auto list = goodsTypeLists.find(tab); list != goodsTypeLists.end()) list->second.push_back(&entry);
  }
}

// Called by GUserLocalMgr::loadFromJson once its settings and goods are filled. It reads both, so
// it must not run before.
void GControllerSettingMenu::initUserLocalData() {
  const auto* stored = GUserLocalMgr::getInstance();
  for (auto& [tag, config] : configs_) {
    config.value = stored->getUserLocalByKey(tag);
    // A stored empty text is a real choice where the default is not a number. For a numeric
    // default, or when nothing was stored, an empty value falls back to the default.
    const bool mayBeEmpty = stored->hasUserLocal(tag) && !StringTool::isDigital(config.defaultValue);
    if (config.value.empty() && !mayBeEmpty) config.clearHero();
  }
  for (auto& [name, entry] : goodsByName_) {
    // Goods without a stored text give "", which is not "0", so both flags are on until the player
    // turns them off.
    entry.autoPick = stored->getUserLocalGoodByKey(name + autoPickSuffix) != "0";
    entry.showName = stored->getUserLocalGoodByKey(name + showNameSuffix) != "0";
  }
  // setUp alone keeps what the slots remember; a fresh object drops the times and notices of the
  // previous session.
  potions_ = {};
  potions_.setUp(*this);
  practiceLastTick_ = 0;
  // Values loaded here do not pass through changeState, so the screen and the joystick are
  // adjusted by hand.
  change_mobile_screen();
  change_mobile_rocker();
  UIRoot::getInstance()->prepare(LateWindow::Settings);
}

// Options

const char* GControllerSettingMenu::tagOf(EventSMType option) { return typeNames[size_t(option)]; }

const SetMenuConfig* GControllerSettingMenu::getSetMenuConfigByTag(const std::string& tag) const {
  const auto found = configs_.find(tag);
  return found == configs_.end() ? nullptr : &found->second;
}

std::string GControllerSettingMenu::getStateStringByTag(EventSMType option) const {
  if (const SetMenuConfig* config = getConfig(option)) return config->value;
  engine::log("not find this tag :%d to string  by SetMenuConfig\n", int(option));
  return "";
}

// Reads the leading decimal number: "12ab" gives 12. Empty text, text without a leading number and
// a number too large for int leave 0.
int GControllerSettingMenu::getNumberByTag(EventSMType option) const {
  int number = 0;
  if (const SetMenuConfig* config = getConfig(option))
    std::from_chars(config->value.data(), config->value.data() + config->value.size(), number);
  return number;
}

void GControllerSettingMenu::emitMessageState(EventSMType option, int value) {
  emitMessageState(option, std::to_string(value));
}

void GControllerSettingMenu::emitMessageState(EventSMType option, const std::string& value) {
  if (const SetMenuConfig* config = getConfig(option)) emitMessageStateValue(config->tag, value);
}

void GControllerSettingMenu::emitMessageStateValue(const std::string& tag, const std::string& value) {
  const auto found = configs_.find(tag);
  // An unchanged value ends here, which spares a message to the server and a refresh.
  if (found == configs_.end() || found->second.value == value) return;
  // Has to come before changeState, whose refreshes read the option again.
  found->second.value = value;
  GUserLocalMgr::getInstance()->saveUserLocal(tag, value);
  // The position in byOption_ is the option's number. A tag that is defined but not in EventSMType
  // gives the number behind scene_scale, for which changeState does nothing.
  changeState(EventSMType(std::ranges::find(byOption_, &found->second) - byOption_.begin()));
}

void GControllerSettingMenu::changeState(EventSMType option) {
  using enum EventSMType;
  auto* players = GCORE::GPlayerRemoteMgr::getInstance();
  switch (option) {
    case display_name:
      players->update_display_name(getStateByTag(option));
      return GCORE::GStallMgr::getInstance()->updateAllNameDisplay();
    case goods_tip:
    case goods_filter:
      return GCORE::GMapGoodsMgr::getInstance()->setAutoShowLabel();
    case auto_pick:
    case pick_filter:
      return host()->compareTouchHostCell(false);
    case show_name_title:
      host()->updateLBuffer();
      return players->updateAllLBufferDisplay();
    case show_name_all:
      host()->updateNameDisplay();
      players->updateAllNameDisplay();
      return GCORE::GStallMgr::getInstance()->updateAllNameDisplay();
    case simple_monster:
      return GCORE::GMonsterMgr::getInstance()->updateSimpleDisplay();
    case simple_player:
      players->updateAllModalDisplay();
      host()->updateArmor();
      host()->updateWeapeon();
      return GCORE::GStallMgr::getInstance()->updateAllModalDisplay();
    case hide_body:
      return GCORE::GMonsterMgr::getInstance()->setAutoShowHide();
    case mobile_screen:
      return change_mobile_screen();
    case mobile_screen_num:
      // The width matters only while the adjustment is on; turning it on later applies the width
      // too.
      if (isCan_mobile_screen()) change_mobile_screen();
      return;
    case mobile_rocker:
      return change_mobile_rocker();
    case scene_scale:
    case scene_scale_num:
      return GGameMgr::getInstance()->updateGameSceneScale();
    default:  // the others are asked for when they are needed
      // Relies on the order in EventSMType. The object is not replaced here, so changing a
      // threshold does not make the slots forget their last use.
      if (option >= protect_drop_drug && option <= protect_mp_special_time) potions_.setUp(*this);
  }
}

void GControllerSettingMenu::change_mobile_screen() const {
  UIRoot::getInstance()->fitNotch(isCan_mobile_screen(), get_mobile_screen_num());
}

void GControllerSettingMenu::change_mobile_rocker() const {
  UIRoot::getInstance()->switchJoyStick(isCan_mobile_rocker());
}

void GControllerSettingMenu::openSettingMenu() { UIRoot::getInstance()->onShortcut(Shortcut::Settings); }

// Goods

void GControllerSettingMenu::emitMessageGood(const std::string& goodsName, int flag, int value) {
  const auto found = goodsByName_.find(goodsName);
  if (found == goodsByName_.end()) return;
  const bool isPick = flag == GoodsAutoPick;
  // Stores the new value and compares the old one in one step; if they are equal, nothing is
  // written. A flag other than GoodsAutoPick means the shown name.
  if (std::exchange(isPick ? found->second.autoPick : found->second.showName, value) == value) return;
  GUserLocalMgr::getInstance()->saveUserLocalGood(goodsName + (isPick ? autoPickSuffix : showNameSuffix),
                                                  std::to_string(value));
  isPick ? host()->compareTouchHostCell(false) : GCORE::GMapGoodsMgr::getInstance()->setAutoShowLabel();
}

bool GControllerSettingMenu::getGoodAutopickByName(const std::string& name) const {
  const auto found = goodsByName_.find(name);
  return found != goodsByName_.end() && found->second.autoPick == 1;
}

bool GControllerSettingMenu::getGoodShownameByName(const std::string& name) const {
  const auto found = goodsByName_.find(name);
  return found != goodsByName_.end() && found->second.showName == 1;
}

int GControllerSettingMenu::getGoodIdByName(const std::string& name) {
  const auto* goods = GSET::GGoodsConfigMgr::getInstance()->getGoods(name);
  return goods && !name.empty() ? goods->id : -1;
}

int GControllerSettingMenu::getConsumablesGoodIdByName(const std::string& name) {
  const auto* table = GSET::GGoodsConfigMgr::getInstance();
  const auto* goods = table->getGoods(name);
  if (!goods) {
    // Only when the exact name fails are the rows searched without regard to capitals. The name
    // found is looked up again, so a repeated name leads to the row the table prefers.
    const auto named = std::ranges::find(table->rows(), lowerCase(name), [](auto& row) { return lowerCase(row.name); });
    if (named != table->rows().end()) goods = table->getGoods(named->name);
  }
  // Goods of another type give -1, even if the name is known.
  return goods && (goods->type == potion || goods->type == otherConsumable) ? getGoodIdByName(goods->name) : -1;
}

int GControllerSettingMenu::getIndexGoodByIdBelt(int configId) const {
  return AutoPotions::findGoods(GCORE::CarryBelt, configId);
}

int GControllerSettingMenu::getIndexGoodByIdBag(int configId) const {
  return AutoPotions::findGoods(GCORE::CarryBag, configId);
}

int GControllerSettingMenu::getGoodsByPositionInBody(int position) const {
  const GCORE::GGoods* goods = host()->body.getGoods(position);
  return goods ? goods->configId : 0;
}

// Timers

bool GControllerSettingMenu::canDurationWarning() {
  const int64_t now = GTime::getCurrentTick();
  // A refusal leaves the time alone, so asking often does not prolong the pause. After a yes at
  // tick 500000, tick 619999 is refused and 620000 accepted.
  if (!getStateByTag(EventSMType::duration_warning) || now - lastDurationWarning_ < durationWarningPause) return false;
  lastDurationWarning_ = now;
  return true;
}

// Only asks; the interval starts anew when setUserSkillTime is called, so until then the answer
// stays yes while the option is on.
bool GControllerSettingMenu::canAutoSkill() const {
  return getStateByTag(EventSMType::skill_auto_practice) &&
         GTime::getCurrentTick() - practiceLastTick_ >= getNumberByTag(EventSMType::skill_auto_practice_time);
}

std::string GControllerSettingMenu::getAutoSkillName() const {
  return getStateStringByTag(EventSMType::skill_auto_practice_num);
}

void GControllerSettingMenu::setUserSkillTime() { practiceLastTick_ = GTime::getCurrentTick(); }

}  // namespace GGAME
