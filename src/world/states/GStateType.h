// What a figure can be doing.
#pragma once

namespace GCORE {

enum class GStateType : int {
  Idle,
  Show,
  IdleWait,
  Walk,
  Run,
  Collision,
  Attack,
  Collect,
  Cast,
  Stiff,
  Appear,
  Fade,
  Dead,
  DeadEnd,
  Hollow,
  Reborn,
  Fossil,
  Switch
};

}  // namespace GCORE
