// The two tables about joining: all guilds, and those who want to join the player's.
#pragma once

#include <array>

#include "model/guild/GuildNotify.h"
#include "ui/common/WindowFrame.h"

namespace GGAME {

/// A page of seven rows, each of three texts and some buttons.
class GuildTable : public WindowFrame {
 public:
  using WindowFrame::WindowFrame;
  void openView() override;  // in the middle of the screen, also when it is open

 protected:
  using Cells = std::array<std::string, 3>;
  struct Row {
    Node* line;
    std::array<engine::Text*, 3> cells;
    std::vector<Widget*> buttons;
  };

  bool buildTable(const std::string& layout, const std::function<void(bool next)>& turnPage);
  /// A button in each row, numbered from `first`. It is told the row's first text.
  void addButtons(const std::string& name, int first, const std::function<void(const std::string&)>& act);
  void showPage(const std::vector<Cells>& page, const std::string& pageText);

  std::array<Row, 7> rows_{};

 private:
  engine::Text* pageText_ = nullptr;
};

class GuildListWindow : public GuildTable, public GMODEL::GuildApplyNotify {
 public:
  using GuildTable::GuildTable;
  bool init() override;
  void updateDisplay(const std::vector<GuildListItem>& guilds, const std::string& pageText) override;
  bool isApplyViewVisible() override { return isVisible(); }
  void notifyOpenView(bool open) override { open ? openView() : closeView(); }
};

class ApplicantsWindow : public GuildTable, public GMODEL::GuildApplyListNotify {
 public:
  using GuildTable::GuildTable;
  bool init() override;
  void updateDisplay(const std::vector<GuildApplyItem>& applicants, const std::string& pageText) override;
  void notifyOpemView(bool open) override { open ? openView() : closeView(); }
};

}  // namespace GGAME
