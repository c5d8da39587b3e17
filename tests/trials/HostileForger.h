// Makes of good messages what no sound server would send.
#pragma once

#include <random>

#include "support/game/Exemplar.h"

class HostileForger {
 public:
  explicit HostileForger(std::mt19937& dice) : dice_(dice) {}

  /// A few fields at one of their extremes, or at a value that means something here and now.
  Exemplar forge(Exemplar exemplar);

  std::vector<uint64_t> tellingNumbers;   // the hero's id, its place
  std::vector<std::string> tellingTexts;  // its name, its guild's

 private:
  size_t below(size_t limit) { return dice_() % limit; }
  uint64_t forgeNumber(uint64_t number, int width);
  std::string forgeText(const std::string& text, size_t longest);
  std::string forgeValueIn(std::string text);

  std::mt19937& dice_;
};
