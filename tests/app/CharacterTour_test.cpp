// The own character and another's, to be looked at in build/pictures/tour/.
#include "sample/server/World.h"
#include "sample/server/town/Townsfolk.h"
#include "support/Player.h"
#include "world/map/GMapTool.h"

// Plays one hero in the sample world, once by touch and once with the mouse, through the windows
// for equipment, skills and other players. Each test gets a fresh player whose constructor has
// already logged in and entered the world. The helpers hide how the two families do the same
// thing, while the tests act on the screen and check the result partly there and partly in the
// server's own hero.
struct CharacterTour : testing::TestWithParam<const char*> {
  Player player{{.family = GetParam()}};
  const bool hasMouse = GetParam() == std::string("desktop");
  // World and hero are references into the player's server, so the player has to be declared
  // before them.
  sample::World& world = player.server().world();
  sample::Hero& hero = *world.hero("沈青");

  CharacterTour() {
    player.logsIn();
    player.entersWorld("沈青");
  }

  // A finger drags in one go. With the mouse it takes two clicks, the first on the goods and the
  // second on the place they go to.
  void carries(const std::string& from, const std::string& to) {
    if (!hasMouse) return player.drags(named(from), named(to));
    player.taps(named(from));
    player.taps(named(to));
  }
  void looksAt(const std::string& cell) { hasMouse ? player.hovers(named(cell)) : player.taps(named(cell)); }

  void asksForEquipmentOf(const sample::Hero& other) {
    const auto body = GASSIST::GMapTool::cellPos2worldPosWithScale({other.cell.x, other.cell.y}) + engine::Vec2{0, 20};
    if (hasMouse) {
      // The key must be down during the right click and is let go afterwards, or it would change
      // the clicks that follow.
      player.holdsKey(engine::key::LeftCtrl);
      player.rightClicks(body);
      return player.releasesKey(engine::key::LeftCtrl);
    }
    // Touch needs three steps: the figure, then its name in the target panel, then the entry in
    // the menu. The name is looked for in that panel alone, since it may stand elsewhere on the
    // screen too.
    player.taps(body);
    player.taps(screen::Target(other.name).in("panelTarget"));
    player.taps("Look at equipment");
  }
};
INSTANTIATE_TEST_SUITE_P(, CharacterTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

TEST_P(CharacterTour, TheHeroIsDressedAndUndressed) {
  // Reads the server's hero, not the screen, so a change counts only once the server has made it.
  // An empty position has the id 0, which the second wait relies on.
  const auto worn = [&](int position) { return hero.goodsAt(sample::Body, position).id; };
  player.taps(named(hasMouse ? "rightPanel/layer3" : "panelBag"));
  player.taps(named(hasMouse ? "rightPanel/layer2" : "statePanel/panel1"));
  carries("bag/panel2", "character/panel_helmet");
  player.waitsUntil([&] { return worn(2) == 1200; }, 5);
  carries("character/panel_8", "bag/panel20");
  player.waitsUntil([&] { return !worn(7); }, 5);
  player.photographs("equipment");

  player.taps("Zodiac");
  looksAt("zodiac/panel1");
  player.waitsFor("Sign of the Rat");
  player.photographs("zodiac");
  player.taps(named("zodiac/close"));
  player.taps(named("character/panelStar"));
  player.waitsFor(named("asterism/panel1/icon"));
  player.taps(named("asterism/close"));
  player.taps("Dress");
  player.taps("Wear it");
  player.waitsFor(named("dress/butPanel/img"));
  // The picture has been waited for by now; this makes sure that the server knows of the dress as
  // well.
  EXPECT_EQ(hero.fashion, 1);
  player.photographs("dress");

  player.taps("State");
  player.waitsFor(": 128,400");
  player.taps("Powers");
  player.waitsFor("Critical hits +0%");
  player.photographs("powers");
}

TEST_P(CharacterTour, ASkillGetsAKeyAndIsUsed) {
  if (hasMouse) {
    player.taps(named("rightPanel/layer4"));
    player.taps(named("skills/panel5"));
    player.taps(named("skillKeys/skill11"));
    player.photographs("keys");
    player.taps(named("skillKeys/panelQuit"));
    // The key chosen in the form reaches the server as shortcut 13 of skill 6, and is then pressed
    // as Ctrl with F3. Pressing it before the server has it could come too early.
    player.waitsUntil([&] { return hero.skills.at(6).shortcut == 13; }, 5);
    player.hits(engine::key::F3, {engine::key::LeftCtrl});
  } else {  // a finger's keys are the slots of the pad
    player.taps(named("but_skill"));
    player.drags(named("skills/cell2"), named("pad/slot3"));
    player.taps(named("skillSlots/panelClose"));
    // Mana has to be full beforehand, or the drop below the maximum at the end would not prove
    // that the skill was used.
    EXPECT_EQ(hero.mp, hero.mpMax);
    player.taps(named("pad/slot3"));
  }
  player.waitsUntil([&] { return hero.mp < hero.mpMax; }, 5);
}

TEST_P(CharacterTour, AnotherPlayerIsLookedAt) {
  sample::Hero& wren = *world.hero("Wren");
  // Both heroes are put on the same map, two cells apart, so that one can be clicked from the
  // other's screen. The pause then lets the client hear of it.
  world.carry(hero, {hero.map, {36, 26}});
  world.carry(wren, {hero.map, {34, 26}});
  world.topic<sample::Townsfolk>().errandOf(wren).held = true;
  player.lets(1);
  asksForEquipmentOf(wren);
  player.waitsFor(screen::Target("Lanterns").in("other"));
  player.taps(named("other/panelStar"));
  looksAt("asterism/panel1");
  player.waitsFor("Star of the Pass");
  player.photographs("other");
  player.taps(named("asterism/close"));
  player.taps(named("other/panelZodiac"));
  player.waitsFor(named("zodiac/icon"));
  player.taps(named("zodiac/close"));
  player.taps("Dress");
  EXPECT_TRUE(player.sees(named("other/dress")));
  // Another's dress can be looked at, but the button to put it on is missing.
  EXPECT_FALSE(player.sees("Wear it"));
}
