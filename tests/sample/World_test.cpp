// The world that is played: packed from sample/data and the drawn sheets.
#include "sample/server/World.h"

#include <gtest/gtest.h>
#include <zlib.h>

#include <set>

#include "sample/pack/Pack.h"

namespace {

using Cell = std::pair<int, int>;

class Ground {
 public:
  explicit Ground(const std::string& map) {
    const std::string packed = pack::open(pack::readFile(SAMPLE_FILES "res/platform/pc/Map/" + map + "/map.bytes.img"));
    std::string cells(1 << 20, '\0');
    uLongf length = cells.size();
    if (packed.size() > 13 && uncompress(reinterpret_cast<Bytef*>(cells.data()), &length,
                                         reinterpret_cast<const Bytef*>(&packed[13]), packed.size() - 13) == Z_OK)
      cells_ = cells.substr(0, length);
  }

  bool isFree(Cell cell) const {
    const auto [x, y] = cell;
    if (cells_.empty() || x < 0 || y < 0 || x >= word(0) || y >= word(2)) return false;
    return !(word(52 + size_t(x * word(2) + y) * 14) & 0x8000);
  }

  /// Where one can walk from there.
  std::set<Cell> from(Cell start) const {
    std::set<Cell> reached;
    std::vector<Cell> next = {start};
    while (!next.empty()) {
      const auto [x, y] = next.back();
      next.pop_back();
      if (!isFree({x, y}) || !reached.insert({x, y}).second) continue;
      for (const Cell& step : {Cell{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}}) next.push_back(step);
    }
    return reached;
  }

 private:
  int word(size_t at) const { return uint8_t(cells_[at]) | uint8_t(cells_[at + 1]) << 8; }

  std::string cells_;  // behind the header's first part
};

}  // namespace

TEST(SampleWorld, LetsPlayersMeetEverybody) {
  const sample::World world(SAMPLE_DATA "world.json");
  const engine::Json map = world.scene().value("map", engine::Json());
  const auto cellOf = [](const engine::Json& who) { return Cell(who.value("x", 0), who.value("y", 0)); };
  const auto reached = Ground(map.value("file", "")).from(cellOf(map));
  EXPECT_GT(reached.size(), 500u) << "there is room to walk";
  sample::each(map, "monsters",
               [&](const engine::Json& monster) { EXPECT_TRUE(reached.contains(cellOf(monster))) << monster.print(); });
  sample::each(map, "npcs", [&](const engine::Json& npc) {
    const auto [x, y] = cellOf(npc);
    EXPECT_TRUE(reached.contains({x, y + 1}) || reached.contains({x, y + 2})) << npc.print();
  });
}

TEST(SampleWorld, HasASheetForEverySkillsEffect) {
  const engine::Json skills(pack::readFile(SAMPLE_DATA "config/cfg_skill.json"));
  ASSERT_GT(skills.size(), 0);
  engine::Json skill;
  for (int i = 0; skills.Get(i, skill); ++i) {
    std::string name = skill.value("effectName", "");
    if (name.empty()) continue;
    if (skill.value("name", "") == "Charge") name += '0';  // it has a sheet for each direction
    EXPECT_NE(pack::readFile(SAMPLE_FILES "res/platform/pc/Skill/" + name + "/" + name + ".img"), "") << name;
  }
}
