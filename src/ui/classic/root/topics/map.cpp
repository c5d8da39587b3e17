/*
 * Puts the small map in the top right corner of its root and the entire map below the top edge of
 * the screen, and finds the small map again through the model.
 */
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "ui/classic/map/EntireMap.h"
#include "ui/classic/map/MiniMap.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "ui/classic/root/QuorinLayer.h"
#include "ui/common/root/Depth.h"
#include "widget/Kit.h"

namespace GGAME {

// Null if the model's notify is empty or is something other than a MiniMap.
MiniMap* ClassicRoot::getMiniMap() { return dynamic_cast<MiniMap*>(GMODEL::models()->getMinimapModel()->notify.get()); }

void GLayer_GameUI::addMiniMap() {
  const auto [width, height] = getContentSize();
  miniMap = kit::put(this, MiniMap::create(), {{width, height}, {1, 1}, Depth::Readout});
}

void LayerAdaptation::addEntireMap() {
  const auto [width, height] = engine::Director::visibleSize();
  const float scale = Screen::touchScale;
  // Cut to whole points: a screen of 1001 x 600 at scale 1.5 gives {500, 480}, from which the map
  // hangs by the middle of its top edge.
  const engine::Vec2 top{std::trunc(width / 2), std::trunc(height - 80 * scale)};
  entireMap = kit::put(quorin, EntireMap::create(), {top, {0.5f, 1}, Depth::Map});
  entireMap->setScale(scale);
}

}  // namespace GGAME
