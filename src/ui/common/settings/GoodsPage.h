// The settings of single goods: which are picked up, and which show their names on the ground.
#pragma once

#include "ui/common/settings/SettingsPage.h"

namespace GGAME {

class GScrollViewCycleList;

class GoodsPage : public SettingsPage {
 public:
  using SettingsPage::SettingsPage;
  bool init() override;

 private:
  void addSwitch(const std::string& path, int flag);
  void addSearchBox();
  void onListenerSelect(int index);
  void search(const std::string& typed);
  void updateData();
  void showRow(Widget* row, int index) const;

  GScrollViewCycleList* goodsList_ = nullptr;
  std::vector<const Goodstruct*> shownGoods_;
  std::vector<int> typeIds_;
  std::string searchText_;
};

}  // namespace GGAME
