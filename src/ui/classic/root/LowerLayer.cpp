#include "ui/classic/root/LowerLayer.h"

#include "ui/classic/npc/NPCDialog.h"
#include "widget/GSpriteTool.h"
#include "widget/button/UISprite.h"

namespace GGAME {

void LowerLayer::update(float dt) {
  if (Node* property = existing(Panel::Property)) property->update(dt);
}

bool LowerLayer::captureMouseEvent(engine::MouseEvent* event) {
  if (auto* npc = static_cast<NPCDialog*>(existing(Panel::Npc)); npc && npc->childCaptureMouseEvent(event)) return true;
  return std::ranges::any_of(solid_, [event](Node* panel) {
    auto* sprite = dynamic_cast<GCORE::TouchableSprite*>(panel);
    return sprite ? sprite->captureMouseEvent(event) : GASSIST::GSpriteTool::worldPosInNode(panel, event->location());
  });
}

void LowerLayer::appendRemoteStall(Node* stall) {
  constexpr int tag = 8000;
  removeChildByTag(tag);
  if (stall) addChild(stall, uiLayerZOrder, tag);
}

}  // namespace GGAME
