// A map of 1,000 x 1,000 cells: entering it, and searching it for a way that doesn't exist.
#include <malloc.h>

#include "Goal.h"
#include "support/game/MadeUpFiles.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"
#include "world/map/GPathFindMgr.h"

namespace {

using namespace GCORE;

// Measures how long a large map takes to enter, what memory a search in it holds, and how long the
// slices of a hopeless search last. The target cell is ringed with walls, so findPath() can't
// finish early by reaching it, and continuePath() carries on until the search gives up.
constexpr GCell walledIn{990, 990};

engine::Data largeFile() {
  MadeUpMap ground{.width = 1000, .height = 1000};
  walledIn.enumAround([&](int x, int y) { ground.walls({{x, y}}); });
  return ground.file();
}

// Large blocks are mapped outside the heap and counted only in hblkhd.
double megabytesInUse() {
  const auto heap = mallinfo2();
  return double(heap.uordblks + heap.hblkhd) / 1e6;
}

struct EnteredMap {
  explicit EnteredMap(const engine::Data& file) {
    map.read(file);
    GBattleNodeMgr::getInstance()->onEnterMap(&map);
    finder.onEnterMap(&map);
  }
  // Runs before the members are destroyed, so the shared manager leaves the map while it still
  // exists.
  ~EnteredMap() { GBattleNodeMgr::getInstance()->onLeaveMap(); }

  GMap map;
  GPathFindMgr finder;
};

void EnterALargeMap(benchmark::State& state) {
  const engine::Data file = largeFile();
  const double seconds = secondsOf([&] {
    // The temporary dies within each round, so leaving the map is timed as well.
    for (auto _ : state) EnteredMap{file};
  });
  const double before = megabytesInUse();
  EnteredMap entered(file);
  // Only the first slice runs here, so the search still holds its memory when it is measured
  // below.
  entered.finder.findPath({0, 0}, walledIn);
  judge(state, {{"average", seconds * 1e3 / double(state.iterations()), 100},
                {"with a search under way", megabytesInUse() - before, 48, "MB"}});
}
BENCHMARK(EnterALargeMap)->Unit(benchmark::kMillisecond);

void SearchInVain(benchmark::State& state) {
  EnteredMap entered(largeFile());
  double first = 0, later = 0;
  for (auto _ : state) {
    first = std::max(first, secondsOf([&] { entered.finder.findPath({0, 0}, walledIn); }));
    while (entered.finder.isSearching()) later = std::max(later, secondsOf([&] { entered.finder.continuePath(); }));
  }
  judge(state, {{"first slice", first * 1e3, 100}, {"longest later one", later * 1e3, 10}});
}
BENCHMARK(SearchInVain)->Unit(benchmark::kMillisecond);

}  // namespace
