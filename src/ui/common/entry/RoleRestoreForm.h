// The role view's list of deleted roles: to bring one back, or to delete it for good.
#pragma once

#include <array>

#include "engine/ui/widget.h"

namespace GGAME {

class RoleRestoreForm {
 public:
  bool find(engine::Node* root);
  void open();  // at its place in the layout, with the first one chosen
  void restoreChosen() const;
  void hide() { panel_->setVisible(false); }
  void updateResumeRole();  // the deleted roles have changed; nothing is chosen any more
  engine::Widget* panel() const { return panel_; }

 private:
  void chooseResume(int row);  // -1: none

  engine::Widget* panel_ = nullptr;
  engine::Vec2 home_;
  std::array<engine::Widget*, 7> rows_{};
  int chosen_ = -1;
};

}  // namespace GGAME
