// A menu whose items may open a second one.
#pragma once

#include <map>

#include "widget/menu/ListPopMenu.h"

namespace GGAME {

class MulitPopMenuDelegate {
 public:
  virtual ~MulitPopMenuDelegate() = default;
  virtual void onMulitPopMenuItemClick(int index1, int index2) = 0;
};

class MultiListPopMenu : public ListPopMenu, public PopMenuDelegate {
 public:
  static engine::RefPtr<MultiListPopMenu> create() { return engine::create<MultiListPopMenu>(); }
  void addLevel2Menu(unsigned char index, const std::vector<std::string>& texts);
  using ListPopMenu::show;
  void show(engine::Node* parent, engine::Vec2 world);  // its lower right corner is there
  void dismiss() { removeFromParent(); }
  void dismissLevel2Menu();
  void showLevel2Menu(int index);
  int indexOfItems(engine::MouseEvent* event) const;

  void onItemClick(engine::Widget* sender) override;
  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseUp(engine::MouseEvent* event) override;
  void onPopMenuItemClick(int index) override;

  MulitPopMenuDelegate* multiDelegate = nullptr;

 private:
  std::map<unsigned char, std::vector<std::string>> level2Lists_;
  int touchLevel2Index_ = -1;  // on touch screens this item opens its second menu
  int currentIndex_ = -1;
  engine::RefPtr<ListPopMenu> level2Menu_;
};

}  // namespace GGAME
