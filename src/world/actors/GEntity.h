// Anything that stands on a cell of the map.
#pragma once

#include "base/GCell.h"
#include "engine/base/types.h"

namespace GCORE {

class GMap;

class GEntity {
 public:
  virtual ~GEntity() = default;

  virtual void setPosition(int x, int y);  // and the point that goes with it
  const GCell& getPosition() const { return position_; }
  virtual const GCell& getPositionServer() const { return serverCell; }
  virtual void setDirection(GDirection dir) { direction_ = dir; }
  GDirection getDirection() const { return direction_; }
  virtual void setMap(GMap* map) { map_ = map; }
  GMap* getMap() const { return map_; }
  engine::Vec2 getVecPos() const { return vecPos_; }  // on the object layer
  void setVecPos(engine::Vec2 point) { vecPos_ = point; }

  bool inCanCrossArea() const;  // may others walk through it here?

  GCell serverCell;          // where the server last put it; it may still be on its way there
  GCell previousServerCell;  // where that move began

 protected:
  GCell position_;
  engine::Vec2 vecPos_;
  GDirection direction_ = noDirection;
  GMap* map_ = nullptr;
};

}  // namespace GCORE
