// The number that jumps off somebody who is hit or healed.
#pragma once

#include <string>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace CE {

class GBloodAnimation {
 public:
  enum Kind { Loss = 0, Healing = 1 };

  GBloodAnimation(int kind, const std::string& text, engine::Node* parent, engine::Vec2 position, bool critical,
                  bool mirrored, int z);
  ~GBloodAnimation();
  GBloodAnimation(const GBloodAnimation&) = delete;
  GBloodAnimation& operator=(const GBloodAnimation&) = delete;

  bool update(float /*dt*/) { return landed_; }
  engine::Vec2 getPosition() const { return position_; }
  void setPosition(engine::Vec2 position);  // where the jump began; it goes on from where it is

 private:
  engine::RefPtr<engine::Node> origin_;  // the label jumps within it
  engine::Vec2 position_;
  bool landed_ = false;
};

}  // namespace CE
