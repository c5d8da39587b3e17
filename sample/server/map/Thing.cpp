/*
 * Turns directions into cells and back, and passes a thing's messages to the heroes in view of it.
 */
#include "sample/server/map/Thing.h"

#include "sample/server/hero/Hero.h"
#include "sample/server/map/Map.h"

namespace sample {
namespace {

// Clockwise from up, with y growing downward; the index is the direction.
constexpr Cell ways[8] = {{0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}, {-1, -1}};

int sign(int value) { return (value > 0) - (value < 0); }

}  // namespace

Cell ahead(Cell from, int direction, int steps) {
  // The mask wraps sums such as 7 + 2 round to 1.
  const Cell way = ways[direction & 7];
  return {from.x + way.x * steps, from.y + way.y * steps};
}

int directionTo(Cell from, Cell to) {
  // From (5, 5) to (9, 2) the signs are 1 and -1, so direction 1. For the same cell find ends at
  // 8, which the mask makes 0.
  return int(std::ranges::find(ways, Cell{sign(to.x - from.x), sign(to.y - from.y)}) - ways) & 7;
}

void Thing::tellWatchers(const Message& message) const {
  // A thing on no map has no watchers.
  if (!map) return;
  for (Hero* hero : map->heroes())
    if (Map::isInView(hero->cell, cell)) hero->tell(message);
}

void Thing::tellOthers(const Message& message) const {
  if (!map) return;
  for (Hero* hero : map->heroes())
    if (hero != this && Map::isInView(hero->cell, cell)) hero->tell(message);
}

}  // namespace sample
