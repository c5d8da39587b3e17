// The mouse over the map: where it is, which buttons are held, and what that asks of the player.
#pragma once

#include <vector>

#include "world/input/Heading.h"
#include "world/input/InputAction.h"

namespace GCORE {
class GMap;
}

namespace GASSIST {

class GKeyBoardState;

class GMouseState {
 public:
  explicit GMouseState(const GKeyBoardState* keyboard) : keyboard_(keyboard) {}

  void onMouseDown(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);

  InputAction getMouseDirection();
  // From the cell toward the pointer. The nearer of the two side ways comes first.
  GCORE::GDirection getDirectionFromHostPlayer(GCORE::GCell cell) const;
  Heading enumDirectionFromHostPlayer(GCORE::GCell cell) const;
  static bool posCanReach(const GCORE::GMap* map, GCORE::GCell cell);  // can one stand next to it?

  engine::Vec2 pointer;
  bool blocked = false;     // by a window: nothing is asked
  bool isNewPress = false;  // the hero hasn't run by it yet
  GCORE::GCell miningCell;  // where to dig

 private:
  bool findRock();

  const GKeyBoardState* const keyboard_;
  std::vector<int> buttons_;  // the last one counts
};

}  // namespace GASSIST
