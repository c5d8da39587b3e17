// One round button of a skill pad.
#pragma once

#include "engine/scene/progresstimer.h"
#include "engine/ui/widget.h"

namespace GGAME {

class SkillButton : public engine::Widget {
 public:
  struct Shape {
    const char* ground;
    float shadeMargin, iconWidth;
  };
  /// What a family's buttons have in common.
  struct Kind {
    const char* shade;
    float holdTime;          // seconds until the icon is lifted,
    engine::Vec2 holdSlack;  // unless the finger has strayed farther than this
  };
  explicit SkillButton(const Kind& kind) : kind_(kind) {}
  using Widget::init;
  bool init(const Shape& shape);
  void update(float dt) override;

  void setSkill(int skillId);  // 0: none
  float iconWidth() const { return iconWidth_; }
  void setHangUpScaling(bool on);

  void startRefresh(int skillId);  // the cool-down, if that is its skill
  bool isCooling() const { return coolTime_ > 0; }

  std::function<void()> onTap;
  /// Held for long, the icon follows the finger: without these it stays. Points are those of the world.
  std::function<void(engine::Vec2)> onLift, onCarry, onDrop;

 private:
  enum class Grip { None, Holding, Dragging };

  void showSkill();
  void endRefresh();
  void press();
  void move();
  void lift();
  void letGo();
  void scaleFace(float scale);

  const Kind kind_;
  engine::Node *outer_ = nullptr, *inner_ = nullptr;  // the one pulses, the other shrinks under the finger
  engine::Sprite* icon_ = nullptr;
  engine::ProgressTimer* shade_ = nullptr;
  float iconWidth_ = 0;
  int skillId_ = 0;
  float coolTime_ = 0, cooled_ = 0;  // seconds
  int64_t lastPress_ = 0;
  Grip grip_ = Grip::None;
};

}  // namespace GGAME
