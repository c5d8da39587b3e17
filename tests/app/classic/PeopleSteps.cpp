/*
 * Plays the dealings of 沈青 with other people: friends, rankings, a guild, a whisper and a trade.
 * Small helpers hide the difference between finger and mouse, above all how a menu is opened and
 * where a button lives. The steps arrange heroes directly on the server, act through the screen,
 * and then check the panel, the server's state or both. Each step shuts the windows it used,
 * because the next one taps the same buttons afresh.
 */
#include "app/classic/PeopleSteps.h"

#include "app/classic/NpcSteps.h"
#include "sample/server/World.h"
#include "sample/server/guild/Guilds.h"
#include "sample/server/town/Townsfolk.h"
#include "support/Player.h"
#include "ui/classic/character/PropertyBase.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMapTool.h"

using GGAME::Panel;
using screen::Target;

namespace {

bool byTouch() { return GGAME::GGameMgr::isMobile(); }

// Takes the button's name on each bar, and uses the one for the running family. By touch the
// function bar is unfolded first, unless the button can be seen already.
void opens(Player& player, const std::string& onMainBar, const std::string& onFunctionBar) {
  if (byTouch() && !player.sees(named(onFunctionBar))) {
    player.taps(named("func_fun"));
    player.lets(0.5f);
  }
  player.taps(named(byTouch() ? onFunctionBar : "mainBar/" + onMainBar));
  player.lets(0.5f);
}

void opensMenuOf(Player& player, const Target& name) {
  player.waitsFor(name);
  if (!byTouch()) return player.rightClicks(name);
  // The first tap chooses the row, the next opens its menu; when the list changes in between, nobody is chosen.
  for (int tap = 0; tap < 3 && !player.sees(named("menu")); ++tap) player.taps(name);
}

// For a button that asks for a text: the typing goes to whatever field the tap has brought up, so
// nothing may be tapped in between.
void answers(Player& player, const Target& button, const std::string& typed) {
  player.taps(button);
  player.types(typed);
  player.taps(named("confirm"));
}

void brings(Player& player, const std::string& from, const std::string& to) {
  if (byTouch()) {
    player.drags(named(from), named(to));
  } else {
    player.taps(named(from));
    player.taps(named(to));
  }
  player.lets(0.5f);
}

// A point 40 above the cell's own, so that the tap lands on the figure and not at its feet.
engine::Vec2 figureOf(const sample::Hero& other) {
  return GASSIST::GMapTool::cellPos2worldPosWithScale(other.cell) + engine::Vec2{0, 40};
}

// Needs a chosen target. The offer is looked for inside the target's menu, as the same word may
// stand elsewhere on the screen.
void choosesFromTargetMenu(Player& player, const std::string& offer) {
  player.taps(named("target"));
  player.taps(Target(offer).in("target"));
  player.lets(0.5f);
}

// Waits for the other player's reply, which shows that the whisper went out and an answer came
// back, and then puts the chat away.
void whispersToTheTarget(Player& player) {
  choosesFromTargetMenu(player, "Whisper");
  player.types("thank you");
  player.taps("Send");
  player.waitsFor(Target("Safe roads").in("chat"));
  player.taps(named("chat/tab"));
  player.lets(0.5f);
}

}  // namespace

void meetsAnotherPlayer(Player& player) {
  sample::World& world = player.server().world();
  sample::Hero &hero = *world.hero("沈青"), &wren = *world.hero("Wren");
  // Refers to the flag on the server itself, so setting it below takes effect there. It is cleared
  // at the end to let Wren go on.
  bool& held = world.topic<sample::Townsfolk>().errandOf(wren).held;
  world.carry(hero, {hero.map, {36, 26}});
  // Puts her on the hero's map, two cells from him, so both are in view.
  world.carry(wren, {hero.map, {34, 26}});
  held = true;
  player.lets(1);
  if (byTouch()) {
    // A finger first chooses her as the target and then uses the target's menu; the mouse gets the
    // same window with one Ctrl and right click.
    player.taps(figureOf(wren));
    whispersToTheTarget(player);
    choosesFromTargetMenu(player, "Look at equipment");
  } else {
    player.holdsKey(engine::key::LeftCtrl);
    player.rightClicks(figureOf(wren));
    // The key is let go at once, or the clicks that follow would count as made with Ctrl.
    player.releasesKey(engine::key::LeftCtrl);
  }
  player.waitsFor(Target("Lanterns").in("other"));
  player.photographs("another player");
  GGAME::ClassicRoot::running()->getRemoteProperty()->close();
  if (byTouch()) player.taps(named("target/close"));
  held = false;
}

// Hazel is added, blocked, found on the blacklist and made a friend again, so she ends the step in
// the friend list.
void keepsFriends(Player& player) {
  opens(player, "friends", "func_friend");
  player.waitsFor("Madam Yue");
  answers(player, "Add a friend", "Hazel");
  opensMenuOf(player, Target("Hazel").in("friendList"));
  player.photographs("friends");
  player.taps("Block");
  player.taps(named("friends/blacklist"));
  opensMenuOf(player, Target("Hazel").in("blackList"));
  player.photographs("blacklist");
  player.taps("Add friend");
  player.taps(named("friends/friend"));
  player.waitsFor(Target("Hazel").in("friendList"));
  player.taps(named("friends/close"));
}

void readsRankings(Player& player) {
  opens(player, "rank", "func_rank");
  player.photographs("rankings");
  player.taps(named("ranking/all"));
  player.waitsFor(Target("Long Ned").in("ranking"));
  player.photographs("the best of all");
  player.taps(named("ranking/own"));
  // The page of the hero's own standing must contain his name.
  EXPECT_TRUE(player.sees(Target("沈青").in("ranking")));
  player.taps(named("ranking/close"));
}

void leadsAGuild(Player& player) {
  // Keeps the search to the member page, since names and titles also appear in menus and on other
  // pages.
  const auto cell = [](const char* text) { return Target(text).in("memberPage"); };
  auto& guilds = player.server().world().topic<sample::Guilds>();
  talksTo(player, "沈青", "Clerk Fen");
  answers(player, "I want to found one.", "Pines");
  player.waitsFor("Written and sealed");
  player.taps("Thank you.");
  // The guild is dereferenced next. A failed ASSERT leaves this function alone, so the steps after
  // it in the test still run.
  ASSERT_TRUE(guilds.named("Pines"));
  // Members are added on the server before the panel opens. The founder is at index 0, which puts
  // Tom Reed at 1 and Juniper at 2.
  for (const char* name : {"Tom Reed", "Juniper"}) guilds.named("Pines")->members.push_back({name, ""});
  opens(player, "guild", "func_guild");

  player.taps(named("edit_notice"));
  player.types("We meet at dusk under the old pine.");
  player.photographs("a new notice");
  player.taps(named("noticeEditor/confirm"));
  player.waitsFor(Target("old pine").in("homePage"));
  answers(player, named("guild/ally"), "Lanterns");
  player.waitsFor(Target("Lanterns").in("guild_ally"));
  answers(player, named("guild/war"), "Wolves");
  // Declaring war asks once more after the name is confirmed; an alliance does not.
  player.taps(named("confirm"));
  player.waitsFor(Target("Wolves").in("guild_enemy"));
  player.photographs("the guild");

  player.taps(named("guild/member"));
  // The title goes through its whole life here: made as Scout from the leader's menu, given to Tom
  // Reed, renamed to Ranger and deleted.
  opensMenuOf(player, cell("Leader"));
  answers(player, "New title", "Scout");
  player.waitsFor(cell("Scout"));
  opensMenuOf(player, cell("Tom Reed"));
  player.taps("Change title");
  player.photographs("its members");
  player.taps(Target("Scout").in("menu"));
  // Checks the server's record of Tom Reed, as the word Scout was on the page before he had the
  // title.
  player.waitsUntil([&] { return guilds.named("Pines")->members[1].title == "Scout"; });
  opensMenuOf(player, cell("Scout"));
  answers(player, "Rename title", "Ranger");
  opensMenuOf(player, cell("Ranger"));
  player.taps("Delete title");
  player.taps(named("confirm"));
  player.waitsUntil([&] { return !player.sees(cell("Ranger")); });
  player.taps(named("guild/chat"));
  player.photographs("its talk");
  player.taps(GGAME::ClassicRoot::running()->existing(Panel::Guild)->toWorld({590, 435}));
  EXPECT_FALSE(player.sees(named("chatPage")));
}

// Gives the goods in the bag's first cell and 250 coins for one jade. That cell must not be empty,
// and the pedlar must have none of the same goods beforehand, since he is expected to own exactly
// one afterwards.
void tradesWithThePedlar(Player& player) {
  constexpr int jade = 204, down = 4;
  sample::World& world = player.server().world();
  sample::Hero &hero = *world.hero("沈青"), &pedlar = *world.hero("Pedlar Jun");
  const int64_t gold = hero.gold;
  const int jades = hero.countOf(jade), given = hero.goodsAt(sample::Bag, 0).id;
  // The hero is set next to the pedlar and turned towards him, because the trade button names no
  // partner. A pedlar at (30, 20) puts him at (30, 19). The pause lets the move arrive before the
  // turn.
  world.carry(hero, {pedlar.map, {pedlar.cell.x, pedlar.cell.y - 1}});
  player.lets(1);
  GCORE::GPlayerHost::getInstance()->goTurn(down);
  player.lets(1);

  if (byTouch()) {  // opened by the function bar, called off and opened again by his menu
    opens(player, "trade", "func_deal");
    player.waitsFor(named("partnerOffer"));
    player.taps(named("ownOffer/close"));
    EXPECT_FALSE(player.sees(named("partnerOffer")));
    // Calling off the trade leaves the bag open, so it is closed by hand before the second
    // attempt.
    GGAME::ClassicRoot::running()->getBag()->close();
    player.taps(figureOf(pedlar));
    choosesFromTargetMenu(player, "Trade");
  } else {
    player.taps(named("mainBar/trade"));
  }
  player.waitsFor(Target("Pedlar Jun").in("partnerOffer"));
  brings(player, "bag/cell0", "ownOffer/cell0");
  brings(player, "bag/coins", "ownOffer/coins");
  player.types("250");
  player.taps(named("confirm"));
  player.waitsFor(Target("250").in("ownOffer"));
  byTouch() ? player.taps(named("partnerOffer/cell0")) : player.hovers(named("partnerOffer/cell0"));
  player.waitsFor("Cut for a ring");
  player.photographs("a trade");
  player.taps(named("agree"));
  // The trade is over when the agree button is gone; the goods and coins are compared after that.
  player.waitsUntil([&] { return !player.sees(named("agree")); }, 5);
  EXPECT_EQ(hero.countOf(jade), jades + 1);
  EXPECT_EQ(hero.gold, gold - 250);
  EXPECT_EQ(pedlar.countOf(given), 1);
  // The bag opened with the trade and outlives it, so it is toggled shut.
  GGAME::ClassicRoot::running()->toggle(Panel::Bag);
  if (byTouch()) player.taps(named("target/close"));
}
