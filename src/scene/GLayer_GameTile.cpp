/*
 * Draws the ground in two levels of tiles, with the table levels_ letting the same code serve
 * both. A cell that comes into view gets a sprite for each level that has a tile there. Its
 * picture is loaded at once if canDrawNow permits; otherwise the cell waits in pending_ until
 * update gets to it. loadTile chooses picture and shader and stores the picture's offset in the
 * map node, from which placeTile works out the position.
 */
#include "scene/GLayer_GameTile.h"

#include <cmath>

#include "engine/base/log.h"
#include "res/GShadowMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapBlock.h"
#include "world/map/GMapTool.h"

using GASSIST::GMapTool;
using GCORE::GCell;
using GCORE::GMapBlock;
using GCORE::SMapNode;

namespace GGAME {

// One row of the table. Member pointers name the node's fields and the block's getter, so a level
// is data and not a branch. z also indexes pending_, so it must stay 0 or 1.
struct GLayer_GameTile::Level {
  const char* name;
  // firstKey keeps the two levels apart in sprites_, which holds as long as keyOf stays below
  // middleKeys.
  int z, firstKey;
  int span;  // cells that a tile covers each way
  int (SMapNode::*number)() const;
  uint8_t SMapNode::*set;
  int16_t SMapNode::*offsetX, SMapNode::*offsetY;
  engine::SpriteFrame* (GMapBlock::*picture)(int set, int number);

  // Number 0 means no tile. With a span of 2 only cells with two even coordinates own one: (4, 6)
  // does, (5, 6) does not.
  bool hasTile(GCell cell, const SMapNode& node) const {
    return (node.*number)() != 0 && cell.x % span == 0 && cell.y % span == 0;
  }
};

const GLayer_GameTile::Level GLayer_GameTile::levels_[] = {
    {"Tiles", 0, 0, 2, &SMapNode::bottomNumber, &SMapNode::bottomSet, &SMapNode::bottomOffsetX,
     &SMapNode::bottomOffsetY, &GMapBlock::getSpriteTiles},
    {"smTiles", 1, middleKeys, 1, &SMapNode::middleNumber, &SMapNode::middleSet, &SMapNode::middleOffsetX,
     &SMapNode::middleOffsetY, &GMapBlock::getSpriteSmTiles},
};

bool GLayer_GameTile::init() {
  if (!MapLayer::init()) return false;
  const engine::Size screen = getContentSize();
  GMapTool::setScreen(int(screen.width), int(screen.height), displayWidth(), displayHeight, cellWidth, cellHeight);
  // All bottom tiles share this one state; middle tiles get theirs by texture size in loadTile.
  bottomProgram_ = engine::ProgramState::create(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  return true;
}

void GLayer_GameTile::update(float /*dt*/) {
  // One budget serves both levels, and the bottom comes first in levels_, so its waiting cells
  // have the first claim.
  startBudget();
  for (const Level& level : levels_) drawPending(pending_[level.z], [&](GCell cell) { loadTile(level, cell); });
}

void GLayer_GameTile::clear() {
  for (auto& cells : pending_) cells.clear();
}

void GLayer_GameTile::enterCell(GCell cell, SMapNode& node) {
  for (const Level& level : levels_) {
    if (!level.hasTile(cell, node)) continue;
    // The sprite is made even if its picture must wait, because loadTile and placeTile look it up
    // by key.
    sprites_.create(level.firstKey + keyOf(cell), level.z);
    canDrawNow(cell) ? loadTile(level, cell) : pending_[level.z].add(cell);
  }
}

void GLayer_GameTile::leaveCell(GCell cell, SMapNode& node) {
  for (const Level& level : levels_) {
    // Must give the same answer as in enterCell, or the sprite would stay behind. Removing the
    // cell from pending_ keeps update from loading a tile that has left.
    if (!level.hasTile(cell, node)) continue;
    sprites_.release(level.firstKey + keyOf(cell));
    pending_[level.z].remove(cell);
  }
}

void GLayer_GameTile::holdCell(GCell cell, SMapNode& node) {
  for (const Level& level : levels_)
    if (level.hasTile(cell, node)) placeTile(level, cell, node);
}

void GLayer_GameTile::loadTile(const Level& level, GCell cell) {
  SMapNode& node = *nodeOf(cell);
  engine::Sprite* sprite = sprites_.find(level.firstKey + keyOf(cell));
  const int length = map_->getNodeLength();
  if (!sprite || (length != 12 && length != 14)) return;  // no other kind of file has tiles

  GMapBlock* block = map_->getBlock(cell.x, cell.y);
  // The map counts tiles from 1 and the block from 0: number 5 is picture 4.
  const int set = node.*level.set, index = (node.*level.number)() - 1;
  engine::SpriteFrame* frame = (block->*level.picture)(set, index);
  if (!frame) {
    return engine::log("error get %s sprite (nullptr) area = %d, idx = %d, block = %d, cell = (%d, %d)\n", level.name,
                       set, index, block->index, cell.x, cell.y);
  }
  sprite->setSpriteFrame(frame);
  sprite->setProgramState(level.z == 0
                              ? bottomProgram_
                              : GRES::GShadowMgr::getInstance()->getBlackShadowProgramState(frame->texture()->size()));

  // Wherever its anchor is, the picture begins in the lower left corner of the cells that it covers.
  const engine::Size size = frame->untrimmedSize();
  // A picture of 96 by 64 anchored at its middle takes 48 off x and 32 off y. The span term is one
  // and a half cell heights for a bottom tile and half a cell height for a middle one.
  node.*level.offsetX = int16_t(cellWidth / 2 - std::lround(frame->anchor().x * size.width));
  node.*level.offsetY =
      int16_t(level.span * cellHeight - cellHeight / 2 - std::lround(frame->anchor().y * size.height));
  placeTile(level, cell, node);
}

void GLayer_GameTile::placeTile(const Level& level, GCell cell, const SMapNode& node) {
  engine::Sprite* sprite = sprites_.find(level.firstKey + keyOf(cell));
  if (!sprite) return engine::log("can't find %s Hold node at pos (%d, %d) \n", level.name, cell.x, cell.y);
  // The offset is subtracted, so a positive one moves the sprite towards smaller x and y.
  sprite->setPosition(GMapTool::cellPos2worldPos(cell) -
                      engine::Vec2{float(node.*level.offsetX), float(node.*level.offsetY)});
}

}  // namespace GGAME
