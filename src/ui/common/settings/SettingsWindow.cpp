/*
 * Holds four pages and shows one at a time. A tap on a tab goes to chooseTab(), which opens one
 * page and closes the others; closing the window only ends the input on the current page, which
 * stays chosen.
 */
#include "ui/common/settings/SettingsWindow.h"

namespace GGAME {

bool SettingsWindow::init() {
  // Three tenths of the free height lie above it.
  if (!build({.layout = "game/gameMenu/SetLayer.csb", .anchor = {0.5f, 0.7f}, .at = {0.5f, 0.7f}})) return false;
  setName("settings");
  for (int index = 0; const auto& page : pages_) {
    if (!page) return false;
    const std::string tab = "panel/panel" + std::to_string(index);
    onClick(tab, [this, index] { chooseTab(index); });
    tabMarks_.push_back(need(tab + "/img4"));
    need("panel/pages")->addChild(page);
    ++index;
  }
  chooseTab(0);
  return isComplete();
}

void SettingsWindow::chooseTab(int index) {
  // Stores the new index and compares the old one, so a second tap on the same tab does nothing.
  if (std::exchange(currentTab_, index) == index) return;
  for (size_t tab = 0; tab < pages_.size(); ++tab) {
    tabMarks_[tab]->setVisible(int(tab) == index);
    int(tab) == index ? pages_[tab]->open() : pages_[tab]->close();
  }
}

void SettingsWindow::onClosed() { pages_[size_t(currentTab_)]->finishInput(); }

}  // namespace GGAME
