#include "world/states/Wardrobe.h"

#include "world/actors/GRole.h"

using CE::Clip;
using CE::FrameRow;
using CE::FrameTables;

namespace GCORE {

namespace {

constexpr int castPeak = 4;  // the frame on which a cast lingers

}  // namespace

// The sheets must be listed in the order of FigureLayer, which indexes them.
Wardrobe::Wardrobe(const GRole& role, Clip clip, GDirection dir, int repeats)
    : role_(role),
      sheets_{role.getResColthes(),      role.getResHir(),         role.getResWeapeon(),
              role.getResWeaponEffect(), role.getResArmorEffect(), role.getResFollowEffect()},
      clip_(clip),
      dir_(dir),
      repeats_(repeats) {}

// The range ends before the follow effect, the last layer, so nobody waits for that one.
bool Wardrobe::isOnItsWay() const {
  return std::any_of(sheets_.begin(), sheets_.begin() + FollowEffectLayer, CE::isOnItsWay);
}

bool Wardrobe::lacksBody() const { return sheets_[BodyLayer] && !FrameTables::of(sheets_[BodyLayer]); }

// Many sheets are drawn in one direction only, which then serves for the others.
FrameRow Wardrobe::row(FigureLayer layer) const {
  FrameTables* tables = FrameTables::of(sheets_[layer]);
  if (!tables || !isDirection(dir_)) return {};
  const FrameRow own = tables->row(clip_, dir_);
  if (!own.empty() || (layer != BodyLayer && layer != FollowEffectLayer)) return own;
  if (layer == BodyLayer && role_.getObjType() == MAP_OBJ_NPC) return dir_ == 0 ? own : tables->row(clip_, 3);
  const FrameRow up = tables->row(clip_, 0);
  return up.empty() && clip_ != Clip::Cast ? tables->row(clip_, 4) : up;
}

// A cast of at least 5 frames gets 3 extra, which hold frame 4.
int Wardrobe::lingering(FigureLayer layer, FrameRow frames) const {
  return clip_ == Clip::Cast && layer != FollowEffectLayer && frames.size() > castPeak ? 3 : 0;
}

int Wardrobe::frameCount() const {
  const FrameRow frames = row(BodyLayer);
  return (int(frames.size()) + lingering(BodyLayer, frames)) * repeats_;
}

Pose Wardrobe::pose(int index) const {
  Pose pose{};
  for (int layer = 0; layer < figureLayerCount; ++layer) {
    const FrameRow frames = row(FigureLayer(layer));
    const int extra = lingering(FigureLayer(layer), frames), cycle = int(frames.size()) + extra;
    // An empty row has a cycle of 0 and is skipped here, before the modulo would divide by it.
    if (index >= cycle * repeats_) continue;
    const int inCycle = index % cycle;
    // A cast of 8 frames has a cycle of 11: indices 4 to 7 all give frame 4, index 8 gives frame 5
    // and index 10 the last, 7.
    pose[layer] = frames[inCycle - std::clamp(inCycle - castPeak, 0, extra)];
  }
  return pose;
}

engine::SpriteFrame* Wardrobe::firstBodyFrame(Clip clip) const {
  FrameTables* tables = FrameTables::of(sheets_[BodyLayer]);
  return tables ? CE::frameAt(tables->row(clip, 0), 0) : nullptr;
}

}  // namespace GCORE
