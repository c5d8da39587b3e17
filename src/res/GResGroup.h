// The units of one kind of use, by name.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "res/GResUnit.h"

namespace GRES {

enum class GResGroupType : int {
  Common,  // atlases of icons and of what the program itself shows; never recycled
  Map,
  Role,
  Monster,
  Npc,
  Skill,
  Weapon,
  Hair,
  Unused,
  Effect,
  Sound,
  Table,
  Patch,
  MapData,
  Start,  // the route list and the index
  Count
};

class GResGroup {
 public:
  explicit GResGroup(GResGroupType type) : type_(type) {}

  GResUnit* getResUnit(const std::string& name);  // made when missing
  bool getResLoadedAll() const;
  const std::map<std::string, std::unique_ptr<GResUnit>>& units() const { return units_; }
  void update(float dt);  // deletes what nobody has used for five minutes

 private:
  const GResGroupType type_;
  std::map<std::string, std::unique_ptr<GResUnit>> units_;
};

}  // namespace GRES
