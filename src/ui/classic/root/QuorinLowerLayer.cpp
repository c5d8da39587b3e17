#include "ui/classic/root/QuorinLowerLayer.h"

#include "widget/GSpriteTool.h"
#include "widget/Screen.h"
#include "widget/button/TouchableSprite.h"

namespace GGAME {

float QuorinLowerLayer::scaleOf(Panel id) const {
  const float scale = Screen::classicScale;
  if (id == Panel::Guild) return float(scale / 1.4 * 1.2);
  const bool scalesItself = id == Panel::GM || id == Panel::Chat || id == Panel::SkillSet || id == Panel::Trade;
  return scalesItself ? 1 : scale;
}

bool QuorinLowerLayer::capturePoint(engine::Vec2 world) {
  return std::ranges::any_of(solid_, [world](Node* panel) {
    auto* sprite = dynamic_cast<GCORE::TouchableSprite*>(panel);
    return sprite ? sprite->capturePoint(world) : GASSIST::GSpriteTool::worldPosInNode(panel, world);
  });
}

}  // namespace GGAME
