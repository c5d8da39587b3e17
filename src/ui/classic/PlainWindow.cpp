/*
 * On the desktop a press is handled in two steps: a touch listener notes whether it reached the
 * bare ground of the window, and onMouseDown then uses that note to decide if the base class gets
 * the press. On mobile that listener is left out, and the touch handlers pass the finger's events
 * to the base class.
 */
#include "ui/classic/PlainWindow.h"

#include "ui/classic/tip/AttrMenuMgr.h"
#include "widget/AnswerKeys.h"
#include "widget/GCommonUI.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

bool PlainWindow::init(Str picture) {
  if (!UISprite::init(picture)) return false;
  dragEnabled_ = true;
  answerKeys(this, {.tab = [this] { return openNextBox(*this); }});
  if (GGameMgr::isMobile()) return true;
  // Each press of the mouse comes as a touch first. The widgets of the windows behind are not to get it.
  const auto ended = [this](Touch*, Event*) { isGroundPressed_ = false; };
  // The touch is claimed and swallowed only if it lies on the window; otherwise the note becomes
  // false and the touch goes on to others.
  listen(
      TouchHandlers{.began = [this](Touch* touch, Event*) { return isGroundPressed_ = capturePoint(touch->location); },
                    .ended = ended,
                    .cancelled = ended,
                    .swallow = true});
  return true;
}

void PlainWindow::addCloseButton(Vec2 middle) {
  addCloseButtonTo(this, middle, kit::Click{[this] { close(); }});
}

void addCloseButtonTo(Node* window, Vec2 middle, std::function<void(Widget*)> onClick) {
  Widget* button =
      GCommonUI::createSingleButton(window, GGameMgr::isMobile() ? Size{40, 44} : Size{20, 24}, std::move(onClick),
                                    "ui/game_main/func_close_normal.png", "ui/game_main/func_close_pressed.png");
  button->setName("close");
  button->setPosition(middle);
}

void PlainWindow::onMouseDown(MouseEvent* event) {
  // This is also set to false by a press elsewhere, so no old press lingers.
  pressed_ = captureMouseEvent(event);
  if (!pressed_) return;
  event->stop();
  raiseUp();
  // When a widget of the window took the touch, the window still comes to the front, but the base
  // class doesn't see the press.
  if (isGroundPressed_) superMouseDown(event);
}

void PlainWindow::onMouseMove(MouseEvent* event) {
  // The base class comes first, so a move that it uses is stopped even if the pointer has left the
  // window.
  if (superMouseMove(event)) return event->stop();
  if (!captureMouseEvent(event)) return;
  event->stop();
  GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
  GGameMgr::getInstance()->setBlockMove(true);
}

void PlainWindow::onMouseUp(MouseEvent* event) {
  if (GGameMgr::getInstance()->mouseCaptured) return;
  // The base class is asked before the position is tested, so it also learns of a release outside
  // the window.
  if (superMouseUp(event) || captureMouseEvent(event)) event->stop();
}

bool PlainWindow::onTouchBegan(Touch* touch, Event* event) {
  if (!capturePoint(touch->location)) return false;
  event->stop();
  // Its result doesn't matter: a touch on the window is claimed either way, which keeps it from
  // the map.
  superTouchBegan(touch, event);
  return true;
}

void PlainWindow::onTouchMoved(Touch* touch, Event* event) {
  if (superTouchMoved(touch, event)) event->stop();
}

void PlainWindow::onTouchEnded(Touch* touch, Event* event) { superTouchEnded(touch, event); }

}  // namespace GGAME
