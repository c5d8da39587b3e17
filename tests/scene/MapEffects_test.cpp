/*
 * Checks the effects that skills show on the map: where they appear, when they light up, and that
 * they end. The fixture reads a small skill table into the shared manager, which links skill ids
 * to picture names. The tests then call the object layer as a server message would and look at the
 * sprites that are shown as time passes.
 */
#include "data/GSkillConfigMgr.h"
#include "support/game/WorldStage.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/map/GMapTool.h"

using GASSIST::GMapTool;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct MapEffects : WorldStage {
  MapEffects() {
    std::string table = R"([{"id":"21","name":"a","effectName":"ball"}, {"id":"24","name":"b","effectName":"flame"},
      {"id":"25","name":"c","effectName":"bolt","effectName4":"storm"}, {"id":"117","name":"d","effectName":"sky"})";
    // The six ids from 119 to 124 share the name "meteor", so the test can find them all by it.
    for (int id = 119; id <= 124; ++id)
      table += R"(,{"effectName":"meteor","id":")" + std::to_string(id) + R"(","name":")" + std::to_string(id) + "\"}";
    table += "]";
    GSET::GSkillConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  }
  GGAME::GLayer_GameObj& layer = *scene().objLayer;
};

}  // namespace

TEST_F(MapEffects, StayOnTheirCellWhileThePlayerMovesAndGoWhenTheyHavePlayed) {
  frame();  // gives the hero its figure
  const int children = layer.childCount();
  // Of these four calls just two leave an effect, one for each name of skill 25. Skill 999 is not
  // in the table.
  layer.onSkillShellBroadcast(25, 23, 18, 3);
  layer.onSkillShellBroadcast(25, 23, 18, 4);
  layer.onSkillShellBroadcast(999, 23, 18, 1);
  layer.recvSkillHurt(25, 12, {23, 18}, false, false, 0, false);
  // The view moves on with the hero, but the effect's position within the layer must still be that
  // of its cell.
  hero.setHostPosition({21, 21});
  scene().onHostMoveEnd(start, {21, 21});
  frame();
  ASSERT_THAT(shown("Skill/"), testing::ElementsAre("Skill/bolt/pos_00", "Skill/storm/pos_00"));
  EXPECT_EQ(sprites("bolt")[0]->position(), GMapTool::cellPos2worldPos({23, 18}));
  pass(5);
  EXPECT_EQ(layer.childCount(), children);
}

TEST_F(MapEffects, ARowOfFlamesLightsUpOneAfterTheOther) {
  layer.onSkillShellDirectionBroadcast(24, 20, 20, 1);
  ASSERT_TRUE(until([&] { return !shown("flame").empty(); }));
  EXPECT_THAT(shown("flame"), SizeIs(1));
  ASSERT_TRUE(until([&] { return shown("flame").size() == 6; }, 0.35f));
  // The row runs one cell right and one up for each flame, so the sixth belongs to {26, 14}. With
  // cells of 48 by 32, each flame is drawn back by a fifth of a cell per step: 9.6 and 6.4, six
  // times over for the last.
  const engine::Vec2 last = sprites("flame").back()->position() - GMapTool::cellPos2worldPos({26, 14});
  EXPECT_NEAR(last.x, -9.6 * 6, 1);
  EXPECT_NEAR(last.y, -6.4 * 6, 1);
}

TEST_F(MapEffects, FlamesThatComeFasterThanTheyLightUpDoNotPileUp) {
  // A thousand rows of six are asked for at once, yet none may be left after 35 seconds.
  for (int row = 0; row < 1000; ++row) layer.onSkillShellDirectionBroadcast(24, 20, 20, 1);
  pass(35);
  EXPECT_THAT(shown("flame"), IsEmpty());
}

TEST_F(MapEffects, MeteorsFallAroundThePlayerAndEndWithTheMap) {
  enterMap({}, {5, 30});
  // The cell in the message is far from the player at {5, 30}; the meteors must follow the player,
  // not the message.
  layer.onSkillShellBroadcast(117, 40, 10, 1);
  std::set<engine::Sprite*> meteors;
  for (int i = 0; i < 70; ++i, frame()) {
    for (auto* meteor : sprites("meteor")) {
      const GCell cell = GMapTool::worldPos2cellPosWithoutScale(meteor->position());
      // The player stands 5 columns from the edge and the meteors spread up to 9, so some could
      // fall left of the map if x were not checked.
      EXPECT_TRUE(cell.x >= 0 && cell.Distance({5, 30}) <= 9) << cell.x << "," << cell.y;
      meteors.insert(meteor);
    }
  }
  EXPECT_THAT(meteors, SizeIs(16));

  layer.onSkillShellBroadcast(117, 40, 10, 1);
  // The new map must also cancel the meteors that have not fallen yet.
  enterMap({});
  pass(0.2f);
  EXPECT_THAT(shown("Skill/"), IsEmpty());
}

TEST_F(MapEffects, AMissileShowsItsHitOnATargetThatIsStillThere) {
  for (const bool stays : {true, false}) {
    addMonster(7, {26, 20});
    layer.onSkillMissileBroadcast(21, MAP_OBJ_PLAYER, 1, MAP_OBJ_MONSTER, 7, 300);
    // Monster 8 and, in the next call, player 9 do not exist, so neither missile may start.
    layer.onSkillMissileBroadcast(21, MAP_OBJ_PLAYER, 1, MAP_OBJ_MONSTER, 8, 300);
    layer.onSkillMissileBroadcast(21, MAP_OBJ_PLAYER, 9, {26, 20});
    pass(0.1f);
    EXPECT_THAT(shown("ball/fly"), SizeIs(1)) << "the others lack a role";
    // The target leaves while the missile is under way. The missile then ends without a hit.
    if (!stays) GCORE::GMonsterMgr::getInstance()->monsterExit(7);
    EXPECT_EQ(until([&] { return !shown("ball/hit").empty(); }, 1), stays);
    EXPECT_THAT(shown("ball/fly"), IsEmpty());
    pass(1);
  }
}
