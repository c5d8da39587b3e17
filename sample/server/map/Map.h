// The walls of a map, the things on it, and who sees which of them.
#pragma once

#include <vector>

#include "sample/pack/MapText.h"
#include "sample/server/Tables.h"
#include "sample/server/map/Thing.h"

namespace sample {

class Fighter;

class Map {
 public:
  explicit Map(const GSET::MapConfig& config);

  const std::string& name() const { return config.name; }
  static bool isInView(Cell one, Cell other) { return one.Distance(other) <= 15; }
  bool isWall(Cell cell) const;  // outside too
  bool isFree(Cell cell) const;
  bool isSafe(Cell cell) const { return config.safeMap || tables().safeAreas.inArea(name(), cell); }
  Cell freeCellNear(Cell cell) const;
  /// The first step of the shortest way to the cell, or up to whoever stands on it; `from` when there is none.
  Cell stepToward(Cell from, Cell to) const;

  /// These tell the heroes what enters and leaves their views.
  void add(Thing& thing, Cell cell);
  void remove(Thing& thing);
  /// `how` goes to those who see it both before and after; to a hero that moves only when `tellsItself`.
  void move(Thing& thing, Cell cell, const Message& how, bool tellsItself = true);

  const std::vector<Hero*>& heroes() const { return heroes_; }
  /// The living ones, the nearest first.
  std::vector<Fighter*> fightersAround(Cell cell, int steps) const;
  Fighter* fighterAt(Cell cell) const;
  Fighter* fighter(int type, int id) const;
  template <class T>
  T* find(int id) const {
    for (Thing* thing : things_)
      if (T* found = thing->id == id ? dynamic_cast<T*>(thing) : nullptr) return found;
    return nullptr;
  }

  const GSET::MapConfig& config;

 private:
  size_t indexOf(Cell cell) const { return size_t(cell.y * walls_.width + cell.x); }
  int unusedId();

  const pack::Walls& walls_;
  std::vector<Thing*> things_;
  std::vector<Fighter*> fighters_;
  std::vector<Hero*> heroes_;
  int lastId_ = 0;
};

}  // namespace sample
