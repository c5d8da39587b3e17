// The same with second menus beside it.
#pragma once

#include <map>

#include "widget/menu/GListPopMenuMobile.h"

namespace GGAME {

class GMultiListPopMenuMobil : public GListPopMenuMobile {
 public:
  static engine::RefPtr<GMultiListPopMenuMobil> create() { return engine::create<GMultiListPopMenuMobil>(); }
  bool init() override;
  void addLevel2Menu(unsigned char index, const std::vector<std::string>& texts);
  void onLevel1Click(int index);
  void onLevel2Click(int index);

  std::function<void(int index1, int index2)> pickCallback;  // the second is -1 without a second menu

 private:
  std::map<unsigned char, std::vector<std::string>> level2Lists_;
  int level1Index_ = -1;
};

}  // namespace GGAME
