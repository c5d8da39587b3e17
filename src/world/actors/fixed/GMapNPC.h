// Somebody who stands on the map to be talked to.
#pragma once

#include "world/actors/GRole.h"

namespace GCORE {

class GMapNPC : public GRole {
 public:
  MapObjType getObjType() const override { return MAP_OBJ_NPC; }
  const std::string& getClickText() const { return clickText_; }  // for the scripts
  void performClick();

 private:
  std::string clickText_;
};

}  // namespace GCORE
