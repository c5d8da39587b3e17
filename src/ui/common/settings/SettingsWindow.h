// The settings: a page behind each of four tabs.
#pragma once

#include <array>

#include "ui/common/WindowFrame.h"
#include "ui/common/settings/SettingsPage.h"

namespace GGAME {

class SettingsWindow : public WindowFrame {
 public:
  using Pages = std::array<engine::RefPtr<SettingsPage>, 4>;
  SettingsWindow(const Look& look, Pages pages) : WindowFrame(look), pages_(std::move(pages)) {}
  bool init() override;
  void chooseTab(int index);

 private:
  void onClosed() override;

  const Pages pages_;
  std::vector<Widget*> tabMarks_;
  // No tab yet: it differs from 0, so the chooseTab(0) in init() gets through and opens the first
  // page.
  int currentTab_ = -1;
};

// The order of the Page arguments is the order of the tabs. More than four don't compile; fewer
// leave null entries, at which init() answers false.
template <const Look& familyLook, class... Page>
struct SettingsWindowOf : SettingsWindow {
  SettingsWindowOf() : SettingsWindow(familyLook, {Page::create()...}) {}
  static engine::RefPtr<SettingsWindowOf> create() { return engine::create<SettingsWindowOf>(); }
};

}  // namespace GGAME
