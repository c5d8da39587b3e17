/*
 * Converts between cells and points around one fixed pair: the centre cell and the point where its
 * middle is drawn. Both must be set before the results mean anything, and the centre cell again
 * whenever the view moves on.
 */
#include "world/map/GMapTool.h"

#include "world/GGameMgr.h"

namespace GASSIST {
namespace {

engine::Vec2 centrePoint;
engine::Size cellSize{48, 32};
GCORE::GCell centreCell;

float sceneScale() { return GGAME::GGameMgr::getInstance()->getRealGameSceneScale(); }

engine::Vec2 pointOf(GCORE::GCell cell, float scale) {
  // Rows count downward but points upward, so the y difference is turned round.
  const engine::Vec2 offset{float(cell.x - centreCell.x) * cellSize.width,
                            float(centreCell.y - cell.y) * cellSize.height};
  return centrePoint + offset * scale;
}

GCORE::GCell cellAt(engine::Vec2 point, float scale) {
  const double width = cellSize.width * scale, height = cellSize.height * scale;
  // Half a cell is added because a cell's point is its middle. The centre cell is added before the
  // cut to int, which goes toward zero: 30 left of the middle of column 10, with cells 48 wide,
  // gives 10 - 0.125 and so column 9. Cutting first would give 10.
  return {int((point.x - centrePoint.x + width / 2) / width + centreCell.x),
          int((centrePoint.y + height / 2 - point.y) / height + centreCell.y)};
}

}  // namespace

void GMapTool::setScreen(int screenWidth, int screenHeight, int /*displayWidth*/, int /*displayHeight*/, int cellWidth,
                         int cellHeight) {
  centrePoint = {std::trunc(float(screenWidth) / 2), std::trunc(float(screenHeight) / 2)};
  cellSize = {float(cellWidth), float(cellHeight)};
}

void GMapTool::setCenterCell(GCORE::GCell cell) { centreCell = cell; }

engine::Vec2 GMapTool::cellPos2worldPos(GCORE::GCell cell) { return pointOf(cell, 1); }
engine::Vec2 GMapTool::cellPos2worldPosWithScale(GCORE::GCell cell) { return pointOf(cell, sceneScale()); }
GCORE::GCell GMapTool::worldPos2cellPosWithoutScale(engine::Vec2 point) { return cellAt(point, 1); }
GCORE::GCell GMapTool::worldPos2cellPos(engine::Vec2 point) { return cellAt(point, sceneScale()); }

}  // namespace GASSIST
