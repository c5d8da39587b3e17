// The sheets that a role wears at this moment, and their frames for one clip and direction.
#pragma once

#include "world/effects/FrameTables.h"
#include "world/states/Pose.h"

namespace GCORE {

class GRole;

/// Holds nothing: it is made for one look at the role, and so can't go stale.
class Wardrobe {
 public:
  /// With `repeats` the frames follow each other that many times.
  Wardrobe(const GRole& role, CE::Clip clip, GDirection dir, int repeats = 1);

  bool isOnItsWay() const;  // a sheet that has to be waited for
  bool lacksBody() const;   // there is a sheet for it, but not yet loaded
  int frameCount() const;   // of the body
  Pose pose(int index) const;
  engine::SpriteFrame* firstBodyFrame(CE::Clip clip) const;  // of direction 0

 private:
  CE::FrameRow row(FigureLayer layer) const;
  int lingering(FigureLayer layer, CE::FrameRow frames) const;

  const GRole& role_;
  std::array<GRES::GResUnit*, figureLayerCount> sheets_;
  CE::Clip clip_;
  GDirection dir_;
  int repeats_;
};

}  // namespace GCORE
