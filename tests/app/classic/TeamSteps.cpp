/*
 * Plays walking by the map, chatting and teaming up, with separate paths for finger and mouse
 * where the panels differ. Words are sent and members removed through the screen, while
 * invitations go straight to the team model. The steps wait for the server's answer to show before
 * they go on, and put away what they opened.
 */
#include "TeamSteps.h"

#include "model/ModelManager.h"
#include "model/map/EnterMapModel.h"
#include "model/team/TeamModel.h"
#include "sample/server/World.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using screen::Target;

namespace {

bool byTouch() { return GGAME::GGameMgr::isMobile(); }
// Looks inside the team panel, because a mate's name may also stand in the chat or above a figure.
Target listed(const std::string& name) { return Target(name).in("teamPanel"); }

void togglesTeam(Player& player) {
  player.taps(byTouch() ? Target("Team").in("side") : named("mainBar/team"));
  player.lets(0.5f);
}

}  // namespace

void walksByTheMap(Player& player) {
  const engine::Vec2 smallMap{1230, 670};
  player.taps(smallMap);
  if (!byTouch()) {
    player.hovers(smallMap);
    player.photographs("large-map");
    return player.taps(smallMap);
  }
  const GMODEL::WholeChart& chart = GMODEL::models()->getEnterMapModel()->chart;
  const GCORE::GCell goal{36, 19};
  // The finger stays down for the picture and the release sends the hero off. The point must fall
  // in the goal's cell, as the wait below compares his position with exactly that cell.
  player.presses(chart.holder()->toWorld(chart.pointOf(goal) + engine::Vec2{2, -2}));
  player.photographs("whole-map");
  player.releases();
  player.waitsUntil([&] { return GCORE::GPlayerHost::getInstance()->getPosition() == goal; });
  // A tap beside the whole map closes it.
  player.taps(engine::Vec2{1100, 400});
  EXPECT_FALSE(player.sees(named("fullMap")));
}

void chats(Player& player) {
  if (byTouch()) player.taps(named("chatLines")), player.lets(0.5f);
  byTouch() ? player.taps(named("chat/input")) : player.hits(engine::key::Enter);
  player.types("!Boars at the ridge");
  byTouch() ? player.taps("Send") : player.hits(engine::key::Enter);
  // What was typed begins with "!", so the colon before Boars is found in the line that came back
  // and not in the player's own input.
  player.waitsFor(Target(":Boars at the ridge").in(byTouch() ? "chat" : "chatList"));  // as the server passes it on
  if (byTouch()) player.taps("Whispers"), player.taps("Channel");
  if (!byTouch()) player.taps(named("game_instruct"));
  player.photographs("chat");
  if (!byTouch()) return player.taps(named("game_instruct"));
  player.taps(engine::Vec2{400, 400});  // beside the menu
  player.taps("Whispers");
  player.taps(named("chat/tab"));
  player.lets(0.5f);
}

void teamsUp(Player& player, const std::string& name) {
  sample::World& world = player.server().world();
  sample::Hero& hero = *world.hero(name);
  togglesTeam(player);
  player.taps(named("teamPanel/rule"));
  // On the desktop the button opens a choice of rules; by touch the tap alone changes the rule.
  if (!byTouch()) player.photographs("rules-for-finds"), player.taps("Shared finds");
  player.waitsUntil([&] { return hero.pickMode == 1; });

  for (const char* mate : {"Hazel", "Wren"}) {
    // Invites through the model and waits for each mate to be listed before asking the next.
    GMODEL::models()->getTeamModel()->inviteTeam(mate);
    player.waitsFor(listed(mate));
  }
  byTouch() ? player.taps(listed("Wren")) : player.rightClicks(listed("Wren"));
  player.photographs("team");
  player.taps("Remove");
  player.waitsUntil([&] { return !player.sees(listed("Wren")); });

  player.taps(named("teamPanel/leave"));
  player.reads("Leave the team?", named("confirm"));
  // Both sides must agree: the server's hero has no team, and the panel no longer lists the
  // remaining mate.
  player.waitsUntil([&] { return !hero.team && !player.sees(listed("Hazel")); });
  if (byTouch()) {
    player.taps(Target("Task").in("side"));
    player.photographs("tasks");
    // Comes back from the tasks to the team's tab, so that the last toggle meets the same state as
    // on the desktop.
    togglesTeam(player);
  }
  togglesTeam(player);
}
