/*
 * Shows elapsed time as a bar inside a border, by cropping the filling's frame to a growing width.
 * update() replaces the inherited one without calling it, so no sheet is played and the time limit
 * has no effect.
 */
#include "world/effects/GBufferProgress.h"

#include "engine/scene/sprite.h"
#include "res/GResMgr.h"

namespace CE {

GBufferProgress::GBufferProgress(uint32_t bufferId, GCORE::GRole* role, engine::Node* parent, engine::Vec2 position,
                                 int timeLimit, int z)
    : GBufferAnimation(bufferId, role, parent, "", "", 10, position, timeLimit, z) {
  auto* resources = GRES::GResMgr::getInstance();
  auto *border = resources->getSpriteFrameEditor("flagpmax.png"),
       *filling = resources->getSpriteFrameEditor("flagp.png");
  if (!border || !filling) return;
  sprite_->setSpriteFrame(border);
  const auto bar = engine::Sprite::createWithFrame(filling);
  bar->setAnchorPoint({0, 0});
  bar->setPosition(9, 8);
  sprite_->addChild(bar, 1, 1000);
  bar_ = bar;
  full_ = filling->rect();
  fill(0);
}

bool GBufferProgress::update(float /*dt*/) {
  constexpr int64_t minute = 60'000;
  // A filling 120 pixels wide shows 60 after 30 seconds and stays at 120 once the minute is over.
  // Rounding down to whole pixels lets fill() skip most calls without making a new frame.
  if (bar_) fill(std::floor(full_.width * float(std::clamp<int64_t>(elapsed(), 0, minute)) / minute));
  return false;
}

void GBufferProgress::fill(float width) {
  const engine::SpriteFrame& shown = *bar_->spriteFrame();
  if (width == shown.rect().width) return;
  bar_->setSpriteFrame(
      engine::SpriteFrame::create(shown.texture(), {full_.x, full_.y, width, full_.height}, shown.isRotated()));
}

}  // namespace CE
