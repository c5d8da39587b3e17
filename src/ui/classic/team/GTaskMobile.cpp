/*
 * Builds a hidden panel of fixed size one width left of its parent's origin: a foot 36 high, a gap
 * of 2 and a body of 202 make up its height of 240.
 */
#include "ui/classic/team/GTaskMobile.h"

#include "widget/Kit.h"

namespace GGAME {

bool GTaskMobile::init() {
  if (!Layout::init()) return false;
  constexpr float width = 222;
  setName("tasks");
  UITools::_updateNodeUIPointAnchorSize(this, -width, 42, 0, 0, width, 240);
  setVisible(false);
  addGlass(this, {0, 0, width, 36});
  addGlass(this, {0, 38, width, 202});
  return true;
}

void GTaskMobile::addGlass(Node* parent, engine::Rect box) {
  kit::stretched(parent, "ui/mobile/task/task_bg.png", {{box.x, box.y}}, {box.width, box.height}, {{6, 6, 8, 8}});
}

}  // namespace GGAME
