/*
 * Shows a skill's effect on a cell as an endlessly repeated animation. Entering the map creates an
 * empty sprite and asks for the effect's pictures; update then waits until they are loaded and
 * starts the animation once. The skill number selects the blending, the depth, the sound and the
 * choice of frames.
 */
#include "world/actors/fixed/GMapTrap.h"

#include "base/GRand.h"
#include "data/GSkillConfigMgr.h"
#include "engine/scene/action.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "world/Depth.h"
#include "world/map/GBattleNodeMgr.h"

namespace GCORE {
namespace {

// Skills whose traps differ from the others
constexpr unsigned short barrier = 104;
// All of 141 to 152 are drawn with normal blending, but the sound stops at 145: skill 147 looks
// like rubble and is silent.
constexpr unsigned short firstRubble = 141, lastHeardRubble = 145, lastRubble = 152;
constexpr unsigned short stillPicture = 170;  // one of eight
constexpr unsigned short veil = 205;
constexpr unsigned short overEverything = 255;

constexpr float secondsPerFrame = 0.1f;

engine::Blend blendOf(unsigned short skill) {
  if (skill == stillPicture || skill == veil) return engine::blendPremultiplied;
  if (skill == overEverything || (skill >= firstRubble && skill <= lastRubble)) return engine::blendNormal;
  return engine::blendScreen;
}

}  // namespace

bool GMapTrap::blocks() const { return skill_ == barrier; }

void GMapTrap::onEnterMap(GMap* map) {
  setMap(map);
  sprite_ = engine::Sprite::create();
  sprite_->setBlend(blendOf(skill_));
  if (skill_ != overEverything) sprite_->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  show(sprite_, skill_ == overEverything ? depth::effect : depth::inRow(position_.y, 6));
  updateHostMove();

  const std::string& effect = GSET::GSkillConfigMgr::getInstance()->getSkillEffectName(skill_, effectLevel_);
  if (!effect.empty()) effect_ = GRES::GResMgr::getInstance()->getSkillResource(effect);
  // Starts the animation at once if the pictures are already loaded; otherwise the later updates
  // keep trying.
  update(0);
  GBattleNodeMgr::getInstance()->onEnterMapTrap(this, position_.x, position_.y);
}

void GMapTrap::onLeaveMap() {
  remove(sprite_);
  effect_ = nullptr;
  // The next entry makes a new sprite, which would stay empty if this still said that the
  // animation was running.
  playing_ = false;
  setMap(nullptr);
  GBattleNodeMgr::getInstance()->onLeaveMapTrap(this, position_.x, position_.y);
}

void GMapTrap::update(float) {
  if (playing_ || !effect_.isLoaded()) return;
  // Set before the frames are looked at, so an effect without frames isn't searched again in each
  // update and the sound is heard once.
  playing_ = true;
  if (skill_ >= firstRubble && skill_ <= lastHeardRubble)
    GRES::GTzFloorVoiceMgr::getInstance()->playEffectMining(false);
  auto frames = chooseFrames();
  if (frames.empty()) return;
  sprite_->runAction(engine::Act::repeatForever(engine::Act::animate(secondsPerFrame, std::move(frames))));
}

std::vector<engine::RefPtr<engine::SpriteFrame>> GMapTrap::chooseFrames() const {
  std::vector<engine::RefPtr<engine::SpriteFrame>> frames;
  const auto take = [&](int number) {
    auto* frame = effect_->getSprite((number < 10 ? "trap_0" : "trap_") + std::to_string(number) + ".png");
    if (frame) frames.emplace_back(frame);
    return frame;
  };
  // The still picture takes one random frame. For the others the count so far is the next number,
  // so trap_00 to trap_05 give six frames, or 0.6 seconds a round, and the first missing number
  // ends the search.
  if (skill_ == stillPicture)
    take(GBASE::GRand::range(0, 7));
  else
    while (take(int(frames.size()))) continue;
  return frames;
}

void GMapTrap::updateHostMove() {
  if (sprite_) sprite_->setPosition(point());
}

}  // namespace GCORE
