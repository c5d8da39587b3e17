// What every player figure on the map has.
#pragma once

#include "world/actors/GRole.h"

namespace GCORE {

class GPlayer : public GRole {
 public:
  MapObjType getObjType() override { return MAP_OBJ_PLAYER; }
  unsigned short getID() override { return id_; }
  std::string getName() override { return roleName_; }
  virtual void setID(unsigned short id) { id_ = id; }
  void setRoleName(const char* name) { roleName_ = name; }

 private:
  unsigned short id_ = 0;
  std::string roleName_;
};

}  // namespace GCORE
