/*
 * Carries goods by clicks: setClickGood picks up with an empty hand and puts down with a full one,
 * while the mouse handlers keep the goods at the pointer.
 */
#include "ui/desktop/goods/MoveGoodWidget.h"

#include "ui/common/root/GameRoot.h"

namespace GGAME {
namespace {

using engine::MouseEvent;

constexpr int leftButton = 0, rightButton = 1;

}  // namespace

bool MoveGoodWidget::init() {
  if (!GoodsHand::init()) return false;
  ignoreLateClicks();
  listen(engine::MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                               .move = [this](MouseEvent* event) { moveTo(event->location()); }});
  return true;
}

void MoveGoodWidget::setClickGood(DropCode place) { isEmpty() ? pickUp(place) : putDown(place, goodsRules::ofClick); }

void MoveGoodWidget::onMouseDown(MouseEvent* event) {
  moveTo(event->location());
  if (isEmpty()) return;
  // An empty hand has returned by now, so its presses go on to other listeners.
  event->stop();
  if (event->button == rightButton) return giveUp();
  GameRoot* root = GameRoot::running();
  // An empty DropCode stands for a place outside all views.
  if (event->button == leftButton && root && !root->inAnyView(event->location())) putDown({}, goodsRules::ofClick);
}

}  // namespace GGAME
