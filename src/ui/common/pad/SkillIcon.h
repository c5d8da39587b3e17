// The round pictures of skills.
#pragma once

#include "engine/scene/sprite.h"

namespace GGAME {

engine::SpriteFrame* skillFrame(int skillId);  // null for an unknown skill, and until its picture is delivered

/// An empty one; black is not drawn.
engine::Sprite* addIconSprite(engine::Node* parent, int z);
void showIcon(engine::Sprite* icon, engine::SpriteFrame* frame, float width);  // null leaves it as it is

}  // namespace GGAME
