#include "ui/classic/overlay/Overlay.h"

#include "widget/Kit.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

bool Overlay::initBackdrop(uint8_t opacity) {
  if (!Layer::init()) return false;
  addChild(ColorLayer::create({0, 0, 0, opacity}));
  listen(TouchHandlers{.began = [this](Touch*, Event* event) { return swallow(event); },
                       .ended = [this](Touch*, Event*) { tapped(); }});
  if (GGameMgr::isMobile()) return true;

  // What was held down when it came is let go beneath it, or the hero would run on.
  const auto up = [this](MouseEvent* event) { GGameMgr::getInstance()->mouseCaptured || swallow(event); };
  const auto stop = [this](MouseEvent* event) { swallow(event); };
  listen(MouseHandlers{.down = stop, .up = up, .move = stop});
  return true;
}

bool Overlay::swallow(Event* event) {
  if (isVisible()) event->stop();
  return isVisible();
}

}  // namespace GGAME
