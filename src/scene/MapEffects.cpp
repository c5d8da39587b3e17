/*
 * Plays skill effects, numbers and missiles. Effects wait in a queue that updateQueue starts one
 * by one; update drops whatever reports its end, and updateHostMove places the rest anew.
 */
#include "scene/MapEffects.h"

#include "world/map/GMapTool.h"

using GASSIST::GMapTool;

namespace GGAME {

constexpr float queueStep = 0.05f;  // seconds
// When full, the oldest effect gives way, so the newest still play.
constexpr size_t mostWaiting = 400;

void MapEffects::play(std::unique_ptr<CE::GBloodAnimation> number, GCORE::GCell cell) {
  numbers_.push_back({std::move(number), cell});
}

void MapEffects::enqueue(std::unique_ptr<CE::GSkillAnimation> effect) {
  if (queue_.size() == mostWaiting) queue_.pop_front();
  queue_.push_back(std::move(effect));
}

void MapEffects::updateQueue(float dt) {
  sinceQueueStep_ += dt;
  if (sinceQueueStep_ < queueStep) return;
  // One effect starts per step, at most 20 a second, so a full queue takes at least 20 seconds.
  sinceQueueStep_ = 0;
  if (queue_.empty()) return;
  auto& effect = running_.emplace_back(std::move(queue_.front()));
  queue_.pop_front();
  // Placed only now, since the player may have moved while it waited.
  effect->setPosition(GMapTool::cellPos2worldPos(effect->cell));
  effect->startTimeTick();
}

void MapEffects::update(float dt) {
  std::erase_if(running_, [dt](auto& effect) { return effect->update(dt); });
  std::erase_if(numbers_, [dt](auto& number) { return number.animation->update(dt); });
  std::erase_if(missiles_, [dt](auto& missile) { return missile->update(dt); });
}

void MapEffects::updateHostMove() {
  for (auto& effect : running_) effect->setPosition(GMapTool::cellPos2worldPos(effect->cell));
  for (auto& [animation, cell] : numbers_) animation->setPosition(GMapTool::cellPos2worldPos(cell));
  for (auto& missile : missiles_) missile->updateHostMove();
}

}  // namespace GGAME
