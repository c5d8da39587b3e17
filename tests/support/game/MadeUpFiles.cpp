#include "support/game/MadeUpFiles.h"

#include <algorithm>
#include <cstring>

#include "res/GResMgr.h"

using GRES::GResState;
using GRES::GResType;
using GRES::GResUnit;

namespace {

std::string digits(int number, size_t width) {
  const std::string text = std::to_string(number);
  return std::string(width - std::min(width, text.size()), '0') + text;
}

std::string folderOf(const GResUnit& unit) { return unit.key.substr(0, unit.key.rfind('/')); }

}  // namespace

MadeUpMap& MadeUpMap::walls(std::initializer_list<GCORE::GCell> cells) {
  for (const GCORE::GCell cell : cells) at(cell).bottom |= 0x8000;
  return *this;
}

engine::Data MadeUpMap::file() const {
  constexpr int headerSize = 64, nodeSize = 14, block = 16;
  engine::Data bytes(size_t(headerSize + width * height * nodeSize));
  uint8_t* next = &bytes[4];
  for (const int number :
       {block, block, (width + block - 1) / block, (height + block - 1) / block, width, height, nodeSize + 1}) {
    *next++ = uint8_t(number);
    *next++ = uint8_t(number >> 8);
  }
  for (const auto& [packed, node] : nodes) {
    GCORE::GCell cell;
    cell.fromInt(packed);
    std::memcpy(&bytes.at(size_t(headerSize + (cell.x * height + cell.y) * nodeSize)), &node, nodeSize);
  }
  return bytes;
}

MadeUpFiles::MadeUpFiles() : texture_(engine::Texture::solid(128, 128, engine::color::gray)) {
  GRES::GResMgr::getInstance()->supplier = [this](GResUnit& unit) { supply(unit); };
}

MadeUpFiles::~MadeUpFiles() {
  deliver();
  GRES::GResMgr::getInstance()->supplier = nullptr;
}

void MadeUpFiles::supply(GResUnit& unit) {
  unit.state = GResState::Files;
  if (std::ranges::none_of(withheld_, [&](auto& start) { return folderOf(unit).starts_with(start); }))
    return fill(unit);
  waiting_.push_back(&unit);
}

void MadeUpFiles::giveUp(const std::string& start) {
  for (GResUnit* unit : waiting_)
    if (folderOf(*unit).starts_with(start)) unit->state = GResState::Failed;
}

void MadeUpFiles::deliver() {
  withheld_.clear();
  for (GResUnit* unit : std::exchange(waiting_, {})) fill(*unit);
}

void MadeUpFiles::fill(GResUnit& unit) {
  const std::string folder = folderOf(unit);
  if (unit.kind == GResType::MapData && maps_.contains(folder)) {
    unit.data = maps_.at(folder);
  } else if (unit.kind != GResType::Image) {
    return;
  } else if (folder.starts_with("Map/")) {
    for (int number = 0; number < mapPictures; ++number) {
      for (const std::string set : {"_", "99_"}) {
        addFrame(unit, "Tiles" + set + digits(number, 4), {96, 64}, {0.5f, 0.5f});
        addFrame(unit, "smTiles" + set + digits(number, 4), {48, 32}, {0.5f, 0.5f});
        addFrame(unit, "Objects" + set + digits(number, 4), mapObject, {0.5f, 0.5f});
      }
    }
  } else if (folder == "editor") {
    addFrame(unit, "loading", figure, {0.5f, 0.2f});
  } else if (folder.starts_with("Skill/") || folder.starts_with("effect/") || folder.starts_with("ani_")) {
    for (const std::string row : {"buf", "bufed", "cast", "fly", "hit", "pos", "trap", "dead", "reborn"}) {
      const int directions = row == "fly" ? 16 : 8;
      for (int i = 0; i < directions * framesInARow; ++i)
        addFrame(unit, row + "_" + digits(i / framesInARow * 10 + i % framesInARow, 2), {64, 64}, {0.5f, 0.5f});
    }
  } else {
    for (const std::string row : {"idle", "walk", "run", "atk", "atk2", "atkend", "atked", "cast", "collect", "play",
                                  "appear", "fade", "dead", "hollow", "reborn", "switch"}) {
      for (int i = 0; i < 8 * framesInARow; ++i)
        addFrame(unit, row + "_" + digits(i / framesInARow, 1) + "_" + digits(i % framesInARow, 2), figure,
                 {0.5f, 0.2f});
    }
  }
  unit.state = GResState::Loaded;
}

void MadeUpFiles::addFrame(GResUnit& unit, const std::string& name, engine::Size size, engine::Vec2 anchor) {
  const auto frame = engine::SpriteFrame::create(texture_, {0, 0, size.width, size.height});
  frame->setAnchor(anchor);
  unit.frames[name + ".png"] = frame;
  names_[frame] = {frame, folderOf(unit) + "/" + name};
}

std::string MadeUpFiles::nameOf(const engine::SpriteFrame* frame) const {
  const auto found = names_.find(frame);
  return found == names_.end() ? "" : found->second.name;
}
