// The task list of the desktop HUD.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/task/TaskList.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using TasksItem = Leaf<TaskRow, desktopLook>;

struct TaskView : TaskList {
  TaskView() : TaskList(desktopLook) {}
  static engine::RefPtr<TaskView> create() { return engine::create<TaskView>(); }
  engine::RefPtr<TaskRow> makeRow() const override { return TasksItem::create(); }
};

}  // namespace GGAME
