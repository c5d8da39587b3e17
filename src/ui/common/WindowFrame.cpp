/*
 * Gives windows their common life: build() prepares one hidden, showView() opens it or brings it
 * forward, and closeView() puts it away. The hooks onShown() and onClosed() run only when the
 * window really changes between open and closed.
 */
#include "ui/common/WindowFrame.h"

#include "engine/scene/director.h"
#include "ui/common/goods/DragInterface.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"
#include "widget/UIRoot.h"

namespace GGAME {

bool WindowFrame::build(const Setup& setup) {
  if (!loadLayout(setup.layout)) return false;
  setAnchorPoint(setup.anchor);
  setTouchEnabled(true);
  UITools::addMouseStopPropagation(this);
  UITools::addCreateClickLayout(
      this, [this](Widget*) { UIRoot::getInstance()->updateLobalZOrder(this); }, 5);
  if (setup.draggable.value_or(look.draggable)) {
    if (auto* ground = layout()->child<Widget>("panel")) ground->setTouchEnabled(false);  // it would keep the pointer
    UITools::addTouchMoveLayout(this);
  }
  kit::onClick(dynamic_cast<Widget*>(layout()->findByName("close")), [this] { closeView(); });
  AnswerKeys keys{.tab = [this] { return openNextBox(*this); }};
  // The comma closes the window and then answers true.
  if (setup.escape) keys.escape = [this] { return closeView(), true; };
  answerKeys(this, std::move(keys));
  setVisible(false);
  // Scaling comes before placing, so that placeAt() works with the final size. On a screen of 1000
  // by 600, the middle with an offset of {20, 0} at scale 1.5 gives {530, 300}.
  look.fit(this);
  const engine::Size screen = engine::Director::visibleSize();
  placeAt(engine::Vec2{screen.width * setup.at.x, screen.height * setup.at.y} + setup.offset * look.scale());
  return true;
}

void WindowFrame::placeAt(engine::Vec2 position) {
  setPosition(position);
  kit::keepOnScreen(this, {1, 1});  // with the close button, if there is no room for all of it
}

void WindowFrame::openView() { isVisible() ? closeView() : showView(); }

void WindowFrame::showView() {
  // Remembered before setVisible(), as an open window is only brought to the front.
  const bool wasOpen = isVisible();
  if (!wasOpen) UIRoot::getInstance()->closeTip();  // of what it may hide
  setVisible(true);
  UIRoot::getInstance()->updateLobalZOrder(this);
  if (!wasOpen) onShown();
}

void WindowFrame::closeView() {
  // Makes a second call harmless, so onClosed() runs once for each opening, after the window is
  // hidden and the tips are gone.
  if (!isVisible()) return;
  if (dynamic_cast<DragInterface*>(this)) UIRoot::getInstance()->emptyHand();  // perhaps of what came from here
  setVisible(false);
  UIRoot::getInstance()->closeViewUpdateLobalZOrder();
  UIRoot::getInstance()->closeTipDialog();
  UIRoot::getInstance()->closeTip();
  onClosed();
}

}  // namespace GGAME
