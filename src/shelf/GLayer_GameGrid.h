// Not in the program: shows the cells of the map, and which of them are walls, for whoever builds maps.
#pragma once

#include "scene/MapLayer.h"

namespace GGAME {

class GLayer_GameGrid : public MapLayer {
 public:
  GLayer_GameGrid() : MapLayer(4, 0) {}

 private:
  void enterCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
  void leaveCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
  void holdCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
};

}  // namespace GGAME
