#include "ui/classic/goods/GoodsWindow.h"

#include "engine/scene/director.h"
#include "widget/UIRoot.h"

using namespace engine;

namespace GGAME {

float GoodsWindow::largestScale() {
  constexpr float roomForTwo = 761;  // their rims may lie on each other
  return Director::visibleSize().width / roomForTwo;
}

bool GoodsWindow::initWindow(Str name, Str picture, Vec2 anchor, Vec2 position) {
  if (!PlainWindow::init(picture)) return false;
  setName(name);
  setScale(std::min(scale(), largestScale()));
  setAnchorPoint(anchor);
  setPosition(position);
  return true;
}

void GoodsWindow::setCloseSpot(int x, int y) {
  closeArea_.setPosition(x, y);
  closeArea_.setEnabled(true);
}

void GoodsWindow::close() {
  if (isVisible()) UIRoot::getInstance()->emptyHand();  // perhaps of what came from here
  PlainWindow::close();
}

void GoodsWindow::onMouseMove(MouseEvent* event) {
  PlainWindow::onMouseMove(event);
  if (captureMouseEvent(event)) onHover(getTouchPointInSprite(event));
}

// For a finger the close spot reaches beyond the picture.
bool GoodsWindow::onTouchBegan(Touch* touch, Event* event) {
  return isCloseTouched(touch, event) || PlainWindow::onTouchBegan(touch, event);
}

}  // namespace GGAME
