/*
 * Plays the settings, the mall and the game master's tool, in both classic families. The choices
 * are made on the screen and confirmed where they take effect: in the client's options, in the
 * hero's gems or in the bag on the server. Entry differs by family, with keys and the main bar on
 * the desktop and the function bar by touch.
 */
#include "app/classic/SettingsSteps.h"

#include "data/GShopGoodsConfigMgr.h"
#include "model/settings/GControllerSettingMenu.h"
#include "sample/server/World.h"
#include "shelf/SettingMenu.h"
#include "support/Player.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/shop/GShop.h"
#include "world/GGameMgr.h"

using GGAME::ClassicRoot;
using GGAME::GGameMgr;

namespace {

// Unfolds the function bar only if the button is hidden, since a further tap on func_fun would
// fold it.
void tapsFunction(Player& player, const std::string& button) {
  if (!player.sees(named(button))) {
    player.taps(named("func_fun"));
    player.lets(0.4f);  // they slide in
  }
  player.taps(named(button));
}

void opensMall(Player& player) {
  GGameMgr::isMobile() ? tapsFunction(player, "func_shop") : player.taps(named("mainBar/shop"));
  player.waitsFor(named("mall"));
}

}  // namespace

void changesSettings(Player& player) {
  GGameMgr::isMobile() ? tapsFunction(player, "func_set") : player.hits(engine::key::F12);
  if (!GGameMgr::isMobile()) {
    player.hovers("Hide bodies");
    player.waitsFor("Monsters vanish as they fall");
  }
  player.photographs("settings-basic");
  player.taps("Hide bodies");
  // The tap flips the option, so it has to be off when the step starts.
  EXPECT_TRUE(GGAME::isOn(EventSMType::hide_body));
  // A std::string and not a char pointer, so that the names below can be joined with +.
  for (const std::string tab : {"protect", "skill", "goods"}) {
    player.taps(named("settings/" + tab));
    player.taps(named("settings/choice"));
    player.photographs("settings-" + tab);
  }
  player.taps(named("settings/close"));
}

void looksAtTheSimpleSettings(Player& player) {
  const auto window = engine::make<GGAME::SettingMenu>();
  window->setScale(Screen::classicScale);
  window->init();
  // The window is put on the root by hand, high above the HUD, and is removed again at the end of
  // the step.
  ClassicRoot::running()->addChild(window, 1500);
  for (const std::string tab : {"Basics", "Potions", "Skills", "Goods"}) {
    player.taps(Player::Target(tab).in("tab"));
    player.photographs("simple-settings-" + tab);
  }
  window->removeFromParent();
}

void buysInTheMall(Player& player) {
  // The server has changed its offers. The mall shows none until the new ones are there.
  const std::string old = R"([{"typeId": "0", "goodsName": "Sold out", "gold": "1"}])";
  auto* offers = GSET::GShopGoodsConfigMgr::getInstance();
  // Fills the client with an offer that is out of date, so the first opening can prove that it is
  // not shown.
  offers->Read(old.data(), int(old.size()));
  bool& changed = GGameMgr::getInstance()->shopChanged;
  // Has to be set before the mall opens, as it marks the offers just read as stale.
  changed = true;
  opensMall(player);
  EXPECT_FALSE(player.sees("Sold out"));
  player.waitsFor(Player::Target("Whetstone").in("mall"));
  player.taps(named("mall/leave"));

  const sample::Hero& hero = *player.server().world().hero("沈青");
  const auto gems = hero.gems;
  opensMall(player);
  player.taps(Player::Target("Whetstone").in("mall"));
  player.photographs("mall");
  player.taps(named("mall/buy"));
  player.taps(named("confirm"));
  // One Whetstone costs 12 gems, and the server's hero must have paid exactly that.
  player.waitsUntil([&] { return hero.gems == gems - 12; }, 2);
  player.taps(named("mall/close"));
}

void makesGoodsAsGameMaster(Player& player) {
  player.hits(Player::keyOf('M'), {engine::key::LeftCtrl});
  player.taps("Unhurt");
  // The number goes into field2 first; tapping field1 then brings up the list from which the goods
  // are picked.
  player.taps(named("gm_make_goods2/field2"));
  player.types("3");
  player.photographs("gm");
  player.taps(named("gm_make_goods2/field1"));
  player.photographs("gm-list");
  player.taps(Player::Target("Strong Red Potion").in("gm/list"));
  player.taps(named("gm_make_goods2/gm_name_sure"));
  const sample::Hero& master = *player.server().world().hero("Warden");
  // The first cell must come to hold exactly 3, so it may not already contain some of these
  // potions.
  player.waitsUntil([&] { return master.goodsAt(sample::Bag, 0).count == 3; }, 5);
  EXPECT_EQ(master.goodsAt(sample::Bag, 0).config().name, "Strong Red Potion");
  player.taps(named("gm/close"));
}
