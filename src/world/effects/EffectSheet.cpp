/*
 * Fetches the frames only when asked, since the sheet may load later: until there are tables,
 * all() returns an empty row and tries again on the next call. `all_` is a view into `tables_`, so
 * a new prefix drops both.
 */
#include "world/effects/EffectSheet.h"

#include "res/GResMgr.h"

namespace CE {

EffectSheet::EffectSheet(const std::string& effectName, std::string prefix)
    : unit_(effectName.empty() ? nullptr : GRES::GResMgr::getInstance()->getSkillResource(effectName)),
      prefix_(std::move(prefix)) {}

void EffectSheet::setPrefix(const std::string& prefix) {
  if (prefix == prefix_) return;
  prefix_ = prefix;
  tables_ = nullptr;
  all_ = {};
}

FrameRow EffectSheet::all() {
  if (!tables_ && (tables_ = FrameTables::of(unit_.get()))) all_ = tables_->numbered(prefix_);
  return all_;
}

FrameRow EffectSheet::row(GCORE::GDirection dir) {
  FrameRow frames = all();
  // Direction 3 gets the numbers 30 to 39, cut below at the first gap.
  if (GCORE::isDirection(dir) && !frames.empty()) frames = frames.subspan(dir * framesPerDirection, framesPerDirection);
  return {frames.begin(), std::find(frames.begin(), frames.end(), nullptr)};
}

}  // namespace CE
