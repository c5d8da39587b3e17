// What the tours do in town, in either family: they talk to NPCs, use the HUD's menu, and check the books.
#pragma once

#include "Steps.h"
#include "base/StringTool.h"
#include "engine/scene/director.h"
#include "engine/ui/text.h"
#include "sample/server/npc/Npcs.h"
#include "ui/common/goods/SpriteStuff.h"
#include "world/goods/GGoods.h"
#include "world/map/GMapTool.h"

// Logs in and puts the hero into the world before a test's first step, so that each step can start
// from the HUD. The hero is declared last but is bound before the constructor's body runs, which
// is why hero.name can be used there.
struct Town : Steps {
  struct Button {
    const char *byTouch, *onDesktop;
  };
  static constexpr Button tradeButton{"bottom/panel/panel1", "middleLayer/layer2"},
      guildButton{"bottom/panel/panel2", "middleLayer/layer3"}, shopButton{"bottom/panel/panel4", "rightPanel/layer1"},
      rankButton{"bottom/panel/panel5", "layerRank"}, stallButton{"but_stall", "rightPanel/layer6"},
      bagButton{"panelBag", "rightPanel/layer3"}, voiceButton{"talk_btn", "middleLayer/layer5"},
      leaveButton{"but_out", "middleLayer/layer6"};

  Town() {
    player.logsIn();
    player.entersWorld(hero.name);
  }

  void does(const Target& target) {
    player.taps(target);
    player.lets(0.5f);
  }
  void chooses(const Target& target) {
    player.waitsFor(target);
    player.taps(target);
  }
  // On touch the button may be hidden with the menu, so the menu is switched over first. On the
  // desktop the button is pressed directly.
  void uses(const Button& button) {
    if (byTouch && !player.sees(named(button.byTouch))) does(named("statePanel/panel2"));  // the menu, in or out
    does(named(byTouch ? button.byTouch : button.onDesktop));
  }

  // Puts the hero near the figure and then taps 30 units above the point of its cell, to hit the
  // body and not the ground. For a figure on {23, 27} the hero is carried to {21, 28}.
  void visits(GCORE::GCell figure) {
    world.carry(hero, {hero.map, {figure.x - 2, figure.y + 1}});
    player.lets(0.5f);
    does(GASSIST::GMapTool::cellPos2worldPosWithScale(figure) + engine::Vec2{0, 30});
  }
  void talksTo(const std::string& npc) { visits(world.topic<sample::Npcs>().named(npc)->cell); }

  void foundsGuild(const std::string& name) {
    talksTo("Clerk Fen");
    player.taps(named("input1"));
    player.types(name);
    player.taps("Found it");
    chooses("Thank you.");
  }

  /// What the open bag shows is what the server has written down.
  void checksTheBooks() {
    // The button is pressed only if the bag isn't open yet, so this can be called in either state.
    if (!player.sees(named("bag"))) uses(bagButton);
    player.waitsFor(named("bag"));
    // Leaves this function before the lookups below, which would follow a null pointer if there
    // were no bag.
    ASSERT_FALSE(player.isStuck());
    auto* bag = engine::Director::runningScene()->findByName("bag")->findByName("panel");
    EXPECT_EQ(bag->child<engine::Text>("textInfo")->getString(), GASSIST::StringTool::i2money(hero.gold));
    EXPECT_EQ(bag->child<engine::Text>("textGemNum")->getString(), GASSIST::StringTool::i2money(hero.gems));
    // Slots count from 0 and panels from 1: slot 0 is compared with panel1.
    for (int slot = 0; slot < hero.slots(sample::Bag); ++slot) {
      const auto* shown = bag->child<GGAME::SpriteStuff>("panel" + std::to_string(slot + 1) + "/icon")->getGoods();
      const sample::Goods& booked = hero.goodsAt(sample::Bag, slot);
      // An empty slot shows no goods, which counts as id 0 and count 0 here, so the server's empty
      // slot must have id 0 too.
      EXPECT_EQ(shown ? shown->configId : 0, booked.id) << slot;
      EXPECT_EQ(shown ? shown->count : 0, booked ? booked.count : 0) << slot;
      EXPECT_EQ(player.sees(named(nameOf(slot) + "/icon")), bool(booked)) << slot;
    }
  }

  sample::Hero& hero = *world.hero("沈青");
};
