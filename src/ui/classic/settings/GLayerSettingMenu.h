// The settings: a page behind each of four tabs, and a tip for the option under the mouse.
#pragma once

#include "ui/classic/PlainWindow.h"

namespace GGAME {

class GSettingMenuTBase;
class PopTip;

class GLayerSettingMenu : public PlainWindow {
 public:
  static engine::RefPtr<GLayerSettingMenu> create() { return engine::create<GLayerSettingMenu>(); }
  bool init() override;
  void onListenerChoose(int index);

  void setVisible(bool visible) override;
  void onMouseMove(engine::MouseEvent* event) override;

 private:
  struct Tab {
    Node* highlight;
    GSettingMenuTBase* page;
  };
  void addTab(const char* key, engine::RefPtr<GSettingMenuTBase> page);
  GSettingMenuTBase* currentPage() const { return tabs_[size_t(currentTab_)].page; }
  void onMouseScroll(engine::MouseEvent* event);
  void showTip(const std::string& text, engine::Vec2 at);
  void hideTip();

  std::vector<Tab> tabs_;
  int currentTab_ = -1;
  PopTip* popTip_ = nullptr;
};

}  // namespace GGAME
