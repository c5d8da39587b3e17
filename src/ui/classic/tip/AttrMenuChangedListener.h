// What a panel hears of the tip about goods.
#pragma once

#include "engine/base/types.h"

namespace GGAME {

class AttrMenuChangedListener {
 public:
  virtual void onAttrMenuChanged(bool visible) = 0;
  /// A touch, while the tip shows the goods of that cell. True: if it becomes a tap, it uses them.
  virtual bool notifyUse(engine::Vec2 /*point*/, int /*container*/, int /*cell*/) { return false; }

 protected:
  ~AttrMenuChangedListener() = default;
};

}  // namespace GGAME
