// The ground of the map.
#pragma once

#include "scene/MapLayer.h"

namespace GGAME {

/// A bottom tile covers two by two cells. Middle tiles, of one cell, lie on top.
class GLayer_GameTile : public MapLayer {
 public:
  static constexpr int middleKeys = 2'000'000;  // lie so far behind those of the bottom tiles

  GLayer_GameTile() : MapLayer(8, 0) {}
  bool init() override;
  void update(float dt) override;
  bool isDrawn() const override { return MapLayer::isDrawn(pending_[0]) && MapLayer::isDrawn(pending_[1]); }

 private:
  void clear() override;
  void enterCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
  void leaveCell(GCORE::GCell cell, GCORE::SMapNode& node) override;
  void holdCell(GCORE::GCell cell, GCORE::SMapNode& node) override;

  struct Level;  // bottom or middle
  static const Level levels_[2];
  void loadTile(const Level& level, GCORE::GCell cell);
  void placeTile(const Level& level, GCORE::GCell cell, const GCORE::SMapNode& node);

  PendingCells pending_[2];
  engine::RefPtr<engine::ProgramState> bottomProgram_;
};

}  // namespace GGAME
