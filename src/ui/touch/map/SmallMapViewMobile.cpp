/*
 * Shows the minimap's sprites in a corner widget and hands a tap to the full map's model. When the
 * mode changes, the new size passes from here to the parent frame and then to onSizeChange.
 */
#include "ui/touch/map/SmallMapViewMobile.h"

#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "model/map/EnterMapModel.h"
#include "widget/Kit.h"

namespace GGAME {

bool SmallMapViewMobile::init() {
  if (!Widget::init()) return false;
  setName("smallMap");
  setAnchorPoint({0, 0});
  GMODEL::models()->getMinimapModel()->notify = this;
  kit::onClick(this, [] { GMODEL::models()->getEnterMapModel()->show(); });
  return true;
}

void SmallMapViewMobile::addMapSprite(engine::Sprite* holder, int z) { addChild(holder, z); }

void SmallMapViewMobile::changeMapMode(engine::Sprite* holder, Mode mode) {
  engine::Size size = holder->getContentSize();
  // Other modes than these two keep the present width and take only the height.
  if (mode != Small && mode != Big) size.width = getContentSize().width;
  setContentSize(size);
  parent()->setContentSize(size);
  engine::LayoutFile::refit(parent());  // the frame
  if (onSizeChange) onSizeChange();
}

}  // namespace GGAME
