// The world that is played: packed from sample/data and the drawn sheets.
#include "sample/server/World.h"

#include <gmock/gmock.h>

#include "sample/pack/Pack.h"
#include "sample/server/npc/Npcs.h"
#include "support/LogLines.h"

using namespace sample;

// The log listens before the world is built, so a complaint from loading counts as much as one
// from the first tick.
TEST(SampleWorld, FindsNoFaultWithItsData) {
  const LogLines log;
  World world(SAMPLE_DATA "world.json");
  world.tick(world.now());
  EXPECT_THAT(log.all(), testing::IsEmpty());
}

TEST(SampleWorld, LetsPlayersReachEveryPlaceOfItsData) {
  World world(SAMPLE_DATA "world.json");
  // For each map, the cell where a player first sets foot on it. The home cell stands in from the
  // start, as no passage need lead there.
  std::map<Map*, Cell> entrances = {{world.home().map, world.home().cell}};
  each(readData("world/ways.json"), "passages", [&](const engine::Json& passage) {
    const Place to = world.placeOf(passage.value("to", engine::Json()));
    // emplace keeps an entry that is already there, so the home cell and the first passage into a
    // map win over later ones.
    entrances.emplace(to.map, to.cell);
  });
  for (const auto& [file, list] : {std::pair{"ways", "passages"},
                                   {"ways", "doors"},
                                   {"monsters", "herds"},
                                   {"npcs", "npcs"},
                                   {"townsfolk", "townsfolk"}}) {
    each(readData("world/" + std::string(file) + ".json"), list, [&](const engine::Json& entry) {
      const auto [map, cell] = world.placeOf(entry);
      // Inside the lambda a failed ASSERT leaves only this call, so the remaining entries are
      // still checked.
      ASSERT_TRUE(map && entrances.contains(map)) << entry.print();
      Cell at = entrances[map];
      // The walk has a limit of 100 steps. Ending next to the cell is enough, as the distance may
      // be 1.
      for (int steps = 0; steps < 100; ++steps) at = map->stepToward(at, cell);
      EXPECT_LE(at.Distance(cell), 1) << entry.print();
    });
  }
}

TEST(SampleWorld, TakesEnterOnEveryPageWithABoxToTypeIn) {
  World world(SAMPLE_DATA "world.json");
  for (const Npc& npc : world.topic<Npcs>().all()) {
    const auto pages = npc.description.value("says", engine::Json());
    for (const std::string& word : pages.keys()) {
      int boxes = 0, answers = 0;
      each(pages.value(word.c_str(), engine::Json()), "data",
           [&](const engine::Json& item) { boxes += item.has("inpId"), answers += item.has("devent"); });
      // A page without a box passes whatever else it holds; one with a box needs at least one item
      // with an event.
      EXPECT_TRUE(!boxes || answers) << npc.name << ", " << word;
    }
  }
}

TEST(SampleWorld, HasAFirstHeroForEachOfManyAccounts) {
  World world(SAMPLE_DATA "world.json");
  for (int i = 0; i < 40; ++i) {
    const std::string account = "newcomer" + std::to_string(i);
    world.admit(account, "a1");
    EXPECT_EQ(world.account(account).roles.size(), 1u) << account;
  }
}

TEST(SampleWorld, HasASheetForEverySkillsEffect) {
  const engine::Json skills(pack::readFile(SAMPLE_DATA "config/cfg_skill.json"));
  // An empty table would let the loop below pass without checking anything.
  ASSERT_GT(skills.size(), 0);
  engine::Json skill;
  for (int i = 0; skills.Get(i, skill); ++i) {
    std::string name = skill.value("effectName", "");
    if (name.empty()) continue;
    if (skill.value("name", "") == "Charge") name += '0';  // it has a sheet for each direction
    // A sheet that reads as empty text counts as missing.
    EXPECT_NE(pack::readFile(SAMPLE_FILES "res/platform/pc/Skill/" + name + "/" + name + ".img"), "") << name;
  }
}
