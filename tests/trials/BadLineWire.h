// What goes wrong between a player and the sample server, at a moment that is counted from the player's requests.
#pragma once

#include <string>

#include "support/Player.h"

class BadLineWire {
 public:
  enum Mishap {
    Break,    // the connection ends, and no new one is taken for a while
    Silence,  // what the server says is held back
    Stumble,  // every connection ends after some bytes: answers are lost, and a new beginning is told by half
    Mishaps
  };
  struct Plan {
    Mishap mishap = Break;
    int afterRequests = 1, afterFrames = 0;
    int lasts = 0;        // ms
    int bytes = 1;        // of a stumble
    bool isLate = false;  // all answers are, before and after

    std::string describe() const;
  };

  explicit BadLineWire(Player& player);
  ~BadLineWire();

  void follow(const Plan& plan);
  bool hasStruck() const { return endsAt_ != 0; }
  bool isOver() const;
  void mend();

  int returns = 0;  // how often the client has asked to be let in again

 private:
  void afterFrame();

  sample::Server& server_;
  std::function<void()>& frame_;
  const std::function<void()> plainFrame_;
  std::optional<Plan> plan_;
  int64_t endsAt_ = 0;
};
