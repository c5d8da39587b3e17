// Everything that stands on a cell of the map, and everybody who acts there.
#pragma once

#include <string>

#include "base/GCell.h"
#include "base/MapObjType.h"

namespace GCORE {

class GEntity {
 public:
  GCell& getPosition() { return position_; }

 protected:
  GCell position_;
};

class GRole : public GEntity {
 public:
  virtual ~GRole() = default;
  virtual MapObjType getObjType() { return MAP_OBJ_NONE; }
  virtual unsigned short getID() { return 0; }
  virtual std::string getName() { return ""; }
  virtual void setHighlight(bool /*on*/) {}

  bool dead = false;
};

}  // namespace GCORE
