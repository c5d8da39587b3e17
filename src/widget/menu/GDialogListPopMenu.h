// A menu over the whole screen that a touch anywhere closes.
#pragma once

#include "engine/ui/layout.h"
#include "widget/GCommonUI.h"

namespace GGAME {

/// The owner makes it as large as the screen, so that it hears of every touch.
class GDialogListPopMenu : public engine::Layout, public GCommonUI {
 public:
  static engine::RefPtr<GDialogListPopMenu> create() { return engine::create<GDialogListPopMenu>(); }
  bool init() override;
  void initLayoutBg();

  void openAt(engine::Vec2 own);
  void setMenuPoint(float x, float y);
  void setMenuAnchorPoint(float x, float y);
  float getMenuHeight() const;
  void addItem(const std::vector<std::string>& texts);  // the ids are 0, 1, ...
  void addItem(const std::vector<std::string>& texts, const std::vector<int>& ids);

  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;

  std::function<void(int id)> itemCallback;

 private:
  engine::Layout* menuBg_ = nullptr;
};

}  // namespace GGAME
