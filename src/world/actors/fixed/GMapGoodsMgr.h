// All that lies on the ground.
#pragma once

#include "base/Singleton.h"
#include "world/actors/fixed/FixedActorMgr.h"
#include "world/actors/fixed/GMapGoods.h"

namespace GCORE {

// Keeps the ground items by id on top of the common manager. The lookups cast plain fixed actors
// back to GMapGoods, so whatever is entered here has to be a GMapGoods, as goodsEnter makes it.
class GMapGoodsMgr : public FixedActorMgr, public Singleton<GMapGoodsMgr> {
 public:
  GMapGoodsMgr() : FixedActorMgr("GMapGoodsMgr", "goodsId") {}

  void goodsEnter(unsigned short id, unsigned short kind, unsigned short configId, unsigned short count, short x,
                  short y);
  void goodsExit(unsigned short id) { exit(id, "goodsExit"); }
  GMapGoods* findGoods(unsigned short id) const { return static_cast<GMapGoods*>(actors_.find(id)); }

  void setAutoShowLabel();  // an option has changed
};

}  // namespace GCORE
