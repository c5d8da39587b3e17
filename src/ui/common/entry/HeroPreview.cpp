/*
 * Builds lists of picture names for the figure and plays them. updateRoleAnimateAct plays the
 * appearing once and then, through onFinish_, goes over to the breathing loop with the role it has
 * stored.
 */
#include "ui/common/entry/HeroPreview.h"

namespace GGAME {
namespace {

constexpr int breathFrames = 16;
constexpr int appearFrames = 9, appearFrameTime = 66;  // ms
constexpr int male = 1;

const std::string folder = "csbMobile/main/role/";

}  // namespace

HeroPreview::HeroPreview(engine::Node* parent, int breathFrameTime)
    : GDynamicAnimation(parent, Loop, 6, 6), breathFrameTime_(breathFrameTime) {}

void HeroPreview::play(PlayType playType, int frameTime) {
  playType_ = playType;
  frameTime_ = frameTime;
  startAnimation();
}

// Only the sex chooses the pictures, and each value but 1 gives the woman; the occupation is just
// kept.
void HeroPreview::updateRoleAction(int occupation, int sex) {
  occupation_ = occupation;
  sex_ = sex;
  stop();
  frames_.clear();
  const std::string name = folder + (sex == male ? "ani_male/a_man" : "ani_female/a_woman");
  for (int i = 0; i < breathFrames; ++i) frames_.push_back(name + std::to_string(i) + ".png");
  play(Loop, breathFrameTime_);
}

void HeroPreview::updateRoleActionPer(int /*occupation*/, int sex) {
  stop();
  frames_.clear();
  const std::string name = folder + (sex == male ? "role_ani/male" : "role_ani/female");
  // Played from picture 8 down to 0; nine pictures of 66 ms take 594 ms.
  for (int i = appearFrames - 1; i >= 0; --i) frames_.push_back(name + std::to_string(i) + ".png");
  play(Once, appearFrameTime);
}

void HeroPreview::updateRoleAnimateAct(int occupation, int sex) {
  occupation_ = occupation;
  sex_ = sex;
  // Set before the start, so that the end of the animation finds it.
  onFinish_ = [this] { heroActionOver(); };
  updateRoleActionPer(occupation, sex);
}

}  // namespace GGAME
