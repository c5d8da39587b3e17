// What the player's own stall and that of another share: a name, and ten cells whose tips tell the price.
#pragma once

#include "ui/classic/goods/GoodsWindow.h"
#include "ui/classic/goods/GridPanel.h"
#include "widget/Kit.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

class StallBase : public GoodsWindow, public GridPanel {
 protected:
  bool initStall(engine::Str name, Role role);
  void addButton(const char* textKey, float x, kit::Act onClick);

  CE::GMyInputBox* nameInput_ = nullptr;
};

}  // namespace GGAME
