/*
 * Carries goods or gold with the mouse from one click to the next. Windows report clicks on their
 * places to execute(), which picks up or puts down. Clicks outside the interface and the right
 * button are caught by the layer's own mouse handler.
 */
#include "ui/classic/goods/GLayer_Drag.h"

#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/tip/AttrMenuMgr.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {
namespace {

auto* sounds() { return GRES::GTzFloorVoiceMgr::getInstance(); }

}  // namespace

bool GLayer_Drag::init() {
  if (!LayerDragBase::init()) return false;
  ignoreLateClicks();
  listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                       .move = [this](MouseEvent* event) { onMouseMove(event); }});
  return true;
}

bool GLayer_Drag::equipCanTouch(int position) const {
  if (!isCarrying()) return true;
  const GGoods* goods = getMovedGoods();
  // Head and hat share one place in the panel, so goods for either fit both.
  if (position == body::head || position == LocHat) return body::fits(goods, body::head) || body::fits(goods, LocHat);
  return body::fits(goods, position);
}

void GLayer_Drag::execute(DropCode place, Vec2 point) {
  // Read once at the start, so that the sound and the action agree.
  const bool picksUp = !isCarrying();
  if (picksUp && place != gold && !getGoods(place)) return;
  GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
  moveTo(point);
  // A sound accompanies picking up and putting back at the source, not a drop elsewhere.
  if (picksUp || place == source())
    place == gold ? sounds()->playEffectGold() : sounds()->playEffectPickGoods(getGoods(place));
  picksUp ? pickUp(place) : putDown(place, goodsRules::ofClassicClick);
}

void GLayer_Drag::onMouseDown(MouseEvent* event) {
  constexpr int rightButton = 1;
  if (!isCarrying()) return;
  if (event->button == rightButton) {
    event->stop();
    giveUp();
  } else if (isOnInterface && !isOnInterface(event)) {
    putDown({}, goodsRules::ofClassicClick);
    // If the drop leaves something in hand, the click passes on to others.
    if (!isCarrying()) event->stop();
  }
}

void GLayer_Drag::onMouseMove(MouseEvent* event) {
  if (!isCarrying()) return;
  moveTo(event->location());
  event->stop();
}

}  // namespace GGAME
