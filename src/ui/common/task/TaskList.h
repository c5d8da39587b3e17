// The player's tasks, one below the other.
#pragma once

#include "engine/ui/listview.h"
#include "model/task/TaskModel.h"
#include "ui/common/task/TaskRow.h"

namespace GGAME {

class TaskList : public LaidOut, public GMODEL::TaskNotify {
 public:
  using LaidOut::LaidOut;
  bool init() override;

  void updateContent(const std::string&) override {}
  void updateTasks(std::map<int, TaskItem>& tasks) override;
  void onUpdate(float dt) override;

 private:
  // Makes an empty row for one task; on null, updateTasks() stops adding rows.
  virtual engine::RefPtr<TaskRow> makeRow() const = 0;

  engine::ListView* list_ = nullptr;
  // The rows in list_, in the order of their task ids, kept so that onUpdate() can reach them as
  // TaskRow.
  std::vector<TaskRow*> rows_;
};

}  // namespace GGAME
