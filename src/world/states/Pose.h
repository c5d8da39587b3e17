// A figure at one moment: a frame for each of its layers.
#pragma once

#include <array>
#include <cmath>

#include "engine/gfx/spriteframe.h"

namespace GCORE {

enum FigureLayer : int { BodyLayer, HairLayer, WeaponLayer, WeaponEffectLayer, ArmorEffectLayer, FollowEffectLayer };
inline constexpr int figureLayerCount = 6;

using Pose = std::array<engine::SpriteFrame*, figureLayerCount>;  // null where a layer has none

/// Where its anchor lies in the frame, in whole pixels.
inline engine::Vec2 anchorPixel(const engine::SpriteFrame& frame) {
  const engine::Size size = frame.untrimmedSize();
  return {std::round(frame.anchor().x * size.width), std::round(frame.anchor().y * size.height)};
}

}  // namespace GCORE
