// What the lists of friends and of guild members have in common.
#pragma once

#include "engine/ui/layout.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

/// A finger chooses it with the first touch and gets its menu with the second. The mouse is left to the subclass.
class NameCell : public engine::Layout {
 public:
  bool init() override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void setSelected(bool selected);

 protected:
  virtual void onMouseDown(engine::MouseEvent* event) = 0;
  virtual void showSelected(bool selected) = 0;
  virtual void openMenu(engine::Vec2 world) = 0;

 private:
  bool selected_ = false;
};

/// A box for a part of a name, with its upper left corner there.
CE::GMyInputBox* addNameSearch(engine::Node* ground, engine::Vec2 corner, int maxLength,
                               std::function<void(const std::string& part)> onChange);

/// Touch menus have the scale of the HUD, also inside a classic window.
float touchMenuScale();

}  // namespace GGAME
