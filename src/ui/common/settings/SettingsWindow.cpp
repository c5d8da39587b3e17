#include "ui/common/settings/SettingsWindow.h"

#include "ui/common/root/GameRoot.h"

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
  if (look.keys) {
    layout()->listen(engine::MouseHandlers{.move = [this](engine::MouseEvent* event) {
      if (isVisible()) showTip(event->mark ? nullptr : pages_[size_t(currentTab_)]->tipAt(event->location()));
    }});
  }
  return isComplete();
}

void SettingsWindow::chooseTab(int index) {
  if (std::exchange(currentTab_, index) == index) return;
  for (size_t tab = 0; tab < pages_.size(); ++tab) {
    tabMarks_[tab]->setVisible(int(tab) == index);
    int(tab) == index ? pages_[tab]->open() : pages_[tab]->close();
  }
}

void SettingsWindow::onClosed() {
  pages_[size_t(currentTab_)]->finishInput();
  showTip(nullptr);
}

void SettingsWindow::showTip(const SettingsPage::Tip* tip) {
  GameRoot* root = GameRoot::running();
  if (std::exchange(shownTip_, tip) == tip || !root) return;
  tip ? root->showTipInfo(0, "", tip->text, tip->row->toWorld({0, -5}), {0, 1}) : root->closeTip();
}

}  // namespace GGAME
