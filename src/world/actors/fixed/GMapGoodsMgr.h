// All that lies on the ground.
#pragma once

#include "base/Singleton.h"
#include "world/actors/fixed/GMapGoods.h"

namespace GCORE {

class GMapGoodsMgr : public Singleton<GMapGoodsMgr> {
 public:
  void goodsEnter(unsigned short id, unsigned short kind, unsigned short configId, unsigned short count, short x,
                  short y);
  void goodsExit(unsigned short id);

  void setAutoShowLabel();  // an option has changed
  void updateHostMove();
  void onLeaveMap();
};

}  // namespace GCORE
