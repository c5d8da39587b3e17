// The life bar over a role.
#pragma once

#include "engine/base/types.h"

namespace CE {

/// Does nothing before create() and after destroy().
class GBloodStrip {
 public:
  void create(engine::Node* parent, engine::Vec2 position, float height, int z);
  void destroy();

  void setPosition(engine::Vec2 position);  // of the role
  void setHP(int hp, int max);
  void setEmeny();
  void setFriend();
  void showBloodNumber();
  void hideStrip();
};

}  // namespace CE
