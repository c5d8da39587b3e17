// The team panel for the mouse: whether the team is open, who takes the finds, and the members.
#pragma once

#include <array>

#include "engine/scene/label.h"
#include "ui/classic/PlainWindow.h"
#include "ui/classic/team/TeamMessage.h"
#include "widget/menu/ListPopMenu.h"

namespace GGAME {

class Team : public PlainWindow, public TeamMessage, public PopMenuDelegate {
 public:
  static engine::RefPtr<Team> create() { return engine::create<Team>(); }
  using PlainWindow::init;
  bool init() override;

  void onMouseUp(engine::MouseEvent* event) override;

 private:
  static constexpr size_t mostShown = 11;

  void showTeamMates(const Members& members) override;
  void updatePickMode(const std::string& text) override { pickMode_->setString(text); }
  void updateTeamMode(bool open) override;
  void openTeamView() override { show(); }
  void onPopMenuItemClick(int index) override;

  void addSwitchAndButtons();
  void addPickMode();
  void addNames();
  void addMenu();
  void openMenuAt(engine::Vec2 world);

  engine::Node* modeTick_ = nullptr;
  engine::Label* pickMode_ = nullptr;
  std::array<engine::Label*, mostShown> names_{};  // each in its box; the leader's first
  ListPopMenu* menu_ = nullptr;
  std::string selected_;  // whom the menu is about
};

}  // namespace GGAME
