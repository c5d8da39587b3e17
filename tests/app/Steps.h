// What the tours do in either family: by touch, or with the mouse and the keys.
#pragma once

#include "sample/server/World.h"
#include "support/Player.h"

// Gives the tours one vocabulary for both families, so that a test says what is done and the
// helper picks taps, drags, clicks or keys. The parameter decides the client's family and byTouch
// alike, and the helpers act on the shared player. Some belong together: takes() leaves goods in
// the hand until putsOn(), and opensChat() goes before says() by touch. Many end with a short
// pause, which gives the client time before the next step.
struct Steps : testing::TestWithParam<std::string> {
  using Target = Player::Target;
  static constexpr engine::Vec2 ground{900, 400};  // beside the open bag

  // Must stay above world, which is initialised from it.
  Player player{{.family = GetParam()}};
  const bool byTouch = GetParam() == "touch";
  sample::World& world = player.server().world();

  void waitsUntilGone(const Target& target) {
    player.waitsUntil([&] { return !player.sees(target); });
  }

  // Goods
  static std::string nameOf(int cell) { return "bag/panel" + std::to_string(cell + 1); }
  // Cells count from 0 and panels from 1, so cell(1) is bag/panel2.
  static Target cell(int index) { return named(nameOf(index)); }
  void looksAt(const Target& goods) { byTouch ? player.taps(goods) : player.hovers(goods); }
  void usesWhatItLooksAt(const Target& goods) { byTouch ? player.taps(goods) : player.doubleTaps(goods); }
  // By touch the finger stays down and drags the goods off the bag. With the mouse a click picks
  // them up.
  void takes(const Target& from) {
    if (!byTouch) return player.taps(from);
    player.presses(from);
    player.moves(ground);
  }
  void putsOn(const Target& to) {
    if (byTouch) player.moves(to);
    byTouch ? player.releases() : player.taps(to);
    player.lets(0.5f);
  }
  void brings(const Target& from, const Target& to) { takes(from), putsOn(to); }
  void answers(const std::string& typed) {
    player.taps(named("inputPanel"));
    screen::retype(typed);
    player.lets(0.1f);
    player.taps("All right");
    player.lets(0.5f);
  }

  // The chat
  void opensChat() {
    if (byTouch) player.taps(named("chatLines")), player.lets(0.5f);
  }
  void says(const std::string& line) {
    // With keys, Enter both begins the line and sends it.
    byTouch ? player.taps(named("chat/input")) : player.hits(engine::key::Enter);
    player.types(line);
    byTouch ? player.taps("Send") : player.hits(engine::key::Enter);
  }

  // Tasks and the team
  void followsTask(const std::string& task) {  // to its end
    player.taps(Target(task).in("list"));
    // The task leaves the list when it is done, so this waits for the whole way there.
    waitsUntilGone(Target(task).in("list"));
    player.lets(0.5f);
    if (player.sees("Safe travels.")) player.taps("Safe travels.");
  }
  void opensTeam() {
    player.taps(named(byTouch ? "teamBtn" : "middleLayer/layer4"));
    player.lets(0.5f);
  }
  Target listed(const std::string& name) const { return Target(name).in(byTouch ? "list" : "name"); }
  void joinsBigOtto(sample::Hero& hero) {
    // Coming near Big Otto is what brings his invitation.
    world.carry(hero, world.hero("Big Otto")->place());
    player.waitsFor("Big Otto invites you");
    player.taps("Yes");
  }

  /// The big button has two faces, slots 10 and 11.
  void tapsPad(int slot) {
    const Target button = named("pad/slot" + std::to_string(slot));
    // The slot may be on the face that is turned away, and switching without looking would hide a
    // visible one. The comma keeps the pause inside the condition.
    if (!player.sees(button)) player.taps(named("pad/switch")), player.lets(0.5f);
    player.taps(button);
  }
};
