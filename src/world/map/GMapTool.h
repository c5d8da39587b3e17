// Between cells of the map and points of the screen.
#pragma once

#include "base/GCell.h"
#include "engine/base/types.h"

namespace GASSIST {

class GMapTool {
 public:
  static void setScreen(int screenWidth, int screenHeight, int displayWidth, int displayHeight, int cellWidth,
                        int cellHeight);
  static void setCenterCell(GCORE::GCell cell);

  // In the map layers' own space
  static engine::Vec2 cellPos2worldPos(GCORE::GCell cell);
  static GCORE::GCell worldPos2cellPosWithoutScale(engine::Vec2 point);
  // On the screen
  static engine::Vec2 cellPos2worldPosWithScale(GCORE::GCell cell);
  static GCORE::GCell worldPos2cellPos(engine::Vec2 point);
};

}  // namespace GASSIST
