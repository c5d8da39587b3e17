// The frames of a sheet, sorted into rows once for all who show them.
#pragma once

#include <array>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "base/GCell.h"
#include "engine/gfx/spriteframe.h"

namespace GRES {
class GResUnit;
}

namespace CE {

/// What the sheet of a figure may hold for each direction. The numbered ones show a large monster ever more damaged.
enum class Clip : uint8_t {
  Idle,
  Idle2,
  Idle3,
  Idle4,
  Atked,
  Atked2,
  Atked3,
  Atked4,
  Play,
  Walk,
  Run,
  Atk,
  Atk2,
  AtkEnd,
  Cast,
  Collect,
  Appear,
  Fade,
  Dead,
  Hollow,
  Reborn,
  Switch,
  Count
};

using FrameRow = std::span<const engine::RefPtr<engine::SpriteFrame>>;

inline engine::SpriteFrame* frameAt(FrameRow row, int index) {
  return index >= 0 && size_t(index) < row.size() ? row[index].get() : nullptr;
}

bool isOnItsWay(const GRES::GResUnit* sheet);  // neither loaded nor lost

/// Belongs to its unit and goes with the unit's frames.
class FrameTables : public engine::Ref {
 public:
  static FrameTables* of(GRES::GResUnit* sheet);  // null unless it is loaded
  explicit FrameTables(const GRES::GResUnit& sheet) : sheet_(sheet) {}

  FrameRow row(Clip clip, GCORE::GDirection dir);  // "walk_3_00.png" and on, up to the first that is missing
  FrameRow numbered(const std::string& prefix);    // "fly_00.png" and on by their numbers; null in the gaps

 private:
  using Frames = std::vector<engine::RefPtr<engine::SpriteFrame>>;
  using Directions = std::array<Frames, GCORE::directionCount>;

  void sortClips();

  const GRES::GResUnit& sheet_;
  std::vector<Directions> clips_;  // of a figure; all at once, so that no later frame needs memory
  std::map<std::string, Frames> numbered_;
};

}  // namespace CE
