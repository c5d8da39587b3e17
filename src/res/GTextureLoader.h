// Makes textures of decoded pages, a few each frame. Main thread only.
#pragma once

#include <cstdint>
#include <deque>
#include <map>

#include "res/GResUnit.h"

namespace GRES {

class GTextureLoader {
 public:
  void push(GResUnit* unit);
  /// Works until the clock shows this time. Gives a unit whose pages are done, and null when there is none yet.
  GResUnit* update(int64_t until);

 private:
  engine::RefPtr<engine::Texture> textureOf(const GImageUnit& page, bool hardPixels);

  std::deque<GResUnit*> units_;
  std::map<std::pair<std::string, bool>, engine::WeakPtr<engine::Texture>> made_;  // by digest and hardness
};

}  // namespace GRES
