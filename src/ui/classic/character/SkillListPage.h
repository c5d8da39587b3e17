// The last page of the character panel: the player's skills, six at a time.
#pragma once

#include <array>

#include "engine/scene/sprite.h"

namespace GGAME {

class SkillLayout;

class SkillListPage : public engine::Sprite {
 public:
  static constexpr engine::Vec2 placeInPanel{38, 72};

  bool init() override;
  void loadSkill();
  void updateSkillInfo(unsigned short skillId);
  void setSkillButtonEnable(bool enabled);

 private:
  void turn(int pages);

  std::array<SkillLayout*, 6> entries_{};
  int page_ = 0, pageCount_ = 0;
};

}  // namespace GGAME
