// A menu of touchable rows that stays open after a pick.
#pragma once

#include "engine/ui/layout.h"

namespace GGAME {

class GListPopMenuMobile : public engine::Layout {
 public:
  static engine::RefPtr<GListPopMenuMobile> create() { return engine::create<GListPopMenuMobile>(); }
  bool init() override;
  void addItems(const std::vector<std::string>& texts);
  void onItemClick(engine::Widget* sender);
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;  // beside it: it goes away

  std::function<void(int index)> itemCallback;
};

}  // namespace GGAME
