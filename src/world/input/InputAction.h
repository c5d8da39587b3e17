// What the fingers or the mouse ask of the player.
#pragma once

namespace GASSIST {

enum InputAction : int {
  ActionNone = -1,
  ActionWalk = 0,
  ActionRun = 1,
  ActionTurn = 2,
  ActionOnPlayer = 3,  // the mouse is on the player's own cell
  ActionAttack = 4,
  ActionCollect = 5,
  ActionDig = 6
};

inline bool isStep(InputAction action) { return action == ActionWalk || action == ActionRun; }

}  // namespace GASSIST
