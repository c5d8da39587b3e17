// Two sticks on one panel: a small one that walks, and a large one that runs.
#pragma once

#include "engine/ui/layout.h"
#include "world/input/CoreStick.h"
#include "world/input/InputAction.h"
#include "world/input/StickFingers.h"

namespace GGAME {

// getState tells which stick is being steered, while doWalk and doRun move the player by their own
// stick's heading without asking it. The caller therefore has to pick the one that fits the state.
class DualJoyStick : public engine::Layout {
 public:
  static engine::RefPtr<DualJoyStick> create() { return engine::create<DualJoyStick>(); }
  bool init() override;

  GASSIST::InputAction getState() const;
  void doWalk() const { walking_->doMove(false); }
  void doRun() const { running_->doMove(true); }

  bool onTouchBegan(engine::Touch* touch, engine::Event*) override;
  void onTouchMoved(engine::Touch* touch, engine::Event*) override;
  void onTouchEnded(engine::Touch* touch, engine::Event*) override;
  // A cancelled touch lifts the finger as well, or its stick would stay steered.
  void onTouchCancelled(engine::Touch* touch, engine::Event* event) override { onTouchEnded(touch, event); }

 private:
  CoreStick* addStick(const char* name, const CoreStick::Shape& shape);

  // Set by init, which has to run before doWalk or doRun.
  CoreStick *walking_ = nullptr, *running_ = nullptr;
  StickFingers fingers_;
};

}  // namespace GGAME
