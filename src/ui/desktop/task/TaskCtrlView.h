// The arrow at the left edge of the desktop HUD, which slides out the tasks.
#pragma once

#include "ui/common/task/Drawer.h"

namespace GGAME {

class TaskCtrlView : public Drawer {
 public:
  static engine::RefPtr<TaskCtrlView> create(Node* host) { return engine::create<TaskCtrlView>(host); }
  TaskCtrlView() : Drawer(0) {}
  using Drawer::init;
  bool init(Node* host);

  void openTask();  // or closes it
  void notifyOpenCtrl(int panel, bool open) override;

 private:
  Widget *arrow_ = nullptr, *task_ = nullptr;
};

}  // namespace GGAME
