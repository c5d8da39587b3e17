/*
 * Gives each new panel its place in the scene, hidden.
 */
#include "ui/classic/root/PanelHost.h"

#include "engine/scene/director.h"
#include "ui/common/root/Depth.h"
#include "widget/button/UISprite.h"

namespace GGAME {

// A stall takes the current depth without using it up: from 5, a bag gets 5 and leaves 6, then a
// stall gets 6 and leaves 6 for the next panel.
static int takeDepth(Panel id) {
  const bool isStall = id == Panel::Stall || id == Panel::StallTariff || id == Panel::RemoteStall;
  return isStall ? uiLayerZOrder : uiLayerZOrder++;
}

void PanelHost::adopt(Panel id, const engine::RefPtr<Node>& panel) {
  panel->setVisible(false);
  if (id == Panel::Trade) {
    parent()->addChild(panel, Depth::Trade);
  } else {
    addChild(panel, takeDepth(id));
  }
  if (id == Panel::Npc) {
    panel->setAnchorPoint({0, 1});
    panel->setPosition(0, engine::Director::visibleSize().height);
  }
}

}  // namespace GGAME
