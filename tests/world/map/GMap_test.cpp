/*
 * Checks how map files are read, how cells and blocks are looked up, how pictures and map data are
 * held and released, and how cells convert to screen points. MapFile builds the bytes of a file,
 * which a test can alter before GMap reads them. For loading through GMapMgr, comingFile puts a
 * resource unit into a waiting state and deliver completes it, so a test decides when the data
 * arrives.
 */
#include "world/map/GMap.h"

#include <gtest/gtest.h>

#include "res/GResMgr.h"
#include "support/LogLines.h"
#include "world/GGameMgr.h"
#include "world/map/GMapMgr.h"
#include "world/map/GMapTool.h"

namespace GCORE {
namespace {

using GASSIST::GMapTool;
using GRES::GResState;

/// A map file, byte by byte.
struct MapFile {
  int width = 10, height = 10;
  int recordSize = 14;
  int blockWidth = 4, blockHeight = 5;

  // Must stay below the sizes: members are initialised in order, and blank() reads them.
  std::vector<uint8_t> bytes = blank();

  void put(size_t offset, int word) { bytes[offset] = uint8_t(word), bytes[offset + 1] = uint8_t(word >> 8); }
  // Cells follow a 64 byte header, column by column. With the default sizes, cell (1, 2) starts at
  // 64 + (1 * 10 + 2) * 14 = 232.
  void put(int x, int y, int offset, int word) { put(size_t(64 + (x * height + y) * recordSize + offset), word); }
  void putWall(int x, int y) { put(x, y, 0, 0x8000); }

 private:
  std::vector<uint8_t> blank() const {
    std::vector<uint8_t> file(4);
    // These low-byte-first words fill offsets 4 to 17. Block counts are rounded up, so 10 cells in
    // blocks of 4 make 3, and the record size is stored one too high.
    for (int word : {blockWidth, blockHeight, (width + blockWidth - 1) / blockWidth,
                     (height + blockHeight - 1) / blockHeight, width, height, recordSize + 1})
      file.insert(file.end(), {uint8_t(word), uint8_t(word >> 8)});
    file.resize(size_t(64 + width * height * recordSize));
    return file;
  }
};

/// A unit that is on its way for as long as the test likes.
GRES::GResUnit* comingFile(const std::string& map) {
  auto* unit = GRES::GResMgr::getInstance()->getResUnit(int(GRES::GResGroupType::MapData), map);
  unit->kind = GRES::GResType::MapData;
  unit->state = GResState::Files;
  return unit;
}

void deliver(GRES::GResUnit* unit, const std::vector<uint8_t>& bytes) {
  unit->data = bytes;
  unit->state = GResState::Loaded;
}

TEST(GMap, ReadsRecordsOfEachSizeColumnByColumn) {
  // The size of a small file doesn't tell that of its records; that of a large one outweighs a wrong header.
  for (auto [side, recordSize, told] : {std::tuple{2, 14, 15}, {2, 36, 37}, {10, 12, 0}, {10, 14, 13}, {10, 36, 99}}) {
    SCOPED_TRACE(testing::Message() << side << " cells wide, records of " << recordSize);
    // Width and height differ so that mixing them up shows.
    MapFile file{.width = side, .height = side + 1, .recordSize = recordSize};
    file.put(16, told);
    // The top bit is not part of the number: 0x8007 reads as 7. In this word it leaves the cell
    // open, whereas in the object word below it makes a wall.
    file.put(1, 0, 2, 0x8007);
    file.put(1, 0, 12, 0x0302);  // with 12 bytes, the bottom of the next cell
    file.put(0, 1, 4, 0x8005);
    file.putWall(1, 2);
    GMap map;
    ASSERT_TRUE(map.read(file.bytes));

    EXPECT_EQ(map.getNodeLength(), recordSize == 12 ? 12 : 14);
    EXPECT_EQ(map.GetMapNode(1, 0)->middleNumber(), 7);
    // The high byte of 0x0302 is the set, 3. Records of 12 bytes end before it, so the set stays
    // 0.
    EXPECT_EQ(map.GetMapNode(1, 0)->middleSet, recordSize == 12 ? 0 : 3);
    EXPECT_EQ(map.GetMapNode(0, 1)->objectNumber(), 5);
    EXPECT_TRUE(map.getMapNodeCanCross(1, 0));
    EXPECT_FALSE(map.getMapNodeCanCross(0, 1));
    EXPECT_FALSE(map.getMapNodeCanCross(1, 2));
    // Ids count row by row, unlike the records in the file: (1, 2) on a map 10 wide is 21. Outside
    // cells give 0, the same as cell (0, 0).
    EXPECT_EQ(map.getNodeArrayId(1, 2), 2 * side + 1);
    for (GCell outside : {GCell{-1, 0}, {0, -1}, {side, 0}, {0, side + 1}}) {
      EXPECT_FALSE(map.GetMapNode(outside.x, outside.y) || map.getBlock(outside.x, outside.y));
      EXPECT_FALSE(map.getMapNodeCanCross(outside.x, outside.y));
      EXPECT_EQ(map.getNodeArrayId(outside.x, outside.y), 0);
    }
  }
}

TEST(GMap, RefusesFilesThatAreCutOrLieAndSaysSoOnce) {
  const auto with = [](size_t offset, int word) {
    MapFile file{.width = 2, .height = 2};
    file.put(offset, word);
    return file.bytes;
  };
  // A whole file of 2 by 2 cells has 64 + 4 * 14 = 120 bytes, so cut(119) lacks just one. Writing
  // 0 at offset 0 changes nothing.
  const auto cut = [&](size_t size) {
    const auto whole = with(0, 0);
    return std::vector(whole.begin(), whole.begin() + ptrdiff_t(size));
  };
  int number = 0;
  for (const auto& bytes : {cut(0), cut(12), cut(63), cut(119), with(4, 0), with(6, 0), with(12, 0), with(14, 0),
                            with(12, 65535), with(16, 1), with(16, 16), with(16, 0x80)}) {
    SCOPED_TRACE(number++);
    const LogLines log;
    GMap map;
    // Since the first read returns false, the second runs as well, yet the log may hold only one
    // line for both.
    EXPECT_FALSE(map.read(bytes) || map.read(bytes));
    EXPECT_EQ(map.getWidth(), 0);
    EXPECT_EQ(map.GetMapNode(0, 0), nullptr);
    EXPECT_EQ(log.count("error Idx file"), 1);
  }
}

TEST(GMap, NumbersItsBlocksColumnByColumnHoweverManyTheFileClaims) {
  MapFile file;
  GMap map;
  ASSERT_TRUE(map.read(file.bytes));
  const GMapBlock* block = map.getBlock(4, 9);
  // The file has two blocks per column, so block column 1, row 1 has index 1 * 2 + 1 = 3. The ends
  // x1 and y1 are exclusive.
  EXPECT_EQ((std::vector{block->index, block->x0, block->x1, block->y0, block->y1}), (std::vector{3, 4, 8, 5, 10}));
  EXPECT_EQ(map.getBlock(7, 5), block);

  file.put(8, 65535), file.put(10, 65535);
  ASSERT_TRUE(map.read(file.bytes));
  // The index is computed from the claimed count of blocks per column: 1 * 65535 + 0.
  EXPECT_EQ(map.getBlock(4, 0)->index, 65535);

  file.put(10, 0);
  ASSERT_TRUE(map.read(file.bytes));
  EXPECT_EQ(map.getBlock(0, 0), nullptr);
  // Without blocks there are no pictures to wait for, so the cell counts as loaded.
  EXPECT_TRUE(map.getMapNodeResourceLoaded(0, 0));
}

TEST(GMapBlock, HasPicturesOnceLoadedAndHoldsThemUntilCleared) {
  auto* unit = GRES::GResMgr::getInstance()->getMapResource("../nowhere", 2);  // fails without a download
  for (const char* name : {"Tiles_0005.png", "smTiles2_0005.png", "Objects11_12345.png"})
    unit->frames[name] = engine::SpriteFrame::create(nullptr, {});
  GMapBlock block("../nowhere", 2, 0, 0, 4, 4);
  EXPECT_EQ(block.getSpriteTiles(0, 5), nullptr);
  EXPECT_TRUE(block.hasGivenUp());

  unit->state = GResState::Loaded;
  EXPECT_FALSE(block.hasGivenUp());
  // Set 0 adds no number to the name, while higher sets add their index plus one: 1 gives smTiles2
  // and 10 gives Objects11. Picture numbers are padded to four digits, and longer ones stay whole.
  EXPECT_EQ(block.getSpriteTiles(0, 5), unit->frames["Tiles_0005.png"].get());
  EXPECT_EQ(block.getSpriteSmTiles(1, 5), unit->frames["smTiles2_0005.png"].get());
  EXPECT_EQ(block.getSpriteObjects(10, 12345), unit->frames["Objects11_12345.png"].get());
  // Three pictures were fetched, but the block holds the unit only once, so one clearResource lets
  // it go.
  EXPECT_EQ(unit->references, 1);
  block.clearResource();
  EXPECT_EQ(unit->references, 0);
}

TEST(GMapMgr, AReplacedMapIsEmptyButSafeWhileTheNextIsOnItsWay) {
  auto *first = comingFile("first"), *second = comingFile("second");
  deliver(first, MapFile{}.bytes);
  GMap* old = GMapMgr::getInstance()->loadMap("first");
  ASSERT_TRUE(old->getMapNodeCanCross(1, 1));
  EXPECT_EQ(first->references, 1);

  GMap* next = GMapMgr::getInstance()->loadMap("second");
  EXPECT_FALSE(next->getResLoaded());
  // The replaced map must still answer through the old pointer, as if it had no cells, while its
  // hold on the first unit is already gone.
  EXPECT_FALSE(old->getResLoaded() || old->getMapNodeCanCross(1, 1) || old->getBlock(1, 1));
  EXPECT_EQ(first->references, 0);

  deliver(second, MapFile{.width = 7}.bytes);
  // No second loadMap is needed after delivery. Width 7 differs from the default 10, which proves
  // that the new file was read.
  EXPECT_TRUE(next->getResLoaded());
  EXPECT_EQ(next->getWidth(), 7);
  EXPECT_EQ(second->references, 1);
}

TEST(GMapTool, ACellReachesHalfItsSizeAroundItsPoint) {
  GMapTool::setScreen(1001, 600, 0, 0, 48, 32);
  GMapTool::setCenterCell({20, 30});
  GGAME::GGameMgr::getInstance()->gameSceneScale = 2;
  // The centre is (500, 300), with half of 1001 rounded down. One cell left and one row down give
  // 500 - 48 and 300 - 32, because y grows upwards while rows grow downwards.
  EXPECT_EQ(GMapTool::cellPos2worldPos({19, 31}), (engine::Vec2{452, 268}));
  // Scale 2 doubles the distance from the centre: 500 - 96 and 300 - 64.
  EXPECT_EQ(GMapTool::cellPos2worldPosWithScale({19, 31}), (engine::Vec2{404, 236}));
  // Half a cell is 24 by 16, so an offset of 23 and 15 stays inside, while 25 and 17 reach the
  // next cell right and up.
  EXPECT_EQ(GMapTool::worldPos2cellPosWithoutScale({452 + 23, 268 + 15}), (GCell{19, 31}));
  EXPECT_EQ(GMapTool::worldPos2cellPosWithoutScale({452 + 25, 268 + 17}), (GCell{20, 30}));
  // At scale 2 half a cell is 48 by 32, which puts the border between 47 and 49, and between 31
  // and 33.
  EXPECT_EQ(GMapTool::worldPos2cellPos({404 - 47, 236 - 31}), (GCell{19, 31}));
  EXPECT_EQ(GMapTool::worldPos2cellPos({404 - 49, 236 - 33}), (GCell{18, 32}));
}

}  // namespace
}  // namespace GCORE
