// The layers of a figure drawn into one frame, by which it is seen through whatever covers it.
#pragma once

#include <vector>

#include "base/GCell.h"
#include "engine/gfx/spriteframe.h"
#include "world/states/Pose.h"

namespace GCORE {

/// Keeps those that were asked for last, so a figure that repeats itself draws nothing anew.
class CompositeFrames {
 public:
  /// Its anchor is where those of the layers meet; its picture is upside down. Null for an empty pose.
  engine::SpriteFrame* createCombinSpriteFrame(const Pose& pose, GDirection dir, bool running);

 private:
  struct Entry {
    std::array<engine::RefPtr<engine::SpriteFrame>, 5> stack;  // from back to front
    engine::RefPtr<engine::SpriteFrame> composite;
    uint64_t lastUse = 0;
  };
  std::vector<Entry> entries_;
  uint64_t uses_ = 0;
};

}  // namespace GCORE
