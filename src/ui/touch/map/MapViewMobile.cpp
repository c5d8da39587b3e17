/*
 * Lets a finger set a walking goal on the full map: touching and moving only show the location
 * under it, and lifting starts the walk. It starts hidden and is shown or closed by the model
 * through the notify interface.
 */
#include "ui/touch/map/MapViewMobile.h"

#include "model/ModelManager.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {
GMODEL::EnterMapModel* model() { return GMODEL::models()->getEnterMapModel(); }
}  // namespace

bool MapViewMobile::init() {
  if (!loadFullScreen("game/gameMenu/MapView.csb")) return false;
  setName("fullMap");
  model()->notify = this;
  kit::onClick(this, [this] { closeView(); });
  onClick("panel/frame/close", [this] { closeView(); });
  UITools::addEscKeyListener(this, [this](Node*) { return closeView(), true; });

  panel_ = need("panel");
  const auto choose = [](Widget* panel) { model()->showLocation(panel->toLocal(panel->touchPosition())); };
  UITools::addNodeTouchListener(panel_, choose, choose, [](Widget*) { model()->startTrack(); });
  look.fit(panel_);
  setVisible(false);
  return isComplete();
}

}  // namespace GGAME
