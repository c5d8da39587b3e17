/*
 * Covers the visible screen with an endlessly turning picture and holds back input. Mouse buttons
 * and moves, keys and touches all go through swallow, which stops an event only while the node is
 * visible, so a hidden spinner can stay in the scene without blocking it.
 */
#include "widget/picture/GCircularLoading.h"

#include "engine/scene/action.h"
#include "engine/scene/director.h"
#include "widget/GSpriteTool.h"

namespace GGAME {

bool GCircularLoading::init() {
  if (!Layout::init()) return false;
  const auto size = engine::Director::visibleSize();
  setContentSize(size);
  // Without the picture the layer still blocks input.
  if (auto spinner = engine::Sprite::create("publicUI/circular_loading.png")) {
    spinner->setPosition(size.width * 0.5f, size.height * 0.65f);
    spinner->runAction(engine::Act::repeatForever(engine::Act::rotateBy(1.2f, 360)));
    addChild(spinner);
  }

  const auto anyEvent = [this](engine::Event* event) { swallow(event); };
  const auto anyKey = [this](int, engine::Event* event) { swallow(event); };
  listen(engine::MouseHandlers{.down = anyEvent, .up = anyEvent, .move = anyEvent, .scroll = {}});
  listen(engine::KeyHandlers{.pressed = anyKey, .released = anyKey});
  listen(engine::TouchHandlers{.began =
                                   [this](engine::Touch*, engine::Event* event) {
                                     swallow(event);
                                     // A touch is claimed only if it was stopped; under a hidden
                                     // spinner it goes on to others.
                                     return event->isStopped();
                                   },
                               .swallow = true});
  return true;
}

void GCircularLoading::swallow(engine::Event* event) {
  if (GASSIST::GSpriteTool::isVisible(this, 10)) event->stop();
}

}  // namespace GGAME
