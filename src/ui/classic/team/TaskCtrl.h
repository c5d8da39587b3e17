// The strip of tabs at the left of the classic touch HUD, and the side panels that slide out of it.
#pragma once

#include "engine/ui/layout.h"

namespace GGAME {

class GTeamMobile;

class TaskCtrl : public engine::Layout {
 public:
  static engine::RefPtr<TaskCtrl> create() { return engine::create<TaskCtrl>(); }
  bool init() override;

  GTeamMobile* team() const;
  void openTeam() { choose(team_, task_); }  // or close it, as the next
  void openTask() { choose(task_, team_); }

 private:
  struct Side {
    Node *panel = nullptr, *tabMark = nullptr;
  };

  Node* addTab(const char* upperKey, const char* lowerKey, float y, std::function<void()> act);  // answers its mark
  void choose(const Side& side, const Side& other);
  void slide(const Side& side);
  static void put(const Side& side, bool out);
  static void openSkills();

  Side team_, task_;
  const Side* current_ = &team_;  // the one that is out, or was last
  engine::Widget* arrow_ = nullptr;
  bool sliding_ = false;
};

}  // namespace GGAME
