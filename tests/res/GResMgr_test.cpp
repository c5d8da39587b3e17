#include "res/GResMgr.h"

#include "res/Served.h"
#include "support/LogLines.h"
#include "support/SampleTables.h"

using GRES::GResGroupType;
using GRES::GResState;
using sample::Port;

namespace {

struct Resources : Served {
  /// Has a unit of this group brought frames?
  bool hasFrames(GResGroupType group) const {
    for (auto& [name, unit] : resources->getResGroup(int(group))->units()) {
      if (unit->state == GResState::Loaded && !unit->frames.empty()) return true;
    }
    return false;
  }
};

}  // namespace

TEST_F(Resources, ThreadsBringEverythingThoughTheServerFailsOnTheWay) {
  std::filesystem::copy(SAMPLE_DATA "config", plain("config"), std::filesystem::copy_options::recursive);
  for (const char* name :
       {"editor", "MagIcon", "MagIcon2", "png_icon_big", "png_icon_show", "png_icon_small", "bmp_icon_big",
        "bmp_icon_show", "bmp_icon_small", "Map/3c/047", "Role/nuoti_nan", "Monster/wolf", "NPC/dirnpc008",
        "Skill/liehuo", "Weapon/png_xinrenren_nan", "Hair/nan1", "effect/png_glow"}) {
    writeSheet(name);
  }
  serve();
  const LogLines log;
  server->refuse(Port::http);
  bool asked = false;
  resources->initResourceMapping();
  resources->loadServerResource([&] {
    resources->loadIndexResource([&](bool, bool) {
      server->disturb(Port::http, {.cut = 200});  // ends every transfer in the middle of the file
      resources->loadDefaultRoleResource();
      resources->loadBgResource();
      resources->getMonsterResource("wolf");
      resources->getCommonEffectResource("glow");
      asked = true;
    });
  });
  ASSERT_TRUE(reach([&] { return log.count("perform error") >= 10; }));
  EXPECT_FALSE(asked);
  server->refuse(Port::http, false);
  ASSERT_TRUE(reach([&] { return asked && log.count(" ERROR ") > 100; }));
  server->disturb(Port::http, {});

  EXPECT_TRUE(reach([&] { return resources->getResBgReady(); }));
  for (auto& table : sampleTables()) EXPECT_TRUE(table.answers()) << table.file;
  for (const auto group :
       {GResGroupType::Common, GResGroupType::Map, GResGroupType::Role, GResGroupType::Monster, GResGroupType::Npc,
        GResGroupType::Skill, GResGroupType::Weapon, GResGroupType::Hair, GResGroupType::Effect}) {
    EXPECT_TRUE(reach([&] { return hasFrames(group); })) << int(group);
  }
}
