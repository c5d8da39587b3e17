/*
 * Rebuilds the rows whenever updateTasks() is called, and passes the frame time on to them while
 * the list can be seen.
 */
#include "ui/common/task/TaskList.h"

#include "model/ModelManager.h"
#include "widget/button/Meant.h"

namespace GGAME {

bool TaskList::init() {
  if (!loadLayout("game/task/TaskList.csb")) return false;
  list_ = need<engine::ListView>("list");
  setTouchEnabled(true);
  GMODEL::models()->getTaskModel()->notify = this;
  return isComplete();
}

void TaskList::updateTasks(std::map<int, TaskItem>& tasks) {
  // Cleared along with the items, since onUpdate() would otherwise reach rows that have been
  // removed.
  rows_.clear();
  list_->removeAllItems();
  std::string ids;
  for (const auto& [id, task] : tasks) {
    // Follows the order of the map: tasks 3 and 7 give "3,7,".
    ids += std::to_string(id) + ",";
    const auto row = makeRow();
    if (!row) return;
    row->setTask(task);
    list_->pushBackItem(row);
    rows_.push_back(row);
  }
  standsFor(list_, ids);
}

void TaskList::onUpdate(float dt) {
  if (!isVisible() || !parent() || !parent()->isVisible()) return;  // slid away, alone or with its ground
  for (TaskRow* row : rows_) row->update(dt);
}

}  // namespace GGAME
