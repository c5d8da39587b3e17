/*
 * Takes the arrow and the task panel from the host's layout, puts a task list into the panel and
 * slides it on a click or a notice.
 */
#include "ui/desktop/task/TaskCtrlView.h"

#include "ui/desktop/task/TaskView.h"
#include "widget/Kit.h"

namespace GGAME {

bool TaskCtrlView::init(Node* host) {
  if (!host || !Drawer::init()) return false;
  setContentSize(host->getContentSize());
  arrow_ = host->child<Widget>("btnArrow");
  task_ = host->child<Widget>("task");
  const auto list = TaskView::create();
  if (!arrow_ || !task_ || !list) return false;

  task_->addChild(list);
  put(task_, false);
  for (Widget* part : {arrow_, task_}) {
    part->setTouchEnabled(true);
    UITools::addMouseStopPropagation(part);
  }
  for (Widget* button : {arrow_, task_->child<Widget>("btnHide")}) kit::onTap(button, [this] { openTask(); });
  return true;
}

void TaskCtrlView::openTask() {
  // A click during a slide is dropped, so no second slide starts on a moving panel.
  if (!isSliding()) slide(task_);
}

void TaskCtrlView::notifyOpenCtrl(int panel, bool open) {
  // openTask toggles, so a panel that is already visible must be left alone or the notice would
  // close it.
  if (panel == TaskPanel && open && !task_->isVisible()) openTask();
}

}  // namespace GGAME
