// What the tours do in the training yard, in any family: its bans, and its sergeant's page.
#pragma once

#include "sample/server/World.h"
#include "support/Player.h"
#include "world/GGameMgr.h"
#include "world/map/GMapTool.h"

/// A finger needs the names of the belt's fourth cell and of the skill's button. The classic page has no tips.
inline void trainsInTheYard(Player& player, sample::Hero& warrior, const char* wine, const char* burningBlade,
                            const char* ruleWithTip = nullptr) {
  const bool byTouch = GGAME::GGameMgr::isMobile();
  sample::World& world = player.server().world();
  world.arrive(warrior, {world.map("Training Yard"), {20, 18}});
  player.lets(2);
  byTouch ? player.taps(named(wine)) : player.hits(Player::keyOf('4'));
  player.waitsFor("These goods cannot be used here.");
  byTouch ? player.taps(named(burningBlade)) : player.hits(engine::key::F3);
  player.waitsFor("This skill cannot be used here.");
  player.photographs("yard");

  player.taps(GASSIST::GMapTool::cellPos2worldPosWithScale({20, 16}) + engine::Vec2{0, 30});
  player.waitsFor("What is banned here?");
  player.taps("What is banned here?");
  player.waitsFor("Yes, sir");
  if (ruleWithTip) {
    byTouch ? player.taps(ruleWithTip) : player.hovers(ruleWithTip);
    player.waitsFor("So is the fence.");
  }
  player.photographs("rules");
  player.taps("Yes, sir");
  world.arrive(warrior, world.home());
  player.lets(1);
}
