// The number that jumps off somebody who is hit or healed.
#pragma once

#include <string>

#include "engine/base/types.h"

namespace CE {

class GBloodAnimation {
 public:
  GBloodAnimation(int kind, const std::string& text, engine::Node* parent, engine::Vec2 position, bool critical,
                  bool mirrored, int z);
  ~GBloodAnimation();

  bool update(float dt);  // true when it has landed
  engine::Vec2 getPosition() const;
  void setPosition(engine::Vec2 position);
};

}  // namespace CE
