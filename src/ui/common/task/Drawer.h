// Slides lists out of the left edge of the screen and back, one at a time.
#pragma once

#include "engine/ui/layout.h"
#include "model/task/TaskModel.h"

namespace GGAME {

class Drawer : public engine::Layout, public GMODEL::TaskCtrlNotify {
 public:
  bool init() override;

 protected:
  static constexpr float slideTime = 0.25f;

  explicit Drawer(float openX) : openX_(openX) {}

  bool isSliding() const { return sliding_; }
  void slide(Node* list);  // out when it is hidden, else back
  void put(Node* list, bool open) const;

 private:
  engine::Vec2 placeOf(const Node* list, bool open) const;

  const float openX_;
  bool sliding_ = false;
};

}  // namespace GGAME
