// The task list of the touch HUD.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/task/TaskList.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using TaskListItem = Leaf<TaskRow, touchLook>;

struct TaskViewMobile : TaskList {
  TaskViewMobile() : TaskList(touchLook) {}
  static engine::RefPtr<TaskViewMobile> create() { return engine::create<TaskViewMobile>(); }
  engine::RefPtr<TaskRow> makeRow() const override { return TaskListItem::create(); }
};

}  // namespace GGAME
