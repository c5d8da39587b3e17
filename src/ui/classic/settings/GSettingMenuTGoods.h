// The settings of single goods: which are picked up, and which show their names on the ground.
#pragma once

#include "ui/classic/settings/ChoicePage.h"

namespace GGAME {

class GScrollViewCycleList;

class GSettingMenuTGoods : public ChoicePage {
 public:
  static engine::RefPtr<GSettingMenuTGoods> create() { return engine::create<GSettingMenuTGoods>(); }
  bool init() override;
  void onListenerSelect(int index) override;

 private:
  void createList();
  void updateData();
  void showRow(Widget* row, int index) const;
  void listenerChooseCheck(Widget* item) override;
  void listenerInputSure(CE::GMyInputBox* box) override;

  GScrollViewCycleList* goodsList_ = nullptr;
  std::vector<const Goodstruct*> shownGoods_;
  std::vector<int> typeIds_;
  std::string searchText_;
};

}  // namespace GGAME
