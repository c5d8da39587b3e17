/*
 * Finds frames by composed names and remembers the result on the sheet's unit, so the search is
 * done once for each sheet. The clips of all directions are sorted together at the first row(),
 * the numbered rows one prefix at a time. Callers get views into these vectors, which do not
 * change once filled.
 */
#include "world/effects/FrameTables.h"

#include "res/GResUnit.h"

namespace CE {

namespace {

// In the order of Clip, whose value is the index; the assertion checks only the count.
constexpr const char* clipNames[] = {"idle",   "idle2", "idle3", "idle4",  "atked",  "atked2", "atked3", "atked4",
                                     "play",   "walk",  "run",   "atk",    "atk2",   "atkend", "cast",   "collect",
                                     "appear", "fade",  "dead",  "hollow", "reborn", "switch"};
static_assert(std::size(clipNames) == size_t(Clip::Count));

constexpr size_t numbersWithGaps = 160;  // ten for each direction of a missile

engine::SpriteFrame* find(const GRES::GResUnit& sheet, const std::string& prefix, size_t number) {
  // Number 7 becomes "_07.png", 12 becomes "_12.png".
  return sheet.getSpriteFrame(prefix + (number < 10 ? "_0" : "_") + std::to_string(number) + ".png");
}

}  // namespace

bool isOnItsWay(const GRES::GResUnit* sheet) { return sheet && sheet->isOnItsWay(); }

FrameTables* FrameTables::of(GRES::GResUnit* sheet) {
  if (!sheet || sheet->state != GRES::GResState::Loaded) return nullptr;
  if (!sheet->frameTables) sheet->frameTables = engine::make<FrameTables>(*sheet);
  return static_cast<FrameTables*>(sheet->frameTables.get());
}

FrameRow FrameTables::row(Clip clip, GCORE::GDirection dir) {
  if (!GCORE::isDirection(dir)) return {};
  if (clips_.empty()) sortClips();
  return clips_[size_t(clip)][dir];
}

void FrameTables::sortClips() {
  for (const std::string name : clipNames) {
    Directions& directions = clips_.emplace_back();
    for (size_t way = 0; way < directions.size(); ++way) {
      const std::string prefix = name + '_' + std::to_string(way);
      // Its size is also the next number to look for.
      Frames& frames = directions[way];
      while (auto* frame = find(sheet_, prefix, frames.size())) frames.emplace_back(frame);
    }
  }
}

FrameRow FrameTables::numbered(const std::string& prefix) {
  // A prefix without frames is remembered too. Map entries stay in place, so earlier views survive
  // new prefixes.
  const auto [entry, isNew] = numbered_.try_emplace(prefix);
  Frames& frames = entry->second;
  if (isNew) {
    // Gaps are stored as null to keep index and number equal. The row has at least 160 entries,
    // and beyond those it runs to the first missing frame.
    do {
      frames.emplace_back(find(sheet_, prefix, frames.size()));
    } while (frames.back() || frames.size() < numbersWithGaps);
  }
  return frames;
}

}  // namespace CE
