// The ground, the objects and the doors around the player.
#include "engine/base/clock.h"
#include "res/GResMgr.h"
#include "support/game/WorldStage.h"
#include "world/map/GMapBlock.h"
#include "world/map/GMapTool.h"

using engine::Vec2;
using GASSIST::GMapTool;
using testing::EndsWith;

namespace {

struct MapView : WorldStage {
  // Sprites are found by a number that counts the cells row by row: with a width of 64, {22, 18}
  // is 18 * 64 + 22 = 1174. Ground and middle share one layer, so the middle ones are set off by
  // middleKeys.
  int keyOf(GCell cell) const { return cell.y * map.width + cell.x; }
  engine::Sprite* bottom(GCell cell) const { return scene().tileLayer->findSprite(keyOf(cell)); }
  engine::Sprite* middle(GCell cell) const {
    return scene().tileLayer->findSprite(keyOf(cell) + GGAME::GLayer_GameTile::middleKeys);
  }
  engine::Sprite* object(GCell cell) const { return scene().objLayer->findSprite(keyOf(cell)); }

  // The file name without its folder. "no sprite" means that the cell has none, while an empty
  // text means a sprite that has no picture yet.
  std::string picture(const engine::Sprite* sprite) const {
    const std::string name = sprite ? files.nameOf(sprite->spriteFrame()) : "no sprite";
    return name.substr(name.rfind('/') + 1);
  }
  /// Of the sprite's lower left corner, from the middle of the cell.
  static Vec2 corner(const engine::Sprite* sprite, GCell cell) {
    const engine::Rect box = sprite->boundingBox();
    return Vec2{box.x, box.y} - GMapTool::cellPos2worldPos(cell);
  }
  // Puts the hero on the cell and reports the end of a step, so the layers follow without a walk.
  void jumpTo(GCell cell) {
    const GCell from = hero.getPosition();
    hero.setHostPosition(cell);
    scene().onHostMoveEnd(from, cell);
  }
  // The shared resource itself, not a copy, so a test can set its state and see who holds it.
  GRES::GResUnit* block(int index) {
    return GRES::GResMgr::getInstance()->getMapResource(hero.getMap()->getBlock(0, 0)->mapName, index);
  }
  void fill() {
    for (int x = 0; x < map.width; ++x)
      for (int y = 0; y < map.height; ++y) map.at({x, y}) = {.bottom = 1, .middle = 2, .object = 3};
  }

  MadeUpMap map{.width = 64, .height = 64};
};

}  // namespace

TEST_F(MapView, PicturesBeginInTheCornerOfTheirCellsWhereverThePlayerGoes) {
  // Numbers in the map count from one and files from zero: 3 becomes 0002 and 5 becomes 0004.
  // 0x8002 loses its top bit and becomes 0001. The set 98 belongs to the files with 99 in their
  // name.
  map.at({22, 18}) = {.bottom = 3, .middle = 0x8002, .object = 5, .objectSet = 98, .bottomSet = 98};
  map.at({23, 18}).bottom = map.at({22, 19}).bottom = 1;
  enterMap(map);
  EXPECT_EQ(picture(bottom({22, 18})), "Tiles99_0002");
  EXPECT_EQ(picture(middle({22, 18})), "smTiles_0001");
  EXPECT_EQ(picture(object({22, 18})), "Objects99_0004");
  // The row decides what lies in front: objects of a lower row on the screen get a higher order,
  // here 18 * 30 + 1 = 541.
  EXPECT_EQ(object({22, 18})->localZOrder(), 18 * 30 + 1);
  EXPECT_FALSE(bottom({23, 18}) || bottom({22, 19})) << "the tile of the even cell covers them";

  for (const GCell centre : {start, GCell{21, 21}, GCell{60, 60}, GCell{25, 17}}) {
    jumpTo(centre);
    // From {60, 60} the cell is out of view and its sprites are gone; the next jump has to build
    // them anew in the right place.
    if (centre.x == 60) continue;
    // A cell is 48 by 32, so its own corner lies at -24, -16. The ground tile reaches one row
    // further down, hence -16 - 32 = -48.
    EXPECT_EQ(corner(bottom({22, 18}), {22, 18}), (Vec2{-24, -48}));
    EXPECT_EQ(corner(middle({22, 18}), {22, 18}), (Vec2{-24, -16}));
    EXPECT_EQ(corner(object({22, 18}), {22, 18}), (Vec2{-24, -16}));
  }
}

TEST_F(MapView, KeepsSpritesAndBlocksOnlyAroundThePlayer) {
  fill();
  enterMap(map, {31, 20});
  const int sprites = scene().tileLayer->childCount();
  // Around {31, 20} the view holds 16 columns to each side, 15 to 47, and 15 rows up and down, 5
  // to 35. Objects are kept down to row 55, since tall ones stand up into the view from below.
  EXPECT_TRUE(middle({15, 5}) && middle({47, 35}) && object({47, 55}));
  EXPECT_FALSE(middle({14, 5}) || middle({15, 4}) || middle({48, 35}) || middle({47, 36}) || object({47, 56}));
  EXPECT_EQ(block(0)->references, 1);

  // One step to the right drops column 15 and brings in column 48.
  jumpTo({32, 20});
  EXPECT_FALSE(middle({15, 20}) || object({15, 20}));
  EXPECT_EQ(picture(object({48, 20})), "Objects_0002");
  EXPECT_EQ(block(0)->references, 0) << "its last column has left the view";
  jumpTo({33, 20});
  EXPECT_LE(scene().tileLayer->childCount(), sprites + 15) << "sprites are used again";
}

TEST_F(MapView, SlidesDuringAStepSoThatThePlayerStaysInTheMiddle) {
  map.at({22, 20}).object = 1;
  enterMap(map);
  serverAgrees = true;
  hero.goMove(2);
  float x = object({22, 20})->toWorld({}).x;
  const float first = x;
  for (int i = 0; i < 60; ++i) {
    frame();
    const float next = object({22, 20})->toWorld({}).x;
    // The object may only slide left, and at most 5 points in a frame, so neither a jerk back nor
    // a jump at the end of a step passes.
    EXPECT_THAT(x - next, testing::AllOf(testing::Ge(0), testing::Le(5))) << "frame " << i;
    // The layer moves against the hero, so the hero's place on the screen stays the same; the
    // ground has to move by just as much.
    EXPECT_NEAR(scene().objLayer->toWorld(hero.getVecPos()).x, 640, 0.01);
    EXPECT_EQ(scene().tileLayer->position(), scene().objLayer->position());
    x = next;
  }
  // In 60 frames the hero covers one and a half cells of 48 points, which makes 72.
  EXPECT_FLOAT_EQ(first - x, 48 * 1.5f);
}

TEST_F(MapView, WaitsForABlockOnItsWayButNotForOneThatIsLost) {
  map.at({10, 10}) = map.at({30, 10}) = {.bottom = 1, .object = 1};
  files.withhold("Map/");
  enterMap(map);
  frame();
  files.deliver();  // the map itself
  files.withhold("Map/");
  frame();
  files.deliver();
  // Block 0 counts as still loading again. The other cell has its sprites, but their pictures wait
  // for this block.
  block(0)->state = GRES::GResState::Files;
  frame();
  EXPECT_EQ(picture(bottom({30, 10})) + picture(object({30, 10})), "");

  // A failed block is not waited for any longer, or one lost file would keep the rest of the map
  // empty.
  block(0)->state = GRES::GResState::Failed;
  frame();
  EXPECT_EQ(picture(bottom({30, 10})) + picture(object({30, 10})), "Tiles_0000Objects_0000");

  // Once the lost block is there after all, its own cells are filled too, without the player
  // moving.
  block(0)->state = GRES::GResState::Loaded;  // after an outage
  frame();
  EXPECT_EQ(picture(bottom({10, 10})) + picture(object({10, 10})), "Tiles_0000Objects_0000");
}

TEST_F(MapView, LeavesToTheNextFrameWhatDoesNotFitIntoItsTime) {
  map.at({10, 10}) = map.at({30, 10}) = {.bottom = 1};
  auto& supplier = GRES::GResMgr::getInstance()->supplier;
  // Each resource now costs 5 on the clock, so the first one uses up the time of the frame. The
  // old supplier is copied into the lambda because the reference is overwritten; calling through
  // it would call the lambda again.
  supplier = [fast = supplier](GRES::GResUnit& unit) { fast(unit), engine::Clock::advance(5); };
  enterMap(map);
  EXPECT_EQ(picture(bottom({10, 10})), "Tiles_0000");
  EXPECT_EQ(picture(bottom({30, 10})), "");
  frame();
  EXPECT_EQ(picture(bottom({30, 10})), "Tiles_0000");
}

TEST_F(MapView, AMissingPictureIsToldOnceAndTheRestIsDrawn) {
  map.at({18, 18}) = {.bottom = 500, .middle = 500, .object = 500};
  map.at({22, 18}).object = 1;
  enterMap(map);
  jumpTo({21, 20});
  pass(0.1f);
  // One line for each of the three kinds of picture. Neither the jump nor the frames after it may
  // add another.
  EXPECT_EQ(log.count("sprite (nullptr)"), 3);
  EXPECT_EQ(picture(object({22, 18})), "Objects_0000");
}

TEST_F(MapView, PlaysAnimatedObjectsAndTheEdgeOfASafeArea) {
  map.name = "Cloud Pass";
  // The low bits of 0x83 give three pictures, the top bit asks for the screen blend.
  map.at({28, 16}) = {.object = 2, .animation = 0x83};
  enterMap(map, {30, 18});
  EXPECT_EQ(object({28, 16})->blend(), engine::blendScreen);
  std::vector<std::string> seen;
  // Looks at 0.1, 0.3, 0.5 and 0.7 seconds, each time at the next picture, so the fourth look sees
  // the first one again.
  for (pass(0.1f); seen.size() < 4; pass(0.2f)) seen.push_back(picture(object({28, 16})));
  EXPECT_THAT(seen, testing::ElementsAre(EndsWith("1"), EndsWith("2"), EndsWith("3"), EndsWith("1")));

  jumpTo({31, 18});
  ASSERT_TRUE(object({26, 16}));
  EXPECT_THAT(files.nameOf(object({26, 16})->spriteFrame()), testing::StartsWith("effect/bmp_gza"));
  EXPECT_EQ(object({26, 16})->position(), GMapTool::cellPos2worldPos({26, 16}));
  EXPECT_FALSE(object({28, 18})) << "inside";
}

TEST_F(MapView, ADoorOpensWithAllItsPartsThatHangTogether) {
  // The gap at column 19 cuts off the part at 18. An open part shows the picture 4 further on, so
  // its last digit turns from 0 to 4.
  for (const int x : {20, 21, 22, 23, 24, 25, 18}) map.at({x, 18}) = {.object = 1, .doorIndex = 1, .doorOffset = 4};
  enterMap(map);
  const auto states = [this](bool open) {
    scene().objLayer->setDoorState(20, 18, open);
    scene().objLayer->setDoorAroundState(20, 18, open);
    std::string digits;
    for (const int x : {18, 20, 21, 22, 23, 24, 25}) digits += picture(object({x, 18})).back();
    return digits;
  };
  // The digits stand for columns 18 and 20 to 25. The opening goes from 20 up to four cells along,
  // to 24, so 25 stays shut although it touches the others.
  EXPECT_EQ(states(true), "0444440");
  EXPECT_EQ(states(false), "0000000");
  // This cell lies outside the map, and asking for it must do no harm.
  scene().objLayer->setDoorAroundState(-1, 500, true);
}
