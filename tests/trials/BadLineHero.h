// A player of any family who can't count on answers: what doesn't come is given up, and nothing fails by that.
#pragma once

#include <string>
#include <vector>

#include "sample/server/World.h"
#include "support/Player.h"

class BadLineHero {
 public:
  explicit BadLineHero(const std::string& family);

  void attacks(const sample::Fighter& enemy);
  void comesBackToLife();
  bool tradesWithWhomItFaces(bool agrees);  // false: it didn't begin
  void buysFromThePedlar();
  void buysInTheMall();
  void movesGoods(int from, int to);
  void steps(int direction);

  void opensBag();
  void dismissesMessages();
  void closesWindows();
  bool seesATrade() const;
  /// Where the screen, with the bag open, tells otherwise than the server's books; a line for each.
  std::string differences();

  bool waitsAWhile(const Player::Condition& holds, float seconds = 3);

  Player player;
  sample::World& world = player.server().world();
  sample::Hero& real = *world.hero("沈青");

 private:
  using Target = Player::Target;
  struct Names;

  bool comes(const Target& target);
  bool tries(const Target& target);
  bool closesTrade();
  bool uses(const char* button);
  bool brings(const Target& from, const Target& to);
  bool seesItsBag() const;
  std::string cellName(int slot) const;
  Target bagCell(int slot) const { return named("bag/" + cellName(slot)); }
  void compareBag(std::ostream& differences);
  void compareSights(std::ostream& differences);

  const bool byTouch_, isClassic_;
  const Names& names_;
};
