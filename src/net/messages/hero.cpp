// All about the local player at once: on entering the game, and when its values change together.
#include <algorithm>

#include "model/character/PropertyModel.h"
#include "model/friends/FriendModel.h"
#include "model/goods/StoreModel.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "model/team/TeamModel.h"
#include "model/trade/StallModel.h"
#include "model/trade/TradeModel.h"
#include "net/messages/Common.h"
#include "net/messages/Titles.h"
#include "scene/GSceneGame.h"
#include "widget/UIRoot.h"
#include "world/skills/GSkillMgr.h"

namespace GNET {

namespace {

// Part of both the full hero and DoGameMessage_UpdatePlayer(), so a change to its fields alters
// how both messages are read.
struct Vitals {
  u32 hp, mp, exp, nextExp, hpMax, mpMax;

  void apply() const {
    host()->setHP(int(hp));
    host()->setMP(int(mp));
    host()->setExp(exp);
    host()->nextExp = nextExp;
    host()->hpMax = int(hpMax);
    host()->mpMax = int(mpMax);
  }
};

struct Strengths {
  std::array<u16, 10> ranges;  // least and most of the two defences and the three attacks
  // The unused value still has to be read, or what follows in the message would shift.
  u16 bagLimit, unused;

  void apply() const {
    // Fills slots 0 to 9. The later slots come through onAttrNotify(), except for the bag's limit,
    // which has its own slot here.
    std::copy(ranges.begin(), ranges.end(), host()->attributes.begin());
    host()->attributes[GCORE::GPlayerHost::bagLimitSlot] = bagLimit;
  }
};

/// JSON texts.
struct Belongings {
  // The fields follow the message, not the order in which apply() uses them; the five unused texts
  // keep the skills and settings in their place.
  LongText bag, body, belt, store, reserve;
  std::array<LongText, 5> unused;
  LongText skills, settings, scriptSettings;

  void apply() const {
    host()->bag.loadFromJsonCfg(bag);
    host()->body.loadFromJsonCfg(body);
    host()->belt.loadFromJsonCfg(belt);
    host()->store.loadFromJsonCfg(store);
    host()->reserve.loadFromJsonCfg(reserve);
    // Has to come before the skills: settings loaded after them could undo what the skills have
    // put there.
    GCORE::GUserLocalMgr::getInstance()->loadFromJson(settings);
    GCORE::GSkillMgr::getInstance()->loadFromJsonCfg(skills);  // a new hero's go into the settings
    GCORE::GUserLocalMgr::getInstance()->loadScriptCfg(scriptSettings);
  }
};

// The whole message in its order. It is read in one go, then become() hands it to the player and
// tellWindows() to the models.
struct Hero {
  Text account, name;
  bool isNew;
  u16 level;
  u8 occupation, sex;
  u64 gold, gem;
  Vitals vitals;
  u16 pkValue;
  Strengths strengths;
  Belongings belongings;
  u32 buffers;
  u8 atkMode, teamMode, pickMode;
  Text guild;
  u8 hair, fashion, stallCells;
  List<u8, u8> lBuffers;
  Ranks ranks;
  u8 gm, storePages;
  Honours honours;
  u16 battleFashion;
  u8 autoUseMode;
};

/// After a reconnect. All this may have ended or changed when nobody listened.
void catchUp() {
  models()->getGuildModel()->forgetSiege();
  // There may be no game scene at this moment.
  if (auto* game = GGAME::GGameMgr::getInstance()->sceneGame) game->castleState.setActive(false);
  models()->getTradeModel()->abandon();
  GGAME::UIRoot::getInstance()->hideDeath();
  models()->getGuildModel()->loadGuildInfo();
  models()->getStallModel()->reloadTGStall();
}

// Takes over all that belongs to the player itself. It runs before tellWindows(), so the windows
// find the new values.
void become(const Hero& hero) {
  auto& player = *host();
  player.account = hero.account;
  player.setRoleName(hero.name);
  player.setLevel(hero.level);
  player.occupation = hero.occupation;
  player.sex = hero.sex;
  hero.vitals.apply();
  hero.strengths.apply();
  // Relies on the map still being absent on a first entry, the same sign by which
  // DoGameMessage_InitializePlayer() knows a reconnect.
  models()->getPanelModel()->isNewRole = hero.isNew && !player.getMap();  // a reconnect isn't its first entry
  hero.belongings.apply();
  player.setGold(int64_t(hero.gold));
  player.setGem(int64_t(hero.gem));
  player.savedBuffers = hero.buffers;
  player.setAtkMode(hero.atkMode);
  player.pickMode = hero.pickMode;
  player.teamMode = hero.teamMode;
  player.setPKVal(hero.pkValue);
  player.setHair(hero.hair);
  hero.ranks.giveTo(player);
  hero.honours.giveTo(player);
  player.setGuildName(hero.guild);
  player.updateDisplay();
  // 0 means none. The body has to be loaded by now, as the fashion is put on it.
  if (hero.battleFashion) player.body.wearBattleFashion(hero.battleFashion);
  player.setFashion(hero.fashion);
  player.setStartLBuffers(hero.lBuffers);
  player.savedBuffersFresh = true;
  player.isGM = hero.gm == 1;
}

void tellWindows(const Hero& hero) {
  models()->getPanelModel()->autoUseMode = hero.autoUseMode;
  models()->getStallModel()->setOpenedCells(hero.stallCells);
  models()->getStoreModel()->openedPage = hero.storePages;
  GGAME::UIRoot::getInstance()->skillPad().updateUserLocalData();
  // Both modes are kept twice, in the player and in the team's model, and must be set in both.
  models()->getTeamModel()->setOpenState(hero.teamMode);
  models()->getTeamModel()->onPickModeChanged(hero.pickMode);
  models()->getFriendModel()->load();
}

/// Which of the player's attributes the first values of the full list are. Those from 26 on follow in their order.
constexpr size_t firstSlots[] = {10, 11, 15, 17, 19, 18, 20, 21, 22, 14, 23, 24, 25, 13, 12};
// The table above covers slots 10 to 25 except 16; its fourth value, for instance, goes to slot
// 17. From here on value and slot run in step.
constexpr size_t orderedSlots = 26;

}  // namespace

void GNetWorkMgr::DoGameMessage_InitializePlayer(GMsg* msg) {
  const auto hero = read<Hero>(msg);
  // A player who already has a map was in the game before. The leftovers are cleared before the
  // new values come in.
  if (host()->getMap()) catchUp();
  host()->forgetPassing();  // also what came too late for the hero before
  become(hero);
  tellWindows(hero);
  // A hero can enter the game dead. catchUp() has hidden the death window, so dying is gone
  // through again if it still holds.
  if (host()->hp > 0) return;
  host()->dead = true;
  host()->goDead();
}

void GNetWorkMgr::DoGameMessage_UpdatePlayer(GMsg* msg) {
  const auto [level, vitals, strengths] = read<u16, Vitals, Strengths>(msg);
  host()->setLevel(level);
  vitals.apply();
  strengths.apply();
  // Display and windows are told last, when level, vitals and strengths are all in place.
  host()->updateDisplay();
  classic()->onAttributesChanged();
  models()->getPropertyModel()->onAttrChanged();
  models()->getPropertyModel()->onStateChanged();
}

void GNetBehaviorMgr::requestOpenAttr(bool open) { post(ExtRequestId::OpenAttr, u8(open)); }

void GNetBehaviorMgr::onAttrNotify(GMsg* msg) {
  // 15 values for the table and 38 for slots 26 to 63, so the message carries 53.
  const auto [first, rest] = read<std::array<u16, std::size(firstSlots)>, std::array<u16, 64 - orderedSlots>>(msg);
  auto& attributes = host()->attributes;
  for (size_t i = 0; i < first.size(); ++i) attributes[firstSlots[i]] = first[i];
  std::copy(rest.begin(), rest.end(), attributes.begin() + orderedSlots);
  host()->updateDisplay();
}

}  // namespace GNET
