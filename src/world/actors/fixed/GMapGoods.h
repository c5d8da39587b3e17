// Goods or gold on the ground.
#pragma once

#include "world/actors/GRole.h"

namespace GCORE {

class GMapGoods : public GRole {
 public:
  std::string getGoodsDisplayName() const;  // "" for gold
  void update(float dt);
};

}  // namespace GCORE
