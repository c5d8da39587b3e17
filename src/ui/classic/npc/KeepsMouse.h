// The desktop's form of a panel below an NPC's talk: the map doesn't follow the mouse over it.
#pragma once

#include "engine/scene/event.h"
#include "world/GGameMgr.h"

namespace GGAME {

template <class Base>
class KeepsMouse : public Base {
 public:
  void onMouseMove(engine::MouseEvent* event) override {
    if (!this->checkVisible() || !this->captureMouseEvent(event)) return;
    event->stop();
    GGameMgr::getInstance()->setBlockMove(true);
  }
};

}  // namespace GGAME
