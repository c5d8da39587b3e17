/*
 * Keeps track of what stands where and tells heroes what enters and leaves their view. Things are
 * held by plain pointers in up to three lists: all of them, the fighters and the heroes. A thing
 * must therefore be removed before it is destroyed. Each change of place compares views by
 * isInView and sends a figure, a movement or a leaving. Walls are shared between maps and never
 * changed here.
 */
#include "sample/server/map/Map.h"

#include <mutex>

#include "sample/pack/Pack.h"
#include "sample/server/hero/Hero.h"

namespace sample {
namespace {

/// Read once for all worlds of the process.
const pack::Walls& wallsOf(const std::string& file) {
  static std::mutex lock;
  static std::map<std::string, pack::Walls> known;
  // Held while the file is read, so a second world that wants the same map waits for it.
  // References into a std::map stay valid when others are added, which lets each Map keep one.
  const std::lock_guard guard(lock);
  const auto [found, isNew] = known.try_emplace(file);
  if (isNew) found->second = pack::walls(pack::readFile(SAMPLE_DATA "Map/" + file + ".txt"));
  return found->second;
}

}  // namespace

Map::Map(const GSET::MapConfig& config) : config(config), walls_(wallsOf(config.res_name)) {}

bool Map::isWall(Cell cell) const {
  // The bounds come first, because indexOf is only valid inside the map.
  return cell.x < 0 || cell.y < 0 || cell.x >= walls_.width || cell.y >= walls_.height || walls_.solid[indexOf(cell)];
}

bool Map::isFree(Cell cell) const {
  return !isWall(cell) &&
         std::ranges::none_of(things_, [cell](const Thing* thing) { return thing->cell == cell && thing->blocks(); });
}

Cell Map::freeCellNear(Cell cell) const {
  // Searches outward in rings up to distance 9, each from its highest y down and from left to
  // right. When nothing is free, the cell itself comes back, though it may be taken.
  for (int ring = 0; ring < 10; ++ring) {
    for (int y = cell.y + ring; y >= cell.y - ring; --y) {
      for (int x = cell.x - ring; x <= cell.x + ring; ++x)
        if (cell.Distance({x, y}) == ring && isFree({x, y})) return {x, y};
    }
  }
  return cell;
}

// A breadth-first search over eight directions: ways grows as a queue, and each entry carries the
// first step that led to it.
Cell Map::stepToward(Cell from, Cell to) const {
  std::vector<bool> closed(size_t(walls_.width * walls_.height));
  for (const Thing* thing : things_)
    if (thing->blocks() && !isWall(thing->cell)) closed[indexOf(thing->cell)] = true;

  struct Way {
    Cell end, firstStep;
  };
  std::vector<Way> ways = {{from, from}};
  // A cell that is taken can't be entered, so standing next to it is enough.
  const int near = isFree(to) ? 0 : 1;
  for (size_t i = 0; i < ways.size(); ++i) {
    // A copy, because push_back below may move the vector's elements.
    const Way way = ways[i];
    if (way.end.Distance(to) <= near) return way.firstStep;
    const int straight = directionTo(way.end, to);
    // Tries the straight direction first, then turns ever further to both sides, so the more
    // direct of equally short ways wins. With straight 2 the order is 2, 3, 1, 4, 0, 5, 7, 6.
    for (const int turn : {0, 1, 7, 2, 6, 3, 5, 4}) {
      const Cell next = ahead(way.end, straight + turn);
      if (isWall(next) || closed[indexOf(next)]) continue;
      // Closed as soon as it is queued, so no cell is queued twice from here.
      closed[indexOf(next)] = true;
      ways.push_back({next, i ? way.firstStep : next});
    }
  }
  return from;
}

int Map::unusedId() {
  // Runs from 1 to 60000 and then starts at 1 again, passing over ids in use. It fits the 16 bits
  // that messages give an id, and 0 stays free to mean none.
  do lastId_ = lastId_ % 60000 + 1;
  while (find<Thing>(lastId_));
  return lastId_;
}

void Map::add(Thing& thing, Cell cell) {
  // The id, map and cell are set before anyone is shown the thing, since its messages carry them.
  if (!thing.id) thing.id = unusedId();
  thing.map = this;
  thing.cell = cell;
  for (Hero* watcher : heroes_)
    if (isInView(watcher->cell, cell)) thing.showTo(*watcher);
  if (auto* hero = dynamic_cast<Hero*>(&thing)) {
    // The hero isn't in either list yet, so it is never shown to itself.
    for (const Thing* other : things_)
      if (isInView(other->cell, cell)) other->showTo(*hero);
    heroes_.push_back(hero);
  }
  if (auto* fighter = dynamic_cast<Fighter*>(&thing)) fighters_.push_back(fighter);
  things_.push_back(&thing);
}

void Map::remove(Thing& thing) {
  // Told while the thing still has its map and cell, which decide who hears it.
  thing.tellOthers(thing.leaving());
  std::erase(things_, &thing);
  std::erase(fighters_, &thing);
  std::erase(heroes_, &thing);
  thing.map = nullptr;
}

void Map::move(Thing& thing, Cell cell, const Message& how, bool tellsItself) {
  // The new cell is set first, so that showTo describes the thing where it now stands.
  const Cell before = std::exchange(thing.cell, cell);
  for (Hero* watcher : heroes_) {
    if (watcher == &thing) continue;
    // Seen before and after gives the movement, only before a leaving, only after the full figure,
    // and neither nothing.
    const bool saw = isInView(watcher->cell, before), sees = isInView(watcher->cell, cell);
    if (saw) watcher->tell(sees ? how : thing.leaving());
    if (sees && !saw) thing.showTo(*watcher);
  }
  auto* hero = dynamic_cast<Hero*>(&thing);
  if (!hero) return;
  if (tellsItself) hero->tell(how);
  // The other side of the same comparison: what the moving hero itself gains and loses from view.
  for (const Thing* other : things_) {
    if (other == hero) continue;
    const bool saw = isInView(other->cell, before), sees = isInView(other->cell, cell);
    if (saw && !sees) hero->tell(other->leaving());
    if (sees && !saw) other->showTo(*hero);
  }
}

std::vector<Fighter*> Map::fightersAround(Cell cell, int steps) const {
  std::vector<Fighter*> found;
  for (Fighter* fighter : fighters_)
    if (fighter->isAlive() && fighter->cell.Distance(cell) <= steps) found.push_back(fighter);
  // Fighters at the same distance keep the order in which they were added.
  std::ranges::stable_sort(found, {}, [cell](const Fighter* fighter) { return fighter->cell.Distance(cell); });
  return found;
}

Fighter* Map::fighterAt(Cell cell) const {
  const auto found = fightersAround(cell, 0);
  return found.empty() ? nullptr : found.front();
}

Fighter* Map::fighter(int type, int id) const {
  // The dead are passed over, so an id that a client still holds may find nobody.
  for (Fighter* fighter : fighters_)
    if (fighter->type() == type && fighter->id == id && fighter->isAlive()) return fighter;
  return nullptr;
}

}  // namespace sample
