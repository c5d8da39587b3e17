// The effects that belong to the map and to nobody on it, each until it has ended.
#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "world/effects/GBloodAnimation.h"
#include "world/effects/GSkillAnimation.h"
#include "world/effects/GSkillMissileAnimation.h"

namespace GGAME {

class MapEffects {
 public:
  void play(std::unique_ptr<CE::GSkillAnimation> effect) { running_.push_back(std::move(effect)); }
  void play(std::unique_ptr<CE::GSkillMissileAnimation> missile) { missiles_.push_back(std::move(missile)); }
  void play(std::unique_ptr<CE::GBloodAnimation> number, GCORE::GCell cell);
  void enqueue(std::unique_ptr<CE::GSkillAnimation> effect);  // when too many wait, the oldest is left out

  void updateQueue(float dt);  // those that wait begin one after the other
  void update(float dt);
  void updateHostMove();  // the view has a new centre
  void clear() { *this = {}; }

 private:
  struct Number {
    std::unique_ptr<CE::GBloodAnimation> animation;
    GCORE::GCell cell;
  };

  std::deque<std::unique_ptr<CE::GSkillAnimation>> queue_;
  std::vector<std::unique_ptr<CE::GSkillAnimation>> running_;
  std::vector<std::unique_ptr<CE::GSkillMissileAnimation>> missiles_;
  std::vector<Number> numbers_;
  float sinceQueueStep_ = 0;  // seconds
};

}  // namespace GGAME
