// Plays without sense: taps, drags, holds, clicks, hits keys and types, mostly at things that it has seldom tried.
#pragma once

#include <deque>
#include <set>

#include "MonkeySights.h"
#include "Trial.h"

class Monkey {
 public:
  Monkey(Trial& trial, Player& player);

  void doesSomething();
  void pokes(engine::Vec2 place);  // a quick tap or click
  void letsGo();                   // of all buttons, fingers and keys
  bool holdsAPointer() const { return !pointers_.empty(); }
  bool holdsKey(int key) const { return keys_.contains(key); }
  std::string lastDeeds() const;

  const bool hasMouse;
  std::set<std::string> windowsSeen;  // by their classes
  size_t thingsTried() const { return tries_.size(); }

 private:
  using Pointer = Player::Pointer;
  using Things = std::vector<MonkeySights::Thing>;

  engine::Vec2 aims();
  engine::Vec2 aimsAt(const Things& things);
  engine::Vec2 aimsAtAFigure();
  engine::Vec2 anywhere();
  Pointer otherPointer() const { return hasMouse ? Player::RightButton : Player::SecondFinger; }
  void notes(const std::string& deed);

  void presses(engine::Vec2 place, Pointer pointer);
  void moves(engine::Vec2 place, Pointer pointer);
  void releases(Pointer pointer);
  void pokes(engine::Vec2 place, Pointer pointer);

  void taps();
  void tapsTwice();
  void tapsWithTheOther();
  void tapsWithBothAtOnce();
  void drags();
  void movesGoods();
  void holdsOrLetsGo();
  void wanders();
  void hitsAKey();
  void holdsAKeyOrLetsGo();
  void types();
  void waits();

  Trial& trial_;
  Player& player_;
  std::optional<MonkeySights> sights_;  // at the start of the deed
  std::map<size_t, int> tries_;         // by the things' ids
  std::set<Pointer> pointers_;          // held, as the next
  std::set<int> keys_;
  std::deque<std::string> deeds_;
};
