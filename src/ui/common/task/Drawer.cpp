/*
 * Moves a list between openX_ and its hidden place left of x 0, at once with put() or over
 * slideTime with slide(). slide() doesn't test sliding_ itself, so a caller has to ask isSliding()
 * first.
 */
#include "ui/common/task/Drawer.h"

#include "engine/scene/action.h"
#include "model/ModelManager.h"

namespace GGAME {

bool Drawer::init() {
  if (!Layout::init()) return false;
  setAnchorPoint({0, 0});
  GMODEL::models()->getTaskModel()->ctrlNotify = this;
  return true;
}

engine::Vec2 Drawer::placeOf(const Node* list, bool open) const {
  // A closed list that is 200 wide stands at x -200; its height on the screen stays.
  return {open ? openX_ : -list->getContentSize().width, list->position().y};
}

void Drawer::put(Node* list, bool open) const {
  list->setPosition(placeOf(list, open));
  list->setVisible(open);
}

void Drawer::slide(Node* list) {
  using namespace engine::Act;
  // Read before the list is made visible below, which it must be to be seen moving either way.
  const bool opens = !list->isVisible();
  sliding_ = true;
  list->setVisible(true);
  const Ptr move = moveTo(slideTime, placeOf(list, opens));
  list->runAction(sequence({opens ? easeSineIn(move) : easeSineOut(move), call([this, list, opens] {
                              sliding_ = false;
                              list->setVisible(opens);
                            })}));
}

}  // namespace GGAME
