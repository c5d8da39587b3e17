/*
 * Plays a mage's fight, menus and skill slots on the touch HUD, and the choice of a skill key on
 * the desktop. Scenes are set up on the server by moving heroes and spawning a monster, while
 * gestures go through the screen. Results are mostly read from the client's own hero, so a change
 * has to travel back from the server before a wait ends.
 */
#include "PadSteps.h"

#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/town/Townsfolk.h"
#include "shelf/AvatarCtrl.h"
#include "shelf/SkillCircle.h"
#include "support/Player.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMapTool.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using engine::Vec2;

namespace {

GCORE::GPlayerHost& hero() { return *GCORE::GPlayerHost::getInstance(); }
// Finds the server's counterpart of the client's hero by name, so it needs a hero who has entered
// the world.
sample::Hero& realHero(Player& player) { return *player.server().world().hero(hero().getName()); }

}  // namespace

void fightsWithThePad(Player& player) {
  constexpr int boar = 221;
  sample::World& world = player.server().world();
  sample::Hero& real = realHero(player);
  world.carry(real, {real.map, {36, 26}});
  player.lets(1);
  // The boar appears three cells from the hero, after a second in which his move can reach the
  // client.
  world.topic<sample::Monsters>().spawn(boar, {real.map, {39, 26}});
  player.lets(0.2f);
  player.taps(GASSIST::GMapTool::cellPos2worldPosWithScale({39, 26}) + Vec2{0, 15});
  player.waitsFor(named("target"));

  const auto experience = hero().exp;
  player.taps(named("pad/slot1"));
  // The shade over the slot shows that the tap on the skill took effect.
  player.waitsFor(named("slot1/shade"));
  player.lets(0.3f);
  player.photographs("a fireball from the pad");
  // One tap sets the hero fighting by himself, and the tap after the kill ends it. Experience is
  // the sign that the boar has fallen.
  player.taps(named("aux_hook"));
  player.waitsUntil([&] { return hero().exp != experience; });
  player.photographs("the hero fights by itself");
  player.lets(0.5f);
  player.taps(named("aux_hook"));
  player.lets(2);
  const auto gold = hero().gold;
  // A tap may fetch something other than coins, so it is repeated until the gold changes, five
  // times at most with three seconds for each walk.
  for (int taps = 0; taps < 5 && hero().gold == gold; ++taps) player.taps(named("aux_pick")), player.lets(3);
  EXPECT_GT(hero().gold, gold);

  // The first step of the check needs potions in belt cell 1, since the count is read through the
  // pointer.
  const int potions = hero().belt.getGoods(1)->count;
  player.taps(named("belt/cell1"));
  player.waitsUntil([&] { return hero().belt.getGoods(1)->count < potions; });
}

void opensAnotherPlayersMenu(Player& player) {
  sample::World& world = player.server().world();
  sample::Hero& wren = *world.hero("Wren");
  const GCORE::GCell cell{29, 20};
  // A reference into the server's own state. It keeps Wren at the cell while she is tapped and has
  // to be cleared at the end, or she would stay held for later steps.
  bool& held = world.topic<sample::Townsfolk>().errandOf(wren).held = true;
  world.carry(wren, {wren.map, cell});
  player.lets(0.5f);
  player.taps(GASSIST::GMapTool::cellPos2worldPosWithScale(cell) + Vec2{0, 40});
  player.taps(named("target"));
  player.waitsFor("Add friend");
  player.photographs("another player's menu");
  player.taps(Vec2{900, 500});  // beside it
  player.taps(named("target/close"));
  EXPECT_FALSE(player.sees(named("target")));
  held = false;
}

void fillsThePadAndTheBelt(Player& player) {
  player.taps(named("pad/switch"));
  player.waitsFor(named("pad/slot12/icon"));  // a caster's first big spell is there already
  player.taps("Skill");
  // Press, move and release are separate here so that a picture can be taken with the skill still
  // under the finger.
  player.presses(named("skills/cell2/icon"));
  player.moves(named("pad/slot4"));
  player.photographs("a skill on its way to the pad");
  player.releases();
  player.waitsFor(named("pad/slot4/icon"));

  player.drags(named("skillSet/skills"), Vec2{250, 700});
  player.lets(1);
  player.drags(named("goods/cell0/icon"), named("belt/cell5"));
  player.waitsUntil([] { return hero().belt.hasGoods(5); });
  player.photographs("a potion was moved along the belt");
  player.taps(named("skillSet/close"));
}

void opensTheFunctionBar(Player& player) {
  player.taps(named("func_fun"));
  player.lets(0.5f);
  player.photographs("the function bar");
  player.taps(named("func_fun"));
  // Waits for a button of the bar to vanish, so the next step starts with the bar folded.
  player.waitsUntil([&] { return !player.sees(named("func_rank")); });
}

void showsTheWheelAndTheAvatar(Player& player) {
  // One parent carries both widgets above the HUD, and removing it at the end takes both away.
  auto* stage = kit::put(ClassicRoot::running(), engine::Node::create(), {.z = 1500});
  kit::put(stage, engine::create<AvatarCtrl>(), {{60, -40}});
  kit::put(stage, SkillCircle::create(), {{680, 460}, kit::middle})->loadSkill();
  player.taps(named("item5"));
  player.lets(0.4f);
  player.photographs("the skill wheel and the avatar");
  stage->removeFromParent();
}

void givesASkillAKey(Player& player) {
  player.hits(engine::key::F11);
  player.taps(named("entry0/skillButton"));
  player.taps(named("skillKeys/cf2"));
  player.photographs("a key for a skill");
  player.taps(named("skillKeys/confirm"));
  // The choice counts once the skill manager has it: skill 21 must be found under SkillKey 12. F11
  // then shuts the window it opened.
  player.waitsUntil([] { return GCORE::GSkillMgr::getInstance()->getSkillId(SkillKey(12)) == 21; });
  player.photographs("the skills with their keys");
  player.hits(engine::key::F11);
}
