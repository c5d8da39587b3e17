// Not in the program: a simpler window of settings, of plain check boxes. It shows the controls, and changes no option.
#pragma once

#include "engine/ui/imageview.h"
#include "ui/classic/PlainWindow.h"

namespace GGAME {

class SettingMenuBase : public PlainWindow {
 public:
  bool init() override;
  virtual void selectTab(int index);  // marks it

 protected:
  virtual void onTabClick(Node* sender) = 0;

  std::vector<std::string> tabNames_;  // to be set before init()
  std::vector<Node*> tabPages_;

 private:
  void addTab(const std::string& name);
  void addPage(engine::RefPtr<Node> page);

  std::vector<engine::ImageView*> tabButtons_;
};

class SettingMenu : public SettingMenuBase {
 public:
  static engine::RefPtr<SettingMenu> create() { return engine::create<SettingMenu>(); }
  bool init() override;
  void selectTab(int index) override;

 private:
  void onTabClick(Node* sender) override { selectTab(sender->tag()); }
};

}  // namespace GGAME
