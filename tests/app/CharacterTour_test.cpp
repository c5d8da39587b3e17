// The own character and another's, to be looked at in build/pictures/tour/.
#include "sample/server/World.h"
#include "support/LogLines.h"
#include "support/Player.h"

struct CharacterTour : testing::TestWithParam<const char*> {
  Player player{{.family = GetParam()}};
  const bool hasMouse = GetParam() == std::string("desktop");

  void carries(const std::string& from, const std::string& to) {
    if (!hasMouse) return player.drags(named(from), named(to));
    player.taps(named(from));
    player.taps(named(to));
  }
  void looksAt(const std::string& cell) { hasMouse ? player.hovers(named(cell)) : player.taps(named(cell)); }
};
INSTANTIATE_TEST_SUITE_P(, CharacterTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

TEST_P(CharacterTour, TheHeroIsDressedAndLooksAtAnother) {
  const LogLines log;
  player.logsIn();
  player.entersWorld("沈青");
  sample::World& world = player.server().world();
  sample::Hero& hero = *world.hero("沈青");
  const auto worn = [&](int position) { return hero.goodsAt(sample::Body, position).id; };

  player.hits(engine::key::F9);
  player.hits(engine::key::F10);
  carries("bag/panel2", "character/panel_helmet");
  player.waitsUntil([&] { return worn(2) == 1200; }, 5);
  carries("character/panel_5", "bag/panel20");
  player.waitsUntil([&] { return !worn(3); }, 5);
  player.photographs("equipment");

  player.taps("Zodiac");
  looksAt("zodiac/panel1");
  player.waitsFor("Sign of the Rat");
  player.taps(named("zodiac/close"));
  player.taps("Dress");
  player.taps("Wear it");
  player.waitsFor(named("dress/butPanel/img"));
  EXPECT_EQ(hero.fashion, 1);

  player.taps("State");
  player.waitsFor(": 128400");
  player.taps("Powers");
  player.waitsFor("Critical hits +0%");
  if (hasMouse) {
    player.taps(named("character/panelList/panel5"));
    player.taps(named("skills/panel5"));
    player.taps(named("skillKeys/skill11"));
    player.photographs("skills");
    player.taps(named("skillKeys/panelQuit"));
    player.waitsUntil([&] { return hero.skills.at(6).shortcut == 13; }, 5);
    player.hits(engine::key::F3, {engine::key::LeftCtrl});
    player.waitsUntil([&] { return hero.mp < hero.mpMax; }, 5);
  } else {
    player.photographs("powers");
  }
  player.hits(engine::key::F10);
  player.hits(engine::key::F9);

  const sample::Hero& wren = *world.hero("Wren");
  world.carry(hero, wren.place());
  player.waitsFor("Wren");
  world.ask(hero, sample::Message(sample::ExtRequestId::LookEquip).u16(wren.id));
  player.waitsFor(named("other"));
  player.taps(named("other/panelStar"));
  looksAt("asterism/panel1");
  player.waitsFor("Star of the Pass");
  player.photographs("other");
  EXPECT_EQ(log.count("missing"), 0) << testing::PrintToString(log.all());
}
