// A door. Its pictures belong to the map.
#pragma once

#include "world/actors/fixed/FixedActor.h"

namespace GCORE {

class GMapDoor : public FixedActor {
 public:
  GMapDoor(unsigned short id, bool open) : FixedActor(id), open_(open) {}

  MapObjType getObjType() const override { return MAP_OBJ_DOOR; }
  void onEnterMap(GMap* map) override;
  void onLeaveMap() override;
  bool isOpen() const { return open_; }
  void setOpenState(bool open);

 private:
  void draw() const;

  bool open_;
};

}  // namespace GCORE
