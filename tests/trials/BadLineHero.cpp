/*
 * Plays the client through its screen: a deed looks for a button or a word, waits a few seconds
 * for it, taps, and gives up quietly if it doesn't come. The deeds are put together from the small
 * steps comes, tries, uses and brings, while names_ and the two family flags choose the nodes and
 * the gestures. Afterwards differences() compares the screen and the client's managers with the
 * server's books, which are reached through `real` and `world`. It reads the bag from the screen,
 * so opensBag() has to come before it.
 */
#include "trials/BadLineHero.h"

#include <ranges>
#include <sstream>

#include "base/StringTool.h"
#include "engine/scene/director.h"
#include "engine/ui/text.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/npc/Npcs.h"
#include "ui/common/goods/SpriteStuff.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/goods/GGoods.h"
#include "world/map/GMap.h"
#include "world/map/GMapTool.h"

using engine::Vec2;
using std::to_string;

/// Of nodes. `menu` brings out the buttons that aren't always there.
struct BadLineHero::Names {
  // A null menu means that nothing has to be unfolded first; a null attack means that the tap on
  // the enemy is the whole attack.
  const char *menu, *bag, *trade, *mall, *attack, *life;
  const char* betweenXAndY;

  // The map is static, so the reference that names_ keeps stays valid. An unknown family throws
  // std::out_of_range.
  static const Names& of(const std::string& family) {
    static const std::map<std::string, Names> all{
        {"touch",
         {"statePanel/panel2", "panelBag", "bottom/panel/panel1", "bottom/panel/panel4", "pad/slot10", "hpText", ":"}},
        {"desktop", {nullptr, "rightPanel/layer3", "middleLayer/layer2", "rightPanel/layer1", nullptr, "hpText", ":"}},
        {"classic", {nullptr, "mainBar/bag", "mainBar/trade", "mainBar/shop", nullptr, "mainBar", ":"}},
        {"classic-touch", {"func_fun", "func_bag", "func_deal", "func_shop", "pad/slot11", "bottomState", ","}}};
    return all.at(family);
  }
};

namespace {

auto& shownHero() { return *GCORE::GPlayerHost::getInstance(); }
Vec2 spot(GCORE::GCell cell) { return GASSIST::GMapTool::cellPos2worldPosWithScale(cell); }

/// Of the open bag. A button may bear its name too.
template <class T>
const T* inBag(const std::string& path, engine::Node& node = *engine::Director::runningScene()) {
  // Goes down through visible nodes only, until one is called "bag". From there each part of the
  // path is sought below the one before. If the path leads nowhere, as under a button of that
  // name, the result is null and the caller's loop goes on with the next node.
  if (!node.isVisible()) return nullptr;
  if (node.name() != "bag") {
    for (const auto& child : node.children())
      if (const T* found = inBag<T>(path, *child)) return found;
    return nullptr;
  }
  engine::Node* found = &node;
  for (const auto name : std::views::split(path, '/'))
    found = found ? found->findByName(std::string(name.begin(), name.end())) : nullptr;
  // Null both when a part of the path is absent and when the node is of another type. Whether the
  // node itself is visible isn't checked.
  return dynamic_cast<T*>(found);
}

}  // namespace

// `player` is declared first and so is built first; `world` and `real` are then taken from its
// server. The family "classic-touch" sets both flags, "desktop" neither.
BadLineHero::BadLineHero(const std::string& family)
    : player({.family = family}),
      byTouch_(family.ends_with("touch")),
      isClassic_(family.starts_with("classic")),
      names_(Names::of(family)) {
  player.logsIn();
  player.entersWorld(real.name);
}

// Small steps

bool BadLineHero::waitsAWhile(const Player::Condition& holds, float seconds) {
  constexpr float glance = 0.1f;
  // Three seconds make about thirty looks, and one more follows when the time is up. With no
  // seconds there is just that last look.
  for (; seconds > 0 && !holds(); seconds -= glance) player.lets(glance);
  return holds();
}

bool BadLineHero::comes(const Target& target) {
  return waitsAWhile([&] { return player.sees(target); });
}

/// What has just come is read first, for a tap at once is none on it. The finger comes down where it was, even if it
/// has gone by then.
bool BadLineHero::tries(const Target& target) {
  // True says that the target came and was tapped, not that the tap had any effect. Whoever needs
  // to know looks at the screen or the books afterwards.
  if (!comes(target)) return false;
  const Vec2 first = *screen::find(target);
  player.lets(0.4f);
  player.taps(screen::find(target).value_or(first));
  player.lets(0.4f);
  return true;
}

bool BadLineHero::uses(const char* button) {
  // Unfolding the menu needn't succeed here, since the next line waits for the button anyway. The
  // menu isn't touched while the button shows, as another tap would fold it up.
  if (names_.menu && !player.sees(named(button))) tries(named(names_.menu));
  return tries(named(button));
}

bool BadLineHero::brings(const Target& from, const Target& to) {
  // Only the source is waited for; the goal must already be on the screen. Both points are found
  // before the first touch, so that picking the thing up can't change them.
  if (!comes(from) || !player.sees(to)) return false;
  const Vec2 start = *screen::find(from), goal = *screen::find(to);
  byTouch_ ? player.drags(start, goal) : (player.taps(start), player.taps(goal));
  return true;
}

std::string BadLineHero::cellName(int slot) const {
  // Classic cells count from 0 and the others from 1: slot 0 is "cell0" or "panel1".
  return isClassic_ ? "cell" + to_string(slot) : "panel" + to_string(slot + 1);
}

// Deeds

void BadLineHero::attacks(const sample::Fighter& enemy) {
  // The client's own list is asked, not the server's, because on a bad line the client may not
  // have heard of this monster. Without it there is no place to tap.
  const auto* seen = GCORE::GMonsterMgr::getInstance()->findMonster(uint16_t(enemy.id));
  if (!seen) return;
  player.taps(spot(seen->getPosition()) + Vec2{0, 15});
  if (!names_.attack) return;
  // The pad shows the attack button on one of its sides only, so it may have to be switched first.
  if (!player.sees(named(names_.attack))) tries(named("pad/switch"));
  tries(named(names_.attack));
}

void BadLineHero::comesBackToLife() {
  // On a hero that lives this costs three seconds of waiting and does nothing else.
  if (comes("Wake at the gate")) tries(isClassic_ ? named("confirm") : "Yes");
}

bool BadLineHero::tradesWithWhomItFaces(bool agrees) {
  // Only a trade window that never shows counts as not begun. Whatever goes wrong further on still
  // gives true.
  if (!uses(names_.trade) || !waitsAWhile([this] { return seesATrade(); })) return false;
  brings(bagCell(1), named(isClassic_ ? "ownOffer/cell0" : "trade/bg2/panel1"));
  if (isClassic_ ? brings(named("bag/coins"), named("ownOffer/coins"))
                 : brings(named("bag/panelGold"), named("trade/bg2/panelGold"))) {
    const Target sure = isClassic_ ? named("confirm") : "All right";
    // The classic families take the sum at once; in the others the input field has to be tapped
    // first.
    if (comes(sure) && (isClassic_ || tries(named("inputPanel")))) screen::retype("250");
    player.lets(0.1f);
    // Looked for once more, since the line may have failed meanwhile and taken the window away.
    if (player.sees(sure)) tries(sure);
  }
  if (seesATrade()) agrees ? tries(isClassic_ ? named("agree") : "Agree") : closesTrade();
  waitsAWhile([this] { return !seesATrade(); });
  return true;
}

bool BadLineHero::closesTrade() { return tries(named(isClassic_ ? "ownOffer/close" : "trade/close")); }

bool BadLineHero::seesATrade() const { return player.sees(named(isClassic_ ? "ownOffer" : "trade/bg2")); }

void BadLineHero::buysFromThePedlar() {
  player.taps(spot(world.topic<sample::Npcs>().named("Pedlar Lin")->cell) + Vec2{0, 30});
  // In the classic families the shop opens through the talk, and the goods have to be chosen
  // before the first purchase.
  if (isClassic_ && !(tries("Show me your wares.") && tries("Old Key"))) return;
  for (int piece = 0; piece < 3; ++piece) {
    // Each piece waits for the shop anew, so a shop that has vanished ends the purchase after
    // none, one or two pieces.
    if (isClassic_ ? !tries(named("npcShop/ok")) : !comes("300 coins")) return;
    if (!isClassic_) tries(*screen::find("300 coins") - Vec2{0, byTouch_ ? 40.f : 27.f});  // its button
  }
}

void BadLineHero::buysInTheMall() {
  if (!uses(names_.mall)) return;
  for (int piece = 0; piece < 2; ++piece) {
    // Each chain stops at the first step that doesn't come. The second piece starts again from the
    // goods, whatever became of the first.
    isClassic_ ? tries(Target("Whetstone").in("mall")) && tries(named("mall/buy")) && tries(named("confirm"))
               : tries(Target("Strong Red Potion").in("shop")) && tries(named("shop/surePanel")) && tries("All right");
  }
}

void BadLineHero::movesGoods(int from, int to) {
  const Target goods = named("bag/" + cellName(from) + "/icon");
  if (!player.sees(goods)) return;
  if (byTouch_) return player.drags(*screen::find(goods), bagCell(to));
  player.taps(bagCell(from));
  // The icon has left its cell while the client's bag still counts the goods there: they hang on
  // the pointer, and the second click puts them down. If they had vanished from the bag, that
  // click would pick up whatever lies in the other cell.
  if (!player.sees(goods) && shownHero().bag.hasGoods(from)) player.taps(bagCell(to));  // else a click would take
}

/// A tap in passing may have opened the chat, which covers the ground.
void BadLineHero::steps(int direction) {
  if (const Target tab = named("chat/tab"); player.sees(tab)) tries(tab);
  player.taps(spot(shownHero().getPosition().moved(GCORE::GDirection(direction), 3)));
}

// Windows

bool BadLineHero::seesItsBag() const { return player.sees(bagCell(0)); }

void BadLineHero::opensBag() {
  // In the classic families the same button also closes the bag, so it is used only while the bag
  // is shut.
  if (!seesItsBag()) uses(names_.bag);
}

void BadLineHero::dismissesMessages() {
  for (const Target& button :
       {isClassic_ ? named("confirm") : Target("All right"), named("shop/close"), named("mall/close")})
    if (player.sees(button)) tries(button);
}

void BadLineHero::closesWindows() {
  for (const char* word : {"Something else.", "Safe travels."})
    if (player.sees(word)) tries(word);
  if (seesATrade()) closesTrade();
  if (seesItsBag()) isClassic_ ? uses(names_.bag) : tries(named("bag/close"));
  // The mall's button being in sight shows that the menu is unfolded; another tap on the menu
  // folds it up.
  if (names_.menu && player.sees(named(names_.mall))) tries(named(names_.menu));
}

// The books

std::string BadLineHero::differences() {
  std::ostringstream lines;
  const auto expect = [&](const char* what, const Target& text) {
    if (!player.sees(text)) lines << what << " should read " << text.describe() << '\n';
  };
  const auto& shown = shownHero();
  if (!shown.getMap() || shown.getMap()->name != real.map->name()) lines << "it isn't on " << real.map->name() << '\n';
  if (shown.getPosition() != real.cell)
    lines << "it stands on " << shown.getPosition().x << ',' << shown.getPosition().y << '\n';
  if (shown.dead || player.sees("Wake at the gate")) lines << "it is taken for dead\n";
  // Reported if just one side knows the effect, whichever side that is.
  for (const uint32_t effect : {sample::Poisoned, sample::Paralysed})
    if (shown.findBufferId(effect) != real.has(effect)) lines << "effect " << effect << " differs\n";
  if (shown.gem != real.gems) lines << shown.gem << " gems in place of " << real.gems << '\n';
  // On cell 36, 26 this looks for "36:26", or for "36,26" in the classic-touch family.
  expect("the place", to_string(real.cell.x) + names_.betweenXAndY + to_string(real.cell.y));
  expect("life", Target(to_string(real.hp) + "/" + to_string(real.hpMax)).in(names_.life));
  const std::string gold = GASSIST::StringTool::i2money(real.gold);
  // inBag asks for visibility only down to the bag itself, so a hidden purse can still be read. If
  // it isn't there or tells another sum, the sum is sought among the texts on the screen.
  const auto* purse = inBag<engine::Text>("textInfo");  // the desktop shows it under the pointer only
  if (!purse || purse->getString() != gold) expect("gold", Target(gold).in("bag"));
  // An offer still lying with the pedlar means that the trade goes on for the server too, and the
  // window is right to be open.
  if (seesATrade() && !world.hero("Pedlar Jun")->goodsAt(sample::Trade, 0))
    lines << "a trade that has ended is shown\n";
  compareBag(lines);
  compareSights(lines);
  return lines.str();
}

void BadLineHero::compareBag(std::ostream& lines) {
  const auto pieces = [](int id, int count) { return id ? to_string(count) + " of " + to_string(id) : "nothing"; };
  for (int slot = 0; slot < real.slots(sample::Bag); ++slot) {
    const auto* icon = inBag<GGAME::SpriteStuff>(cellName(slot) + "/icon");
    // A hidden icon counts as an empty cell, whatever goods it may still hold.
    const GCORE::GGoods* goods = icon && icon->isVisible() ? icon->getGoods() : nullptr;
    const sample::Goods& booked = real.goodsAt(sample::Bag, slot);
    const std::string seen = goods ? pieces(goods->configId, goods->count) : "nothing";
    if (seen != pieces(booked.id, booked.count))
      lines << "cell " << slot << " shows " << seen << " in place of " << pieces(booked.id, booked.count) << '\n';
  }
  // The offer is compared with the client's own data, not with its pictures, and only by whether a
  // cell is filled.
  for (int slot = 0; slot < real.slots(sample::Trade); ++slot)
    if (shownHero().trade.hasGoods(slot) != bool(real.goodsAt(sample::Trade, slot)))
      lines << "cell " << slot << " of its offer differs\n";
}

/// Whoever is near is seen, and nobody who has gone.
void BadLineHero::compareSights(std::ostream& lines) {
  const auto compare = [&](const sample::Thing& thing, bool seen, const std::string& name) {
    // What is seen must be on the hero's map; what isn't seen must not be within 6 cells. A thing
    // of the same map that is further off is right either way, so the edge of sight gives no false
    // alarm.
    if (seen ? thing.map != real.map : real.isNear(thing, 6))
      lines << name << (seen ? " is still seen\n" : " isn't seen\n");
  };
  std::map<int, const sample::Monster*> byId;  // each map counts by itself
  // Two maps may each have a monster 3, and the client knows only the number. The one on the
  // hero's own map wins; one from elsewhere stands in only if there is none here.
  for (const sample::Monster& monster : world.topic<sample::Monsters>().all())
    if (monster.map == real.map || !byId.contains(monster.id)) byId[monster.id] = &monster;
  for (const auto [id, monster] : byId)
    compare(*monster, GCORE::GMonsterMgr::getInstance()->findMonster(uint16_t(id)), "monster " + to_string(id));
  for (const sample::Hero& other : world.heroes())
    if (&other != &real) compare(other, GCORE::GPlayerRemoteMgr::getInstance()->findPlayer(other.name), other.name);
  for (const char* name : {"Pedlar Lin", "Captain Ren"})
    compare(*world.topic<sample::Npcs>().named(name), GCORE::GMapNPCMgr::getInstance()->findNPC(name), name);
}
