/*
 * Finds the picture of a skill and fits it into round icons. A caller makes the sprite once with
 * addIconSprite() and fills it through showIcon() whenever a frame is at hand.
 */
#include "ui/common/pad/SkillIcon.h"

#include "data/GSkillConfigMgr.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"

using namespace engine;

namespace GGAME {

SpriteFrame* skillFrame(int skillId) {
  const auto* skill = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(uint16_t(skillId));
  if (!skill) return nullptr;
  auto* resources = GRES::GResMgr::getInstance();
  // The second set of pictures is preferred, and the first stands in while it has none.
  SpriteFrame* frame = resources->getSkillNormalStaticFrame2(skill->icon);
  return frame ? frame : resources->getSkillNormalStaticFrame(skill->icon);
}

Sprite* addIconSprite(Node* parent, int z) {
  const auto icon = Sprite::create();
  icon->setName("icon");
  icon->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  // The parent needs its final size by now, as the centre is worked out only once.
  icon->setPosition(parent->getContentSize().width / 2, parent->getContentSize().height / 2);
  parent->addChild(icon, z);
  return icon;
}

void showIcon(Sprite* icon, SpriteFrame* frame, float width) {
  if (!frame) return;
  icon->setSpriteFrame(frame);
  icon->setAnchorPoint({0.5f, 0.5f});
  // The size is that of the new frame, so this must follow setSpriteFrame(): a frame 64 wide shown
  // at 48 gets 0.75.
  icon->setScale(width / std::max(icon->getContentSize().width, 1.f));
  icon->setVisible(true);
}

}  // namespace GGAME
