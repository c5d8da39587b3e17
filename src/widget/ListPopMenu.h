// A menu of buttons below each other.
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/layout.h"

namespace GGAME {

class PopMenuDelegate {
 public:
  // Lets a delegate be deleted through a pointer to this interface.
  virtual ~PopMenuDelegate() = default;
  virtual void onPopMenuItemClick(int index) = 0;
};

class ListPopMenu : public engine::Sprite {
 public:
  bool init() override;
  void addItems(const std::vector<std::string>& texts);
  // The vector is a copy, so changing it leaves the menu's list alone; the pointers in it still
  // lead to the menu's own buttons.
  std::vector<engine::Button*> getItems() const { return itemButtons_; }

  virtual void onItemClick(engine::Widget* sender);
  virtual void onMouseDown(engine::MouseEvent* event);
  virtual void onMouseMove(engine::MouseEvent* event);
  virtual void onMouseUp(engine::MouseEvent* event);
  virtual void show() { setVisible(true); }
  bool onTouchBegan(engine::Touch* touch, engine::Event* event);

  // Starts as null, so set it before clicks are to reach a receiver.
  PopMenuDelegate* menuDelegate = nullptr;

 protected:
  std::vector<engine::Button*> itemButtons_;

 private:
  float addItem(engine::Str text, int index, float textWidth);
  engine::Layout* listLayout_ = nullptr;
};

}  // namespace GGAME
