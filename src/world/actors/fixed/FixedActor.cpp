/*
 * Places fixed actors by their cell and adds their nodes to the object layer, doing nothing
 * without a layer or node.
 */
#include "world/actors/fixed/FixedActor.h"

#include "scene/GLayer_GameObj.h"
#include "world/GGameMgr.h"
#include "world/map/GMapTool.h"

namespace GCORE {

engine::Vec2 FixedActor::point() const { return GASSIST::GMapTool::cellPos2worldPos(position_); }

void FixedActor::show(engine::Node* node, int z) {
  auto* layer = GGAME::GGameMgr::getInstance()->getObjLayer();
  if (layer && node) layer->addChild(node, z);
}

}  // namespace GCORE
