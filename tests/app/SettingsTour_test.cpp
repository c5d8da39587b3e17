// The settings and the game master's panel, to be looked at in build/pictures/tour/.
#include "engine/scene/director.h"
#include "engine/ui/editbox.h"
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "support/Player.h"

// Drives the client through the settings window and a game master's panel, then compares what the
// screen shows with the heroes kept in the sample server's World. The tests run once by touch and
// once with a mouse, and the helpers hide how the two reach the same window. In the first test the
// options are set, the hero leaves and enters again, and the same options are read back and tried
// in a fight. The order matters, because the later checks rest on the values typed before leaving.
struct SettingsTour : testing::TestWithParam<const char*> {
  Player player{{.family = GetParam()}};
  // The parameter is a bare char pointer, so one side has to be a std::string for the texts to be
  // compared and not their addresses.
  const bool hasMouse = GetParam() == std::string("desktop");
  sample::World& world() { return player.server().world(); }

  void fills(const std::string& field, const std::string& typed) {
    player.taps(named(field));
    screen::retype(typed);
    player.hits(engine::key::Enter);
  }
  // The field must be on the running scene. Its direct children are searched, and "" comes back
  // for an empty box as well as for a missing one.
  static std::string contentOf(const std::string& field) {
    for (const auto& child : engine::Director::runningScene()->findByName(field)->children())
      if (auto* box = dynamic_cast<engine::EditBox*>(child.get())) return box->getString();
    return "";
  }
  void opensSettings() {
    if (hasMouse) return player.hits(engine::key::F12);
    player.taps(named("statePanel/panel2"));
    player.lets(0.5f);  // the menu slides in
    player.taps(named("bottom/panel/panel3"));
  }
  void leavesAndEntersAgain() {
    hasMouse ? player.hits(Player::keyOf('X'), {engine::key::LeftAlt}) : player.taps(named("but_out"));
    player.taps(named("sure"));
    // The old world has to be gone first, or the next steps could meet the panels of the world
    // being left.
    player.waitsUntil([&] { return !player.sees(named("hpPanel")); });
    player.entersWorld("沈青");
  }
};
// With the empty prefix a test is named like SettingsTour.AGameMasterMakesGoods/touch.
INSTANTIATE_TEST_SUITE_P(, SettingsTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

TEST_P(SettingsTour, OptionsWorkAtOnceAndAreKept) {
  player.logsIn();
  player.entersWorld("沈青");
  sample::Hero& hero = *world().hero("沈青");
  sample::Hero& townsman = *std::ranges::find_if(world().heroes(), &sample::Hero::isTownsman);
  // His name can be looked for on the screen only if he stands near the hero.
  world().carry(townsman, hero.place());
  player.waitsFor(townsman.name);

  opensSettings();
  if (hasMouse) {
    player.hovers("Show titles");
    player.waitsFor("The line over their names");
  }
  player.photographs("basic");
  // Pointing at another row must take the first hint away.
  if (hasMouse) player.hovers("Show all names");
  EXPECT_FALSE(player.sees("The line over their names"));
  player.taps("Show names");
  EXPECT_FALSE(player.sees(townsman.name));

  player.taps(named("settings/panel2"));
  player.taps(named("settings/skill"));
  player.photographs("skills");
  player.taps(named("settings/panel3"));
  player.photographs("goods");
  player.taps("Potions");
  fills("protect_hp_normal_num", "250");
  player.photographs("protection");
  if (hasMouse) {
    player.turnsWheel("Blue potions", 5);
  } else {
    player.drags("Drink after a blow", "Last resort");
  }
  player.waitsFor(named("protect_drop_drug_5"));
  player.taps(named("settings/close"));
  if (!hasMouse) player.taps(named("statePanel/panel2"));  // the menu hides the way out

  leavesAndEntersAgain();
  // He is brought along again, so that a missing name is due to the kept option and not to
  // distance.
  world().carry(townsman, hero.place());
  player.lets(1);
  EXPECT_FALSE(player.sees(townsman.name));
  opensSettings();
  player.taps("Show names");
  EXPECT_TRUE(player.sees(townsman.name));
  player.taps("Potions");
  // The 250 typed before leaving comes back as 99, so the field limits what it keeps.
  EXPECT_EQ(contentOf("protect_hp_normal_num"), "99");
  player.taps(named("settings/close"));

  const auto potions = [&] { return hero.countOf(14); };
  const int before = potions();
  world().carry(hero, {hero.map, {36, 26}});
  world().topic<sample::Monsters>().spawn(220, hero.place());
  player.waitsUntil([&] { return potions() < before; }, 30);
  // With hpMax 200 the hero must still have more than 140, while a mark of 60 % would have let him
  // sink to 120.
  EXPECT_GT(hero.hp, hero.hpMax * 7 / 10) << "long before the 60 % that were set at first";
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
  // The bag is read on the server, and the goods are expected in its first cell.
  player.waitsUntil([&] { return master.goodsAt(sample::Bag, 0).count == 3; }, 5);
  EXPECT_EQ(master.goodsAt(sample::Bag, 0).config().name, "Strong Red Potion");
}
