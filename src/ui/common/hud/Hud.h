// What a root asks of its HUD.
#pragma once

#include "ui/common/LaidOut.h"
#include "ui/common/goods/DragInterface.h"
#include "widget/UIRoot.h"

namespace GGAME {

class Hud : public LaidOut, public DragInterface {
 public:
  using LaidOut::LaidOut;

  virtual void onShortcut(Shortcut shortcut) = 0;
  virtual bool worldPosInView(engine::Vec2 point) = 0;  // on any of its parts
};

}  // namespace GGAME
