// Where dragged goods would land.
#pragma once

#include <cstdint>

#include "engine/base/types.h"

namespace GGAME {

/// A container of the player (GCarryType) and one of its cells.
struct DropCode {
  static constexpr int none = -1;
  static constexpr int gold = 2000;      // only as the source of a drag
  static constexpr int goldCell = 1000;  // the field for gold in the bag and in a trade
  static constexpr int covered = 5120;   // by a part of the interface that takes no goods

  int container = none, cell = none;  // without a cell: on the window, but beside its cells

  bool operator==(const DropCode&) const = default;
};

class DragInterface {
 public:
  virtual DropCode captureDragItem(engine::Vec2 worldPoint) = 0;

 protected:
  ~DragInterface() = default;
};

}  // namespace GGAME
