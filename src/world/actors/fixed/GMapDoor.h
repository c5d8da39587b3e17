// A door. Its pictures belong to the map.
#pragma once

#include "world/actors/GRole.h"

namespace GCORE {

class GMapDoor : public GRole {
 public:
  MapObjType getObjType() const override { return MAP_OBJ_DOOR; }
  void setOpenState(bool open);
};

}  // namespace GCORE
