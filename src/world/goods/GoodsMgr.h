// Whether the player may use goods just now.
#pragma once

#include <cstdint>

#include "base/Singleton.h"

namespace GCORE {
class GGoods;
}

namespace GASSIST {

class GoodsMgr : public Singleton<GoodsMgr> {
 public:
  bool mayUse(int container, int cell) const;  // says nothing, for what isn't the player's own wish
  bool canUse(int container, int cell);        // if not, the cell's icon is shown again
  void updateUseTime();                        // a request has gone out

  static bool isForBelt(unsigned type) { return type == 3 || type == 9; }  // which takes no other goods

  // The three rules. Null goods pass none of them.
  bool checkMapUse(const GCORE::GGoods* goods) const;  // says so when the map forbids them
  bool checkStall(const GCORE::GGoods* goods) const;
  bool canUse(const GCORE::GGoods* goods) const;

 private:
  int64_t lastUse_ = 0;
};

}  // namespace GASSIST
