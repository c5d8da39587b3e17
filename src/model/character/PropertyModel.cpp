/*
 * Carries changes of the hero's gear, looks, numbers and skills to the registered views, and sends
 * the player's choices to the server. Calls that name a position go through viewOf, which picks
 * the zodiac, star or main view; the rest speak to propertyNotify alone and skip it while it is
 * unset. Figures are read from the host and the bag at each call, so those must be up to date
 * before a change is announced. Skill paging shares curSkillPage_, and every redraw ends in
 * skillPage. showSkillDialog has to come before updateSkillKey, because it records which skill the
 * key is for.
 */
#include "model/character/PropertyModel.h"

#include <span>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GResMgr.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;

namespace GMODEL {
namespace {

using Lines = PropertyNotify::Lines;

GPlayerHost* host() { return GPlayerHost::getInstance(); }
GNET::GNetBehaviorMgr* server() { return GNET::GNetBehaviorMgr::getInstance(); }
auto& skills() { return GSkillMgr::getInstance()->all(); }

// One row of an attribute list: which text labels it, which slot of the host's attributes it reads
// and how the figure is written.
struct AttributeLine {
  enum Form { Percent, Range, Plain, Wide };

  const char* key;
  size_t slot;  // of a range the lower one
  Form form = Percent;
  int64_t factor = 1;

  // With the slot at 3, a Percent row of factor 10 ends in " +30%". A Range row whose two slots
  // hold 5 and 9 ends in " 5-9"; the factor touches only the lower figure, so ranges keep it at 1.
  std::string text() const {
    const std::string label = GSET::text(key), value = std::to_string(host()->attributes[slot] * factor);
    if (form == Percent) return label + " +" + value + "%";
    if (form == Range) return label + " " + value + "-" + std::to_string(host()->attributes[slot + 1]);
    return label + (form == Wide ? "   " : " ") + value;
  }
};
using enum AttributeLine::Form;

// The order here is the order of the lines in the window. Rows without a form are percentages, and
// a Range row also uses the slot after its own, so 0 stands for slots 0 and 1.
constexpr AttributeLine basicLines[] = {
    {TextKey::def, 0, Range},    {TextKey::pdef, 2, Range},       {TextKey::atk, 4, Range},
    {TextKey::patk, 6, Range},   {TextKey::datk, 8, Range},       {TextKey::magic_avoid, 14},
    {TextKey::poison_avoid, 24}, {TextKey::poison_recovery, 23},  {TextKey::spirit_recovery, 28},
    {TextKey::mp_recovery, 29},  {TextKey::atk_stiff, 16, Plain}, {TextKey::accuracy, 10, Wide},
    {TextKey::agility, 11, Wide}};

constexpr AttributeLine specialLines[] = {{TextKey::crit_title, 17},
                                          {TextKey::aggress_title, 43},
                                          {TextKey::def_title, 61},
                                          {TextKey::pdef_title, 63},
                                          {TextKey::guard_break_title, 47},
                                          {TextKey::back_injury_title, 37},
                                          {TextKey::hp_increase_title, 52},
                                          {TextKey::mp_increase_title, 53},
                                          {TextKey::player_drop_title, 48},
                                          {TextKey::monster_drop_title, 49, Percent, 10},
                                          {TextKey::anti_paralysis_title, 40},
                                          {TextKey::ad_injury_decrease_title, 45},
                                          {TextKey::ap_injury_decrease_title, 46},
                                          {TextKey::suck_blood_title, 36}};

Lines textsOf(std::span<const AttributeLine> table) {
  Lines lines;
  for (const AttributeLine& line : table) lines.push_back(line.text());
  return lines;
}

// Any value other than the two tested, unknown ones included, falls back to the warrior text.
const char* occupationKey(int occupation) {
  return occupation == OccuMagic ? TextKey::magic : occupation == OccuTaoist ? TextKey::taoist : TextKey::warrior;
}

// Changes the local skill at once and then reports it, without waiting for an answer.
void giveKey(GSkillBase& skill, int key) {
  skill.key = GGAME::SkillKey(key);
  server()->requestUpdateSkillShortcut(skill.id, skill.key);
}

}  // namespace

// What is worn

void PropertyModel::setGoods(int position) {
  // Reads what the body holds now, so the body must be changed before this is called. An empty
  // position is handled as a removal.
  GGoods* goods = getBodyGoods(position);
  if (!goods) return deleteGoods(position);
  if (auto* view = viewOf(position)) view->onGoodsChanged(position, goods);
  // A worn fashion armour ends the display that deleteGoods switches on when the same position is
  // emptied.
  if (position == LocFashion) setFashionNudeShow(false);
}

void PropertyModel::deleteGoods(int position) {
  if (position == LocFashion) setFashionNudeShow(true);
  if (auto* view = viewOf(position)) view->deleteGoods(position);
}

void PropertyModel::setGoodsVisible(int position, bool visible) {
  if (auto* view = viewOf(position)) view->notifyGoodsVisible(position, visible);
}

void PropertyModel::showAllGoods() {
  if (propertyNotify) propertyNotify->showAllGoods();
  // The main view has just shown its own goods, so this walk starts at 14, the first zodiac
  // position. A position in neither range still reaches the main view through viewOf.
  for (int position = zodiacPositions.first; position < GBodyCarry::MaxSize; ++position)
    setGoodsVisible(position, true);
}

GGoods* PropertyModel::getBodyGoods(int position) const { return host()->body.getGoods(position); }
// The pointer turns into the answer: null, an empty position, is false.
bool PropertyModel::hasFashionArmor() const { return getBodyGoods(LocFashion); }
bool PropertyModel::hasBambooHat() const { return getBodyGoods(LocHat); }

// Only asks the server for the move; nothing on the body changes here. With a full bag no request
// is sent and the negative cell is the caller's sign of it.
int PropertyModel::unloadEquip(int position) {
  constexpr int helmet = 2;  // the hat is worn over it
  const int cell = models()->getBagModel()->getFirstEmptyPos();
  // While a hat is worn, a request for position 2 moves the hat instead, so baring the head takes
  // two calls. The returned cell is then the hat's.
  if (cell >= 0)
    server()->requestMoveGoods(CarryBody, position == helmet && hasBambooHat() ? LocHat : position, CarryBag, cell);
  return cell;
}

// Looks and names

void PropertyModel::changeFashion() {
  host()->switchHair();
  host()->switchFashion();
}

void PropertyModel::onFashionChanged(bool shown) {
  if (propertyNotify) propertyNotify->onFashionChanged(shown);
}

void PropertyModel::setFashionNudeShow(bool nude) {
  if (propertyNotify) propertyNotify->notifyFashionNudeDisplay(nude);
}

void PropertyModel::notifyHairChange(int hair) {
  if (propertyNotify) propertyNotify->onHairChanged(hair);
}

int PropertyModel::getSex() const { return host()->sex; }
int PropertyModel::getHairId() const { return host()->hair; }

void PropertyModel::setRoleName(const std::string& name) {
  if (propertyNotify) propertyNotify->setRoleName(name);
}

void PropertyModel::notifyGuildInfoChanged() {
  if (!propertyNotify) return;
  GuildModel* guild = models()->getGuildModel();
  // Without a guild the text is wholly empty, which keeps a lone space or title out of the window.
  propertyNotify->setGuildInfo(guild->getGuildName().empty() ? "" : guild->getGuildName() + " " + guild->getMyTitle());
}

// Numbers

void PropertyModel::onAttrChanged() {
  if (propertyNotify) {
    propertyNotify->updateAttrBasic(textsOf(basicLines));
    propertyNotify->updateAttrSpecial(textsOf(specialLines));
  }
  // Stands outside the check, as the panel needs the update even when no property view is
  // registered.
  models()->getPanelModel()->updateTopTips();
}

void PropertyModel::onStateChanged() {
  if (!propertyNotify) return;
  using std::to_string;
  constexpr auto i2money = GASSIST::StringTool::i2money;
  const std::pair<const char*, std::string> rows[] = {
      {TextKey::occupation, GSET::text(occupationKey(host()->occupation))},
      {TextKey::gm_name_level, to_string(host()->level)},
      {TextKey::cur_exp, i2money(host()->exp)},
      {TextKey::lv_exp, i2money(host()->nextExp)},
      {TextKey::hp_val, to_string(host()->hpMax)},
      {TextKey::mp_val, to_string(host()->mpMax)},
      {TextKey::diamond, "0"},
      {TextKey::coin, i2money(models()->getBagModel()->gold)},
      {TextKey::gem, i2money(models()->getBagModel()->gem)},
      {TextKey::pay_for, "0"}};
  // Both lists grow in the same step, so a label and its value share one index.
  Lines labels, values;
  for (const auto& [key, value] : rows) {
    labels.push_back(GSET::text(key));
    values.push_back(GSET::text(TextKey::colon) + value);
  }
  propertyNotify->updateState(labels, values);
}

void PropertyModel::openAttrNotify(bool open) {
  // The attribute feed and the goods duration feed are switched together, so each opening needs a
  // matching call with false.
  server()->requestOpenAttr(open);
  open ? server()->requestOpenGoodsDuration() : server()->requestCloseGoodsDuration();
}

void PropertyModel::openSkillNotify(bool open) { server()->requestSkillExpNotify(open); }

// Skills

void PropertyModel::loadSkill() {
  // 0 means that no page was chosen yet; from 1 on this does nothing.
  if (curSkillPage_ < 1) skillPage(curSkillPage_ = 1);
}

// Skills may have been lost since the last drawing: on page 3 with only 2 pages left, page 2 is
// drawn.
void PropertyModel::reloadSkill() { skillPage(curSkillPage_ = std::min(std::max(curSkillPage_, 1), totalSkillPage())); }

void PropertyModel::updateSkillInfo() {
  if (curSkillPage_ >= 1) skillPage(curSkillPage_);
}

void PropertyModel::nextSkillPage() {
  if (curSkillPage_ < totalSkillPage()) skillPage(curSkillPage_ + 1);
}

void PropertyModel::preSkillPage() {
  if (curSkillPage_ > 1) skillPage(curSkillPage_ - 1);
}

// Doesn't check the page against the total; the callers above keep it in range. The manager is
// given a page counted from 0, hence the minus one.
void PropertyModel::skillPage(int page) {
  if (!propertyNotify) return;
  // Stored only once a view is known to exist, so turning pages without a window changes nothing.
  curSkillPage_ = page;
  std::vector<GSkillBase*> shown;
  GSkillMgr::getInstance()->findSkillByPage(shown, page - 1, propertyNotify->pageOfSkill());
  propertyNotify->updateSkill(shown, std::to_string(page) + "/" + std::to_string(totalSkillPage()));
}

int PropertyModel::totalSkillPage() const {
  if (!propertyNotify) return 0;
  // If SKILL_ATTACK isn't there, find gives the end and all skills count.
  const int listed = int(std::distance(skills().begin(), skills().find(SKILL_ATTACK)));  // the pages end before it
  const int size = propertyNotify->pageOfSkill();
  // Rounds up, so a partly filled page counts: 17 skills at 8 a page give (17 + 7) / 8 = 3. The
  // view must answer a size above zero.
  return (listed + size - 1) / size;
}

void PropertyModel::showSkillDialog(GSkillBase* skill) {
  if (!skill) return;
  // Kept for updateSkillKey, which gets only the key from its caller.
  selectSkill_ = skill->id;
  const auto* config = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(skill->id);
  if (!config) return;
  GGAME::UIRoot::getInstance()->openSkillKeyDialog(
      GRES::GResMgr::getInstance()->getSkillNormalStaticFrame(config->icon), shownSkillName(skill->id),
      skill->key == GGAME::SkillKeyNone ? -1 : int(skill->key));
}

void PropertyModel::updateSkillKey(int key) {
  // Nothing happens before a first dialog, or when the chosen skill has been lost since.
  if (!selectSkill_ || !skills().contains(*selectSkill_)) return;
  // A key belongs to one skill. If another skill holds key 3, it is released, and the server told,
  // before the chosen skill receives 3.
  for (auto& [id, other] : skills())
    if (id != *selectSkill_ && other.key == key) giveKey(other, GGAME::SkillKeyNone);
  giveKey(skills().at(*selectSkill_), key);
  updateSkillInfo();
}

std::string shownSkillName(unsigned short skillId) {
  const auto* config = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(skillId);
  // An unknown skill gives an empty text; one with a blank name is shown by its effect name.
  return !config ? "" : config->name.empty() ? config->effectName : config->name;
}

PropertyModel* ModelManager::getPropertyModel() { return get<PropertyModel>(); }

}  // namespace GMODEL
