// A menu of buttons below each other.
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/layout.h"

namespace GGAME {

class PopMenuDelegate {
 public:
  virtual ~PopMenuDelegate() = default;
  virtual void onPopMenuItemClick(int index) = 0;
};

class ListPopMenu : public engine::Sprite {
 public:
  static engine::RefPtr<ListPopMenu> create() { return engine::create<ListPopMenu>(); }
  bool init() override;
  void addItems(const std::vector<std::string>& texts);
  std::vector<engine::Button*> getItems() const { return itemButtons_; }

  virtual void onItemClick(engine::Widget* sender);
  virtual void onMouseDown(engine::MouseEvent* event);
  virtual void onMouseMove(engine::MouseEvent* event);
  virtual void onMouseUp(engine::MouseEvent* event);
  virtual void show() { setVisible(true); }
  bool onTouchBegan(engine::Touch* touch, engine::Event* event);

  PopMenuDelegate* menuDelegate = nullptr;

 protected:
  /// A menu in sight keeps the input from what lies below it. True: it was beside the menu.
  bool stopInput(engine::Vec2 world, engine::Event* event);
  std::vector<engine::Button*> itemButtons_;

 private:
  void addItem(engine::Str text, float leastWidth);
  engine::Layout* listLayout_ = nullptr;
};

}  // namespace GGAME
