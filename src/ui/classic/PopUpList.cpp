/*
 * One test serves both touch and mouse: a press while the list is visible, but not under the
 * pointer, hides it. The list is only made invisible, so it can be shown again with its listeners
 * in place.
 */
#include "ui/classic/PopUpList.h"

#include "widget/UITools.h"
#include "widget/scroll/GScrollViewExtend.h"

using namespace engine;

namespace GGAME {

void behaveAsPopUp(Widget* list, GScrollViewExtend* view) {
  const auto pressed = [list](Vec2 world) {
    if (list->isVisible() && !list->isMouseMove(world)) list->setVisible(false);
  };
  list->setTouchEnabled(true);
  list->listen(TouchHandlers{.began = [pressed](Touch* touch, Event*) {
    pressed(touch->location);
    // The touch isn't claimed, so the press that hides the list can still work on whatever it hit.
    return false;
  }});
  list->listen(MouseHandlers{.down = [pressed](MouseEvent* event) { pressed(event->location()); },
                             .scroll =
                                 [list, view](MouseEvent* event) {
                                   if (!list->isMouseMove(event->location())) return;
                                   // A scrollY of 2 moves the view by 20 points.
                                   view->scrollMouse(event->scrollY * pointsPerWheelNotch);
                                   event->stop();
                                 }});
  UITools::addMouseStopPropagation(list);
}

}  // namespace GGAME
