// The life bar over a role.
#pragma once

#include <memory>

#include "engine/base/types.h"

namespace CE {

/// Does nothing before create() and after destroy().
class GBloodStrip {
 public:
  GBloodStrip();
  ~GBloodStrip();

  void create(engine::Node* parent, engine::Vec2 position, float height, int z);
  void destroy();

  void setPosition(engine::Vec2 position);  // of the role
  void setHP(int hp, int max);
  void setEmeny() { showBar(true); }
  void setFriend() { showBar(false); }
  void showBloodNumber();
  void hideStrip();

 private:
  void showBar(bool ofEnemy);

  struct Nodes;
  std::unique_ptr<Nodes> nodes_;
};

}  // namespace CE
