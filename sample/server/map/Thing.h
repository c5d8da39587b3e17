// Whatever stands or lies on a map. Its owner is a topic or the world, and takes it off the map before deleting it.
#pragma once

#include "base/GCell.h"
#include "sample/server/Message.h"

namespace sample {

class Hero;
class Map;
using Cell = GCORE::GCell;

struct Place {
  Map* map = nullptr;
  Cell cell;
};

/// Directions: 0 up, then clockwise.
Cell ahead(Cell from, int direction, int steps = 1);
int directionTo(Cell from, Cell to);

class Thing {
 public:
  Thing() = default;
  Thing(const Thing&) = delete;
  virtual ~Thing() = default;

  /// Tells a hero into whose view it has come, and one out of whose view it has gone.
  virtual void showTo(Hero& hero) const = 0;
  virtual Message leaving() const = 0;
  virtual bool blocks() const { return false; }

  Place place() const { return {map, cell}; }
  bool isNear(const Thing& other, int steps) const {
    return map && map == other.map && cell.Distance(other.cell) <= steps;
  }
  /// To all who see it; a hero sees itself.
  void tellWatchers(const Message& message) const;
  void tellOthers(const Message& message) const;

  int id = 0;          // given by the map when it has none
  Map* map = nullptr;  // null while it is on none; only the map sets this and the cell
  Cell cell;
};

}  // namespace sample
