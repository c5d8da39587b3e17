/*
 * Starts a looping animation of two frames and sets the clock back behind its start, so that the
 * single update has to get through a negative elapsed time without crashing.
 */
#include "world/effects/GDynamicAnimation.h"

#include <gtest/gtest.h>

#include "engine/base/clock.h"
#include "engine/scene/node.h"

namespace {

struct Walk : CE::GDynamicAnimation {
  explicit Walk(engine::Node* parent) : GDynamicAnimation(parent, Loop, 10, 10) { frames_ = {"a.png", "b.png"}; }
};

}  // namespace

TEST(DynamicAnimation, GoesOnWhenTheClockIsSetBack) {
  const auto parent = engine::Node::create();
  Walk walk(parent);
  engine::Clock::hold(1'000'000);
  walk.startAnimation();
  engine::Clock::advance(-5'100);
  walk.update(0);
  engine::Clock::release();
}
