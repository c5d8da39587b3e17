// The tabs at the left edge of the touch HUD, which slide out the tasks or the team.
#pragma once

#include "ui/common/task/Drawer.h"

namespace GGAME {

class TaskViewCtrl : public Drawer {
 public:
  static engine::RefPtr<TaskViewCtrl> create(Node* leftPanel) { return engine::create<TaskViewCtrl>(leftPanel); }
  TaskViewCtrl();
  using Drawer::init;
  bool init(Node* leftPanel);

  void openTask() { toggle(TaskPanel); }
  void openTeam() { toggle(TeamPanel); }
  void notifyOpenCtrl(int panel, bool open) override;

 private:
  struct Tab {
    Node *list = nullptr, *mark = nullptr;
  };
  bool addTab(Panel panel, Widget* button, const engine::RefPtr<Node>& list);
  void onListenerTeamTaskClick(Panel panel);
  void onListenerCenterClick();
  void choose(Panel panel);
  void toggle(Panel panel);
  bool isOpen(Panel panel) const { return tabs_[panel].list->isVisible(); }

  Tab tabs_[2];
  Node* arrow_ = nullptr;
  Panel lastSlid_ = TeamPanel;
};

}  // namespace GGAME
