#include "ui/classic/goods/GoodsWindow.h"

#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

bool GoodsWindow::initWindow(Str name, Str picture, Vec2 anchor, Vec2 position) {
  if (!UISprite::init(picture)) return false;
  setName(name);
  setAnchorPoint(anchor);
  setPosition(position);
  dragEnabled_ = true;
  return true;
}

void GoodsWindow::setCloseSpot(int x, int y) {
  closeArea_.setPosition(x, y);
  closeArea_.setEnabled(true);
}

void GoodsWindow::onMouseDown(MouseEvent* event) {
  if (!captureMouseEvent(event)) return;
  event->stop();
  superMouseDown(event);
}

void GoodsWindow::onMouseMove(MouseEvent* event) {
  if (!checkVisible() || !(superMouseMove(event) || captureMouseEvent(event))) return;
  event->stop();
  GGameMgr::getInstance()->setBlockMove(true);
  onHover(getTouchPointInSprite(event));
}

void GoodsWindow::onMouseUp(MouseEvent* event) {
  if (!checkVisible() || GGameMgr::getInstance()->mouseCaptured) return;
  if (superMouseUp(event) || captureMouseEvent(event)) event->stop();
}

bool GoodsWindow::onTouchBegan(Touch* touch, Event* event) {
  if (isCloseTouched(touch, event)) return true;
  if (!UISprite::onTouchBegan(touch, event)) return false;
  superTouchBegan(touch, event);
  return true;
}

}  // namespace GGAME
