/*
 * Keeps one sprite for each cell that the map layer has entered, found again by the cell's key,
 * and releases it when the cell is left.
 */
#include "shelf/GLayer_GameGrid.h"

#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapTool.h"

using GCORE::GCell;
using GCORE::SMapNode;

namespace GGAME {

void GLayer_GameGrid::enterCell(GCell cell, SMapNode& node) {
  sprites_.create(keyOf(cell), 0)->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  // The sprite must exist first, because holdCell looks it up and does nothing without one.
  holdCell(cell, node);
}

void GLayer_GameGrid::leaveCell(GCell cell, SMapNode&) { sprites_.release(keyOf(cell)); }

void GLayer_GameGrid::holdCell(GCell cell, SMapNode& node) {
  engine::Sprite* sprite = sprites_.find(keyOf(cell));
  if (!sprite) return;
  // The centre cell gets the blocked picture even if it can be crossed; its full opacity of 255
  // tells it from a wall at 160.
  const bool isOwn = cell == centre_, isFree = node.canCross() && !isOwn;
  sprite->setSpriteFrame(GRES::GResMgr::getInstance()->getSpriteFrameEditor(isFree ? "grid.png" : "gridblock.png"));
  sprite->setOpacity(isOwn ? 255 : isFree ? 192 : 160);
  sprite->setPosition(GASSIST::GMapTool::cellPos2worldPos(cell));
}

}  // namespace GGAME
