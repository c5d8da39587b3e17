// Who is furthest: the heroes of this world among champions from elsewhere.
#include <algorithm>

#include "sample/server/World.h"

namespace sample {
namespace {

// Stands for no filter; the real occupations start at 1.
constexpr int anyOccupation = 0;

// Answers four requests from one list: the champions read once at the start, joined by the world's
// heroes at each request.
class Rankings : public Topic {
 public:
  explicit Rankings(World& world) : Topic(world) {
    serve(ExtRequestId::RanklistAll, ExtNotifyId::RanklistAllResponse, anyOccupation);
    serve(ExtRequestId::RanklistWarrior, ExtNotifyId::RanklistWarriorResponse, Warrior);
    serve(ExtRequestId::RanklistMagic, ExtNotifyId::RanklistMagicResponse, Mage);
    serve(ExtRequestId::RanklistTaoist, ExtNotifyId::RanklistTaoistResponse, Taoist);
    each(readData("world/rankings.json"), "champions", [this](const engine::Json& one) {
      champions_.push_back(
          {one.value("name", ""), one.value("occupation", 1), one.value("level", 1), one.value("reborn", 0)});
    });
  }

 private:
  struct Line {
    std::string name;
    int occupation, level, reborn;
  };

  // The handler keeps copies of reply and occupation, as it runs long after this call. The number
  // of lines goes before them.
  void serve(ExtRequestId::Id request, ExtNotifyId::Id reply, int occupation) {
    on(request, [=, this](Hero& hero, Fields) {
      const std::vector<Line> lines = ranking(occupation);
      Message message = Message(reply).u16(int(lines.size()));
      for (const Line& line : lines) message.s8(line.name).u16(line.level).u16(line.reborn);
      hero.tell(message);
    });
  }

  std::vector<Line> ranking(int occupation) const {
    // A copy, so that heroes never end up among the champions.
    std::vector<Line> lines = champions_;
    for (const Hero& hero : world.heroes())
      if (hero.deleted.empty() && !hero.gameMaster)
        lines.push_back({hero.name, hero.occupation, hero.level, hero.transmigration});
    if (occupation != anyOccupation) std::erase_if(lines, [&](Line& line) { return line.occupation != occupation; });
    // Rebirths outweigh levels: one rebirth at level 10 stands above none at level 60. Equals keep
    // their order, champions before heroes.
    std::ranges::stable_sort(lines, std::greater(),
                             [](const Line& line) { return std::pair(line.reborn, line.level); });
    return lines;
  }

  std::vector<Line> champions_;
};
const Topic::Entry<Rankings> entry;

}  // namespace
}  // namespace sample
