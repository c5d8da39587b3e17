/*
 * Passes the time to the property panel if there is one, without making it, and keeps a single
 * remote stall under its tag.
 */
#include "ui/classic/root/LowerLayer.h"

#include "widget/button/UISprite.h"

namespace GGAME {

void LowerLayer::update(float dt) {
  if (Node* property = existing(Panel::Property)) property->update(dt);
}

void LowerLayer::appendRemoteStall(Node* stall) {
  constexpr int tag = 8000;
  removeChildByTag(tag);
  if (stall) addChild(stall, uiLayerZOrder, tag);
}

}  // namespace GGAME
