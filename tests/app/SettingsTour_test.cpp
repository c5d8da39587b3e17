// The settings and the game master's panel, to be looked at in build/pictures/tour/.
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "support/Player.h"

struct SettingsTour : testing::TestWithParam<const char*> {
  Player player{{.family = GetParam()}};
  const bool hasMouse = GetParam() == std::string("desktop");
  sample::World& world() { return player.server().world(); }

  void fills(const std::string& field, const std::string& typed) {
    player.taps(named(field));
    screen::retype(typed);
    player.hits(engine::key::Enter);
  }
};
INSTANTIATE_TEST_SUITE_P(, SettingsTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

TEST_P(SettingsTour, OptionsWorkAtOnceAndAreKept) {
  player.logsIn();
  player.entersWorld("沈青");
  sample::Hero& hero = *world().hero("沈青");
  sample::Hero& townsman = *std::ranges::find_if(world().heroes(), &sample::Hero::isTownsman);
  world().carry(townsman, hero.place());
  player.waitsFor(townsman.name);

  player.hits(engine::key::F12);
  if (hasMouse) {
    player.hovers("Show titles");
    player.waitsFor("The line over their names");
  }
  player.photographs("basic");
  if (hasMouse) player.hovers("Show all names");
  EXPECT_FALSE(player.sees("The line over their names"));
  player.taps("Show names");
  EXPECT_FALSE(player.sees(townsman.name));

  player.taps(named("settings/panel2"));
  player.taps(named("settings/skill"));
  player.photographs("skills");
  player.taps(named("settings/panel3"));
  player.photographs("goods");
  player.taps("Protection");
  fills("protect_hp_normal_num", "250");
  player.photographs("protection");
  if (hasMouse) {
    player.turnsWheel("Blue potions", 5);
  } else {
    player.drags("Drink after a blow", "Last resort");
  }
  player.waitsFor(named("protect_drop_drug_5"));
  player.taps(named("settings/close"));

  const auto potions = [&] { return hero.countOf(14); };
  const int before = potions();
  world().carry(hero, {hero.map, {30, 24}});
  hero.wound(*world().topic<sample::Monsters>().spawn(220, hero.place()), 100, hero.hpMax / 10);
  player.waitsUntil([&] { return potions() < before; }, 5);
  EXPECT_EQ(hero.settings["protect_hp_normal_num"], "99");
  EXPECT_EQ(hero.settings["display_name"], "0");
}

TEST_P(SettingsTour, AGameMasterMakesGoods) {
  player.logsIn("master", "master");
  player.entersWorld("Warden");
  player.hits(Player::keyOf('M'), {engine::key::LeftCtrl});
  player.taps("Unhurt");
  player.waitsFor(named("mode2/img4"));
  fills("gm_make_goods2/field2", "3");
  player.taps(named("gm_make_goods2/field1"));
  player.photographs("panel");
  player.taps("Strong Red Potion");
  player.taps(named("gm_make_goods2/sure"));
  const sample::Hero& master = *world().hero("Warden");
  player.waitsUntil([&] { return master.goodsAt(sample::Bag, 0).count == 3; }, 5);
  EXPECT_EQ(master.goodsAt(sample::Bag, 0).config().name, "Strong Red Potion");
}
