// Makes textures of decoded pages, a few each frame. Main thread only.
#pragma once

#include <cstdint>
#include <deque>

#include "res/GResUnit.h"

namespace GRES {

class GTextureLoader {
 public:
  void push(GResUnit* unit);
  /// Works until the clock shows this time. Gives a unit whose pages are done, and null when there is none yet.
  GResUnit* update(int64_t until);

 private:
  std::deque<GResUnit*> units_;
};

}  // namespace GRES
