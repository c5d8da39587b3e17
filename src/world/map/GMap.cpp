/*
 * Turns the bytes of a map file into nodes and finds the picture block for a cell. loadMap asks
 * for the file and read checks its header and size before copying anything. Until the bytes are
 * there the map stays empty, and getResLoaded tries again each time it is called. Blocks are made
 * by getBlock on first demand and live until the next read or reset.
 */
#include "world/map/GMap.h"

#include <bit>
#include <climits>
#include <cstddef>
#include <cstring>
#include <optional>

#include "engine/base/log.h"
#include "res/GResMgr.h"

namespace GCORE {
namespace {

constexpr size_t headerSize = 64, mostNodeBytes = 14;

// The first 14 bytes of a node are those of the file, so a new field for the view must come after
// them.
static_assert(std::endian::native == std::endian::little && offsetof(SMapNode, bottomOffsetX) == mostNodeBytes,
              "the file's bytes are copied into the header and the nodes as they are");

struct Header {
  uint32_t unused;
  uint16_t blockWidth, blockHeight, blocksAcross, blocksDown;
  uint16_t width, height;
  int8_t recordSizePlusOne;
};

struct Records {
  size_t stride, copied;
};

/// How the cells' records lie in a file of this size; nothing when they can't.
std::optional<Records> recordsOf(const Header& header, size_t fileSize) {
  // A file too short for a header leaves it zeroed and ends here, before the subtraction below
  // could wrap around. It also keeps getBlock from dividing by a block size of 0.
  if (!header.width || !header.height || !header.blockWidth || !header.blockHeight) return {};
  // Where the size tells a known kind of record, that counts more than the header's word.
  const size_t bySize = (fileSize - 52) / header.width / header.height;
  // A map of 100 by 100 cells in 140064 bytes gives 140012 / 100 / 100 = 14, which is taken. Any
  // other result falls back on the header, where 15 would mean 14.
  const int stride = bySize == 12 || bySize == 14 || bySize == 36 ? int(bySize) : header.recordSizePlusOne - 1;
  if (stride < 1) return {};
  const Records records{size_t(stride), stride == 36 ? mostNodeBytes : size_t(stride)};
  const size_t cells = size_t(header.width) * header.height;
  // The last record needs only its copied bytes, not its whole stride.
  if (records.copied > mostNodeBytes || headerSize + (cells - 1) * records.stride + records.copied > fileSize)
    return {};
  return records;
}

}  // namespace

bool GMap::loadMap(const std::string& file) {
  if (file != file_) resource_ = nullptr;
  file_ = file;
  if (!resource_) resource_ = GRES::GResMgr::getInstance()->getMapResourceBytes(file_, true);
  return resource_->getResMapIndexLoaded() && read(resource_->data);
}

// After reset there is neither a node nor a resource, so an emptied map doesn't load itself again.
bool GMap::getResLoaded() { return !nodes_.empty() || (resource_ && loadMap(file_)); }

bool GMap::read(std::span<const uint8_t> file) {
  // Emptied before the checks, so that bad bytes don't leave the former map standing.
  width_ = height_ = nodeLength_ = 0;
  nodes_.clear();
  blocks_.clear();

  Header header{};
  if (file.size() >= headerSize) std::memcpy(&header, file.data(), sizeof header);
  const auto records = recordsOf(header, file.size());
  if (!records) {
    if (std::exchange(complained_, true)) return false;
    if (file.size() < headerSize)
      engine::log("error Idx file Size %d needed %u \n", int(file.size()), unsigned(headerSize));
    else
      engine::log("error Idx file %s: its %zu bytes don't hold what its header says", file_.c_str(), file.size());
    return false;
  }

  width_ = header.width, height_ = header.height;
  blockWidth_ = header.blockWidth, blockHeight_ = header.blockHeight;
  blocksAcross_ = header.blocksAcross, blocksDown_ = header.blocksDown;
  nodeLength_ = int(records->copied);
  nodes_.resize(size_t(width_) * size_t(height_));
  // Shorter records leave the rest at zero: with 12 bytes, `bottomSet` and `middleSet` stay 0.
  for (size_t cell = 0; cell < nodes_.size(); ++cell)
    std::memcpy(static_cast<void*>(&nodes_[cell]), &file[headerSize + cell * records->stride], records->copied);
  return true;
}

void GMap::reset() {
  width_ = height_ = nodeLength_ = 0;
  nodes_ = std::vector<SMapNode>();
  blocks_.clear();
  resource_ = nullptr;
}

// These ids run row by row, unlike the index into `nodes_`. In a map 5 wide, (2, 3) is 3 * 5 + 2 =
// 17, and 17 leads back to 17 % 5 = 2 and 17 / 5 = 3.
int GMap::getNodeArrayId(int x, int y) const { return contains(x, y) ? y * width_ + x : 0; }

void GMap::getNodeFromArrayId(int id, int& x, int& y) const {
  x = width_ ? id % width_ : 0;
  y = width_ ? id / width_ : 0;
}

GMapBlock* GMap::getBlock(int x, int y) const {
  if (!contains(x, y)) return nullptr;
  const int64_t number = int64_t(x / blockWidth_) * blocksDown_ + y / blockHeight_;
  // With no blocks down this returns as well, before the division by `blocksDown_`.
  if (number >= int64_t(blocksAcross_) * blocksDown_ || number > INT_MAX) return nullptr;
  // Blocks are numbered column by column. With blocks of 40 by 40 and 3 down, cell (90, 50) lies
  // in 2 * 3 + 1 = 7, whose corner is (80, 40).
  const int index = int(number), left = index / blocksDown_ * blockWidth_, top = index % blocksDown_ * blockHeight_;
  // The map makes a block only if it is missing, and growing doesn't move those it has.
  return &blocks_.try_emplace(index, file_, index, left, top, left + blockWidth_, top + blockHeight_).first->second;
}

// Asking also starts the loading. Where there is no block there is nothing to wait for, hence
// true.
bool GMap::getMapNodeResourceLoaded(int x, int y) const {
  GMapBlock* block = getBlock(x, y);
  return !block || block->getResourceLoaded();
}

}  // namespace GCORE
