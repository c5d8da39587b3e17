/*
 * Checks the small map in the corner and the full map: where the chart and the dots lie, who gets
 * a dot, and how a tap becomes a cell to walk to. Corner and FullView keep what the models last
 * gave them, and the tests read the dots straight from the sprites below those holders. Cells
 * count downwards from the top and pixels upwards from the bottom, so heights are turned over. The
 * small map's model also takes the team's news for dots on the full map.
 */
#include "model/ModelManager.h"
#include "model/map/EnterMapModel.h"
#include "model/map/MinimapModel.h"
#include "model/team/TeamModel.h"
#include "support/game/WorldStage.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"

using namespace GMODEL;
using engine::Sprite;
using engine::Vec2;
using enum MiniMapRole;

namespace {

using Points = std::vector<Vec2>;

struct Corner : MinimapNotify {
  void addMapSprite(Sprite*, int) override {}
  void changeMapMode(Sprite* holder, Mode given) override { front = holder, mode = given; }
  void updateLocationTips(const std::string& text, Vec2) override { tip = text; }
  Sprite* front = nullptr;
  Mode mode = Hidden;
  std::string tip;
};

struct FullView : EnterMapNotify {
  void addMapSprite(Sprite* given) override { holder = given; }
  void setMapVisible(bool given) override { visible = given; }
  Sprite* holder = nullptr;
  bool visible = false;
};

/// The sample's chart of the pass has 4.5 x 3 pixels for a cell; the full map makes 9.375 x 8 of them.
struct Maps : WorldStage {
  Maps() {
    small.notify = &corner;
    full.notify = &view;
    // Comes after the views are set, so that they hear of the first map. The wall at (32,10) is
    // there for a tap that must be refused.
    enterMap(MadeUpMap{.name = "Cloud Pass", .height = 50}.walls({{32, 10}}));
  }

  /// The visible squares of that colour and size.
  static Points dots(const Sprite* holder, MiniMapRole role, float size = 6) {
    // Dots are told apart by colour and width, so two kinds sharing a colour need different sizes.
    Points points;
    for (const auto& child : holder->children()) {
      if (child->isVisible() && child->color() == colorOf(role) && child->getContentSize().width == size)
        points.push_back(child->position());
    }
    return points;
  }
  // The steps of a path have the colour of team mates but are one pixel wide, so the size keeps
  // them apart.
  static Points path(const Sprite* holder) { return dots(holder, TeamMate, 1); }

  MinimapModel& small = *models()->getMinimapModel();
  EnterMapModel& full = *models()->getEnterMapModel();
  Corner corner;
  FullView view;
};

TEST_F(Maps, ThePlayersCellLiesInTheMiddleWhereverTheMapEnds) {
  // One cell in the middle and two near opposite corners, where the chart ends before the view
  // does.
  for (const GCell cell : {GCell{32, 25}, {2, 2}, {62, 48}}) {
    hero.setPosition(cell.x, cell.y);
    small.updateDisplay();
    const auto* picture = static_cast<Sprite*>(corner.front->childAt(0));
    const engine::Rect cut = picture->spriteFrame()->rect(), box = picture->boundingBox();
    // The middle of the view of 150 pixels is 75. Cell 2 lies 2 x 4.5 = 9 pixels into the chart,
    // so a cut that starts at 0 has to be placed at 66.
    EXPECT_EQ(box.x + cell.x * 4.5f - cut.x, 75);
    // The cut is measured from the top of the chart and the box from the bottom of the view, hence
    // the subtraction from the upper edge.
    EXPECT_EQ(box.y + box.height - (cell.y * 3 - cut.y), 75);
    EXPECT_TRUE(box.x >= 0 && box.y >= 0 && box.x + box.width <= 150 && box.y + box.height <= 150);
  }
}

TEST_F(Maps, DotsFollowThoseTheyStandForAndTellTheirKind) {
  auto* boar = addMonster(5, {22, 20});
  addPlayer(7, {20, 18}, "Lan")->playMode = GCORE::PlayActive;
  addPlayer(8, {18, 18})->playMode = GCORE::PlayWaiting;
  small.addRole(boar);
  small.updateDisplay();
  // From the player's cell (20,20), two cells to the right are 2 x 4.5 = 9 pixels, so 75 becomes
  // 84.
  EXPECT_EQ(dots(corner.front, Monster), (Points{{84, 75}}));
  // Two cells up are 2 x 3 = 6 pixels, so 81. The waiting player at (18,18) has no dot.
  EXPECT_EQ(dots(corner.front, Player), (Points{{75, 81}}));

  boar->goCell({22, 21});
  pass(2);
  // An owner makes the monster a pet, and the team news below turns the player Lan into a team
  // mate; their dots change kind with them.
  boar->setOwner("Lan");
  models()->getTeamModel()->onTeamNotify(1, 0, {{hero.getName(), 1}, {"Lan", 1}});
  EXPECT_EQ(dots(corner.front, Pet), (Points{{84, 72}}));
  EXPECT_EQ(dots(corner.front, TeamMate), (Points{{75, 81}}));

  boar->goDead();
  pass(2);
  EXPECT_EQ(dots(corner.front, Pet), Points{});
}

TEST_F(Maps, WhoCannotBeSeenHasNoDot) {
  auto* monsters = GCORE::GMonsterMgr::getInstance();
  monsters->monsterEnter(5, 221, 22, 20, 4, BUF_INVISIBLE, GCORE::GMonster::Alive, 100);
  EXPECT_EQ(dots(corner.front, Monster), Points{});
  monsters->findMonster(5)->deleteBuffer(BUF_INVISIBLE);
  EXPECT_EQ(dots(corner.front, Monster), (Points{{84, 75}}));
}

TEST_F(Maps, TeamMatesShowOnTheFullMapWhileTheyAreThere) {
  // Four ways in which a mate's dot has to go: leaving, being listed with 0, the end of one's own
  // team, and another map. The last stands at the end because it replaces the map the positions
  // are worked out for.
  const std::function<void()> partings[] = {[&] { small.onTeamMatesLeave(7, "Lan"); },
                                            [&] {
                                              small.onTeamNotifySmall({{"Lan", 0}});
                                            },
                                            [&] { small.onLeaveTeam(); }, [&] { enterMap({.name = "Grey Keep"}); }};
  for (const auto& part : partings) {
    small.onTeamNotifyBig(7, "Lan", {1, 1});
    // The second place replaces the first, and the mate without a name gets no dot, so one
    // remains.
    small.onTeamNotifyBig(7, "Lan", {32, 10});
    small.onTeamNotifyBig(8, "", {3, 3});
    ASSERT_EQ(dots(view.holder, TeamMate).size(), 1u);
    // Column 32 gives 32 x 9.375 = 300. The map is 50 x 8 = 400 high, so row 10 lies at 400 - 80 =
    // 320.
    EXPECT_LT(dots(view.holder, TeamMate)[0].distance({300, 320}), 0.01f);
    part();
    EXPECT_EQ(dots(view.holder, TeamMate), Points{});
  }
}

TEST_F(Maps, TheFullMapLeadsToAFreeCellAndShowsTheWay) {
  serverAgrees = true;
  // The first point is the wall: 304 / 9.375 gives column 32 and (400 - 316) / 8 gives row 10. The
  // other two lie just outside the map.
  for (const Vec2 refused : {Vec2{304, 316}, {601, 200}, {300, -1}}) {
    full.showLocation(refused);
    full.startTrack();
    pass(1);
    EXPECT_EQ(hero.getPosition(), start);
  }
  // Here (400 - 196) / 8 = 25.5, so the walk leads to row 25 in column 32.
  full.showLocation({304, 196});
  full.startTrack();
  EXPECT_TRUE(until([&] { return path(view.holder).size() > 5; }));
  EXPECT_TRUE(until([&] { return hero.getPosition() == GCell{32, 25}; }, 20));
  EXPECT_EQ(path(view.holder), Points{});
}

TEST_F(Maps, AWalkFromTheSmallMapReplacesTheOneBeforeAndOutlivesTheModel) {
  serverAgrees = true;
  small.showLocation({120, 45});
  // The point is 45 pixels to the right and 30 below the middle, which makes 10 columns and 10
  // rows from (20,20).
  EXPECT_EQ(corner.tip, "(30,30)");
  small.startTrace({30, 75});
  // The first walk leads the opposite way, to column 10, so arriving at (30,30) shows that the
  // second has replaced it.
  small.startTrace({120, 45});
  EXPECT_TRUE(until([&] { return !path(corner.front).empty(); }));
  // The references to both models end here, so only the hero may be looked at from now on.
  models()->clear();
  EXPECT_TRUE(until([&] { return hero.getPosition() == GCell{30, 30}; }, 20));
}

TEST_F(Maps, TheSmallMapIsSmallBigOrHiddenAlsoOnTheNextMap) {
  small.changeState();
  enterMap({.name = "Cloud Pass", .height = 50});
  EXPECT_EQ(corner.mode, Corner::Big);
  // The height follows the shape of the chart: 210 x 50 / 96 = 109.375.
  EXPECT_LT(std::abs(corner.front->getContentSize().height - 210 * 50 / 96.f), 0.01f) << "the chart fills it";
  // With 64 columns across 210 pixels, 107 falls into column 32. From the top it is 109.375 - 54 =
  // 55.375 pixels, which is row 25.
  small.showLocation({107, 54});
  EXPECT_EQ(corner.tip, "(32,25)");
  small.changeState();
  EXPECT_EQ(corner.mode, Corner::Hidden);
  EXPECT_FALSE(corner.front->isVisible());
  small.changeState();
  EXPECT_EQ(corner.mode, Corner::Small);
  EXPECT_TRUE(corner.front->isVisible());
}

TEST_F(Maps, APlaceWithoutAChartShowsNeither) {
  full.show();
  EXPECT_TRUE(view.visible);
  // This map has no name and no chart. Neither a new monster nor a change of state nor show() may
  // bring anything back.
  enterMap({});
  addMonster(5, {22, 20});
  small.changeState();
  full.show();
  EXPECT_EQ(corner.mode, Corner::NoPicture);
  EXPECT_FALSE(view.visible);
  EXPECT_EQ(corner.front->childCount(), 0);
}

}  // namespace
