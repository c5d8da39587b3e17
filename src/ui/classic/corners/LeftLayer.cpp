/*
 * Puts the TaskCtrl at the left edge, with its middle 112 above the layer's own.
 */
#include "ui/classic/corners/LeftLayer.h"

#include "ui/classic/team/TaskCtrl.h"
#include "widget/Kit.h"

namespace GGAME {

bool LeftLayer::init() {
  if (!Layer::init()) return false;
  kit::put(this, TaskCtrl::create(), {{0, 112 + getContentSize().height / 2}, {0, 0.5f}});
  return true;
}

}  // namespace GGAME
