// Not in the program: one button of the skill wheel: a round icon that darkens while it cools down.
#pragma once

#include "engine/scene/progresstimer.h"
#include "shelf/RoundSprite.h"

namespace GCORE {
class GSkillBase;
}

namespace GGAME {

class SkillItem : public RoundSprite {
 public:
  static engine::RefPtr<SkillItem> create(engine::Str frame, int coverInset = 0) {
    return engine::create<SkillItem>(frame, coverInset);
  }
  using RoundSprite::init;
  bool init(engine::Str frame, int coverInset);
  void update(float dt) override;
  void reset() override;

  void setSkill(const GCORE::GSkillBase* skill);  // null: none
  GCORE::GSkillBase* getSkill() const;            // null also once the player has lost it
  void castSkill() const;                         // only the plain attack
  void showClickAnimation();

  void startRefresh(int skillId);  // that was cast: its own cools for its own time, any other for the common one
  void refreshSelf() { startRefresh(skillId_); }
  bool isRefreshing() const { return cooldown_ > 0; }

 private:
  void endRefresh();

  unsigned short skillId_ = 0;
  float elapsed_ = 0;  // ms, as the next
  int cooldown_ = 0;
  engine::ProgressTimer* cover_ = nullptr;
};

}  // namespace GGAME
