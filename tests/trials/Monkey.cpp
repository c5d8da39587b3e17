/*
 * Turns random draws into input for a Player. Each call of doesSomething looks at the screen
 * afresh and draws one deed by weight; the deed picks its places from those sights and then
 * presses, moves, releases or types. Pointers and keys that a deed leaves down stay in pointers_
 * and keys_, so that later deeds can go on with them and letsGo can end them. The seen nodes last
 * only until the next frame, so a deed has to aim before it sends input. The latest notes are kept
 * for a report.
 */
#include "Monkey.h"

#include <cxxabi.h>

#include "engine/scene/director.h"
#include "engine/scene/ime.h"
#include "sample/server/World.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMapTool.h"

using namespace engine;

namespace {

// Escape and Enter stand here twice, so an even draw gives each of them 2 chances in 28 and the
// others 1.
constexpr int plainKeys[] = {key::Escape, key::Escape,    key::Enter,  key::Enter, key::KpEnter, key::Tab,
                             key::F1,     key::F2,        key::F3,     key::F4,    key::F5,      key::F6,
                             key::F7,     key::F8,        key::F9,     key::F10,   key::F11,     key::F12,
                             key::Delete, key::Backspace, key::Home,   key::End,   key::Up,      key::Down,
                             key::Left,   key::PageDown,  key::PageUp, key::Right};
constexpr int modifiers[] = {key::LeftCtrl, key::LeftCtrl,  key::RightCtrl,
                             key::LeftAlt,  key::LeftShift, key::RightShift};
constexpr std::string_view typingKeys = "123456`/@! ABCGHMQTVWXZ";

// 65536 is one more than 16 bits hold, 2147483648 one more than a signed 32-bit int, and the
// twenty nines are too many for 64 bits.
const std::string numbers[] = {"0",  "1", "2", "7", "50", "999", "65536", "-1", "2147483648", "99999999999999999999",
                               "1.5"};
// Besides plain names there are a lone blank, format signs, broken markup and JSON, control
// characters, bytes that aren't valid UTF-8 and a text of 300 letters.
const std::string words[] = {"Wren",    "Hazel",       "Big Otto", "沈青",        "demo",
                             "Monkeys", "secret12",    "2468",     "13800138000", "1990/01/01",
                             " ",       "/Wren hello", "/",        "!",           "!!all",
                             "!~guild", "@",           "%s%n%d",   "<a/@b>\\",    "{\"a\":[",
                             "#|,;:'",  "🐒é\u200b",    "a\nb\tc",  "\xff\xc3",    std::string(300, 'W')};

std::string classOf(const Node& node) {
  // __cxa_demangle allocates its result with malloc, so it has to go back through free and not
  // delete.
  const std::unique_ptr<char, decltype(&free)> name{abi::__cxa_demangle(typeid(node).name(), 0, 0, 0), free};
  return name.get();
}

std::string pathOf(const Node& node) {
  // The root adds nothing, so a path starts with the root's child. A node without a name is shown
  // by its class.
  if (!node.parent()) return "";
  return pathOf(*node.parent()) + "/" + (node.name().empty() ? classOf(node) : node.name());
}

std::string describe(Vec2 place, Player::Pointer pointer) {
  return std::string(pointer == Player::Main ? " at " : " the other at ") + std::to_string(int(place.x)) + "," +
         std::to_string(int(place.y));
}

}  // namespace

Monkey::Monkey(Trial& trial, Player& player)
    : hasMouse(!std::string_view(trial.GetParam()).ends_with("touch")), trial_(trial), player_(player) {}

void Monkey::doesSomething() {
  // The weights add up to 100, the highest roll. The loop takes them off in turn until nothing is
  // left: a roll of 50 is 2 after taps and -4 after tapsTwice, which is then done. With a smaller
  // sum some rolls would do nothing, with a larger one the last habits would come up less.
  static constexpr struct {
    int weight;
    void (Monkey::*deed)();
  } habits[] = {{48, &Monkey::taps},
                {6, &Monkey::tapsTwice},
                {4, &Monkey::tapsWithTheOther},
                {2, &Monkey::tapsWithBothAtOnce},
                {5, &Monkey::drags},
                {8, &Monkey::movesGoods},
                {4, &Monkey::holdsOrLetsGo},
                {5, &Monkey::wanders},
                {10, &Monkey::hitsAKey},
                {2, &Monkey::holdsAKeyOrLetsGo},
                {2, &Monkey::types},
                {4, &Monkey::waits}};
  sights_.emplace();
  for (const Node* window : sights_->windows) windowsSeen.insert(classOf(*window));
  // While a text field is attached, half of the deeds are typing, before the table is even asked.
  if (TextInput::attached() && trial_.oneIn(2)) return types();
  for (int roll = trial_.between(1, 100); const auto& [weight, deed] : habits)
    if ((roll -= weight) <= 0) return (this->*deed)();
}

void Monkey::letsGo() {
  while (!pointers_.empty()) releases(*pointers_.begin());
  for (const int held : std::exchange(keys_, {})) player_.releasesKey(held);
}

void Monkey::notes(const std::string& deed) {
  constexpr size_t memory = 60;
  deeds_.push_back(std::to_string(trial_.round) + ": " + deed + "\n");
  if (deeds_.size() > memory) deeds_.pop_front();
}

std::string Monkey::lastDeeds() const { return std::accumulate(deeds_.begin(), deeds_.end(), std::string()); }

// Aiming. All of it comes before a deed's first frame.

Vec2 Monkey::aims() {
  // Of 100 rolls 5 go anywhere, 7 to a figure, 5 to goods, 58 to the front dialog or window and 25
  // to whatever is in sight. With nothing in front, those 58 go to all things too.
  const int roll = trial_.between(1, 100);
  if (roll <= 5) return anywhere();
  if (roll <= 12) return aimsAtAFigure();
  if (roll <= 17) return aimsAt(sights_->goods);
  return aimsAt(roll <= 75 && !sights_->inFront.empty() ? sights_->inFront : sights_->things);
}

Vec2 Monkey::aimsAt(const Things& things) {
  if (things.empty()) return anywhere();
  // Asks contains first, because tries_[] would add an entry for a thing that was only considered,
  // and thingsTried counts the entries.
  const auto triesOf = [this](const auto* thing) { return tries_.contains(thing->id) ? tries_[thing->id] : 0; };
  // The least tried of five draws wins, and the earlier one on a tie: with 3, 1, 4, 1 and 2 tries
  // it is the second.
  const auto* chosen = &trial_.anyOf(things);
  for (int looks = 0; looks < 4; ++looks)
    if (const auto* other = &trial_.anyOf(things); triesOf(other) < triesOf(chosen)) chosen = other;
  ++tries_[chosen->id];
  notes("aims at " + pathOf(*chosen->node));
  const Rect box = chosen->box;
  // Keeps off the edges: a box at x 100 with a width of 200 is hit between 130 and 270.
  const auto share = [this] { return float(trial_.between(15, 85)) / 100; };
  return {box.x + box.width * share(), box.y + box.height * share()};
}

Vec2 Monkey::aimsAtAFigure() {
  if (!GGAME::GGameMgr::getInstance()->isGameRunning()) return anywhere();
  const sample::Hero* hero = player_.server().world().present(GCORE::GPlayerHost::getInstance()->getName());
  const auto figures = hero ? hero->map->fightersAround(hero->cell, 6) : std::vector<sample::Fighter*>();
  if (figures.empty()) return anywhere();
  return GASSIST::GMapTool::cellPos2worldPosWithScale(trial_.anyOf(figures)->cell) + Vec2{0, 20};
}

/// A pointer that is held may leave the window.
Vec2 Monkey::anywhere() {
  const Size window = Director::visibleSize();
  const int beyond = pointers_.empty() ? 0 : 100;
  return {float(trial_.between(-beyond, int(window.width) + beyond)),
          float(trial_.between(-beyond, int(window.height) + beyond))};
}

// Fingers and buttons

void Monkey::presses(Vec2 place, Pointer pointer) {
  // A pointer that is already down is let go first, so that one press always ends before the next.
  releases(pointer);
  notes("presses" + describe(place, pointer));
  pointers_.insert(pointer);
  player_.presses(place, pointer);
}

void Monkey::moves(Vec2 place, Pointer pointer) {
  notes("moves" + describe(place, pointer));
  player_.moves(place, pointer);
}

void Monkey::releases(Pointer pointer) {
  // A pointer that isn't held is passed over, so callers needn't ask before they release.
  if (!pointers_.erase(pointer)) return;
  if (!hasMouse && trial_.oneIn(40)) {
    notes("loses the touch to the system");
    Input::touchCancelled(pointer == Player::Main ? 1 : 2);
  }
  player_.releases(pointer);
}

void Monkey::pokes(Vec2 place) { pokes(place, Player::Main); }

void Monkey::pokes(Vec2 place, Pointer pointer) {
  presses(place, pointer);
  releases(pointer);
  player_.lets(float(trial_.between(0, 15)) / 100);
}

// Deeds

void Monkey::taps() {
  // While Main is held, half of the taps use the other pointer and leave the hold alone. The rest
  // end it, through presses.
  pokes(aims(), pointers_.contains(Player::Main) && trial_.oneIn(2) ? otherPointer() : Player::Main);
}

void Monkey::tapsTwice() {
  const Vec2 place = trial_.oneIn(2) ? aims() : aimsAt(sights_->goods);
  pokes(place);
  pokes(place);
}

void Monkey::tapsWithTheOther() { pokes(aims(), otherPointer()); }

void Monkey::tapsWithBothAtOnce() {
  // Both places are chosen before the first press, which may already change the screen.
  const Vec2 one = aims(), other = aims();
  presses(one, Player::Main);
  presses(other, otherPointer());
  if (trial_.oneIn(2)) releases(otherPointer());
  releases(Player::Main);
  releases(otherPointer());
}

void Monkey::drags() {
  const Vec2 from = aims(), to = aims();
  presses(from, Player::Main);
  moves(to, Player::Main);
  // One drag in four stays down, for a later deed or letsGo to end.
  if (!trial_.oneIn(4)) releases(Player::Main);
}

void Monkey::movesGoods() {
  const Vec2 from = aimsAt(sights_->goods), to = trial_.oneIn(3) ? aims() : aimsAt(sights_->cells);
  const bool finishes = !trial_.oneIn(5);
  // With a mouse, goods are moved by two clicks, with a finger by a drag. One move in five breaks
  // off halfway: the mouse leaves out the second click, the finger stays down.
  if (hasMouse) {
    pokes(from);
    if (finishes) pokes(to);
    return;
  }
  presses(from, Player::Main);
  moves(to, Player::Main);
  if (finishes) releases(Player::Main);
}

void Monkey::holdsOrLetsGo() {
  const Pointer pointer = trial_.oneIn(2) ? Player::Main : otherPointer();
  if (pointers_.contains(pointer)) return releases(pointer);
  notes("holds on");
  presses(aims(), pointer);
}

void Monkey::wanders() {
  const Vec2 place = aims();
  if (!pointers_.empty()) return moves(place, *pointers_.rbegin());
  if (!hasMouse) return pokes(place);
  notes("hovers" + describe(place, Player::Main));
  trial_.oneIn(2) ? player_.hovers(place) : player_.turnsWheel(place, float(trial_.between(-20, 20)));
}

void Monkey::hitsAKey() {
  const bool isTyping = trial_.oneIn(2);
  const int hit = isTyping ? Player::keyOf(trial_.anyOf(typingKeys)) : trial_.anyOf(plainKeys);
  std::vector<int> with;
  // Typing keys get a modifier three times in four, the plain keys once in eight.
  if (isTyping ? !trial_.oneIn(4) : trial_.oneIn(8)) with.push_back(trial_.anyOf(modifiers));
  notes("hits key " + std::to_string(hit) + " with " + testing::PrintToString(with));
  player_.hits(hit, with);
}

void Monkey::holdsAKeyOrLetsGo() {
  if (!keys_.empty() && !trial_.oneIn(3)) return player_.releasesKey(keys_.extract(keys_.begin()).value());
  const int held = trial_.oneIn(2) ? trial_.anyOf(modifiers) : trial_.anyOf(plainKeys);
  notes("holds key " + std::to_string(held));
  // A key that is already down isn't pressed again, so one release is enough for it.
  if (keys_.insert(held).second) player_.holdsKey(held);
}

void Monkey::types() {
  const std::string& text = trial_.oneIn(2) ? trial_.anyOf(numbers) : trial_.anyOf(words);
  notes("types " + text.substr(0, 20));
  trial_.oneIn(3) ? Input::text(text) : screen::retype(text);
  player_.lets(0);
  if (trial_.oneIn(2)) player_.hits(key::Enter);
}

void Monkey::waits() { player_.lets(float(trial_.between(2, 15)) / 10); }
