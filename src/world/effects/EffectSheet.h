// The frames with one prefix in the sheet of a skill, which is kept in memory meanwhile.
#pragma once

#include <string>

#include "res/HeldUnit.h"
#include "world/effects/FrameTables.h"

namespace CE {

/// Has no frames without a name, while the sheet is on its way, and when it was lost.
class EffectSheet {
 public:
  static constexpr int framesPerDirection = 10;

  EffectSheet() = default;
  EffectSheet(const std::string& effectName, std::string prefix);

  void setPrefix(const std::string& prefix);
  bool isOnItsWay() const { return CE::isOnItsWay(unit_.get()); }

  FrameRow all();                       // by number, with gaps
  FrameRow row(GCORE::GDirection dir);  // up to the first gap; without a direction from 0 on

 private:
  GRES::HeldUnit unit_;
  std::string prefix_;
  engine::RefPtr<FrameTables> tables_;  // once `all_` was taken from them
  FrameRow all_;
};

/// In milliseconds, at least 1. Rates come from the server's tables.
constexpr int frameTimeOf(int framesPerSecond) { return 1000 / std::clamp(framesPerSecond, 1, 1000); }

}  // namespace CE
