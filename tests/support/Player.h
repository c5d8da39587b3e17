// Plays the whole client as a person would: looks at what is on the screen, taps it, types.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <source_location>
#include <string>

#include "app/ClientApplication.h"
#include "engine/gfx/image.h"
#include "engine/scene/event.h"
#include "support/Families.h"
#include "support/Lockstep.h"
#include "support/Screen.h"
#include "support/TempFolder.h"

using screen::named;

struct PlayerSetup {
  std::string family = "touch";  // "desktop" and "classic" are played with the mouse, "classic-touch" with fingers
  std::string window = "1280x720";
  sample::ServerOptions server{};
  bool mayMissThings = false;  // else a picture, layout, sound or text that is asked for in vain fails the test
  int guestAt = 0;             // the web port of another process's world, to play there, at the pace of the real time
};

/// Does what the screen allows. What cannot be done fails the test, and the player does nothing more. All seconds are
/// those of the held clock, so a tour goes the same way each time. One player in a process.
class Player {
 public:
  using Line = std::source_location;  // of the test
  using Target = screen::Target;      // "text", named("node") or a place
  using Condition = std::function<bool()>;
  enum Pointer { Main, SecondFinger, RightButton };  // the main one is a finger or the left button, by the family

  /// Starts the client on a fresh device, against a sample world of its own.
  explicit Player(const PlayerSetup& setup = {});
  ~Player();

  // Short cuts
  void logsIn(const std::string& account = "demo", const std::string& password = "demo", Line = Line::current());
  void entersWorld(const std::string& hero, Line = Line::current());  // from the list of heroes

  // Looking and waiting
  bool sees(const Target& target) const { return screen::shows(target); }
  void lets(float seconds, Line = Line::current());  // them pass; a frame at least
  void waitsFor(const Target& target, Line = Line::current());
  void waitsUntil(const Condition& holds, float atMost = 60, Line = Line::current());
  /// At the pace of the real time, for what another process does.
  void waitsInRealTimeUntil(const Condition& holds, Line = Line::current());
  /// Waits for the message, keeps a picture of it and taps the button below it.
  void reads(const std::string& message, const Target& button = "All right", Line = Line::current());
  /// Keeps the screen in build/pictures/tour/, in a folder named like the test.
  void photographs(const std::string& name);
  engine::RefPtr<engine::Image> looks() const;  // the pixels of the screen

  // Whole gestures. Each waits until it can't be taken for the second half of a double tap, and until a person would
  // have seen what he was waiting for.
  void taps(const Target& target, Line = Line::current());  // or clicks
  void doubleTaps(const Target& target, Line = Line::current());
  void rightClicks(const Target& target, Line = Line::current());
  void holds(const Target& target, float seconds, Line = Line::current());
  void drags(const Target& from, const Target& to, Line = Line::current());

  // Their parts, for sticks, two fingers and held buttons
  void presses(const Target& target, Pointer = Main, Line = Line::current());
  void moves(const Target& to, Pointer = Main, Line = Line::current());  // what is pressed, in a quarter of a second
  void releases(Pointer = Main, Line = Line::current());

  void hovers(const Target& target, Line = Line::current());
  void turnsWheel(const Target& over, float notchesDown, Line = Line::current());

  // Keys are those of engine::key; keyOf('B') for the ones that type
  static constexpr int keyOf(char capital) { return engine::key::Character + capital; }
  void hits(int key, const std::vector<int>& modifiers = {}, Line = Line::current());
  void holdsKey(int key, Line = Line::current());
  void releasesKey(int key, Line = Line::current());
  void types(const std::string& text, Line = Line::current());  // into the field that is being edited
  void fills(const Target& label, const std::string& typed, Line = Line::current());  // the field below it, anew
  void fillsBox(const Target& box, const std::string& typed, Line = Line::current());

  /// It rests between two frames, so its world() may be read and changed.
  sample::Server& server() { return time_->server(); }
  ClientApplication& client() { return *client_; }
  Lockstep& time() { return *time_; }
  bool isStuck() const { return stuck_; }  // ends loops of the test's own

 private:
  void frame(Line line);
  void givesUp(const testing::AssertionResult& why, Line line);
  bool waits(const Condition& holds, float atMost, Line line);
  std::optional<engine::Vec2> aimsAt(const Target& target, Line line);
  void pauses(Line line);
  void clicks(const Target& target, Pointer pointer, float seconds, Line line);
  bool isMouse(Pointer pointer) const { return pointer == RightButton || (pointer == Main && hasMouse_); }

  const TempFolder device_;
  const bool hasMouse_, isClassic_, mayMissThings_;
  const size_t missedBefore_;
  std::unique_ptr<Lockstep> time_;
  std::unique_ptr<ClientApplication> client_;
  std::map<Pointer, engine::Vec2> pressed_;
  int64_t lastRelease_ = 0, lastWait_ = 0;
  bool stuck_ = false, knowsTheNews_ = false;
  const std::string pictures_;  // their folder
  int taken_ = 0;
};
