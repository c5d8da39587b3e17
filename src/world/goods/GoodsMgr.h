// Whether the player may use goods just now.
#pragma once

#include "base/Singleton.h"

namespace GASSIST {

class GoodsMgr : public Singleton<GoodsMgr> {
 public:
  bool canUse(int container, int cell);  // if not, the cell's icon is shown again
  void updateUseTime();                  // a request has gone out
};

}  // namespace GASSIST
