// A map: what its file says of every cell, and the blocks that hold the cells' pictures.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "world/map/GMapBlock.h"

namespace GCORE {

struct SMapNode {
  // As in the file. Pictures count from 1; the highest bit of `bottom` or `object` makes the cell a wall.
  uint16_t bottom = 0, middle = 0, object = 0;
  uint8_t doorIndex = 0, doorOffset = 0, animation = 0, unused1 = 0, objectSet = 0, unused2 = 0;
  uint8_t bottomSet = 0, middleSet = 0;
  // What the map view notes
  int16_t bottomOffsetX = 0, bottomOffsetY = 0, middleOffsetX = 0, middleOffsetY = 0;
  bool doorOpen = false;

  int bottomNumber() const { return bottom & 0x7fff; }
  int middleNumber() const { return middle & 0x7fff; }
  int objectNumber() const { return object & 0x7fff; }
  bool canCross() const { return !((bottom | object) & 0x8000); }
};

/// Empty until its file is there, and again once it has been replaced: then it answers null and false.
class GMap {
 public:
  bool loadMap(const std::string& file);
  bool getResLoaded();                       // tries again if need be
  bool read(std::span<const uint8_t> file);  // false, and empty, when these bytes are no map
  void reset();

  int getWidth() const { return width_; }
  int getHeight() const { return height_; }
  int getNodeLength() const { return nodeLength_; }  // how many bytes of each node came from the file
  SMapNode* GetMapNode(int x, int y) { return contains(x, y) ? &nodes_[indexOf(x, y)] : nullptr; }
  bool getMapNodeCanCross(int x, int y) const { return contains(x, y) && nodes_[indexOf(x, y)].canCross(); }
  int getNodeArrayId(int x, int y) const;  // 0 outside
  void getNodeFromArrayId(int id, int& x, int& y) const;
  GMapBlock* getBlock(int x, int y) const;
  bool getMapNodeResourceLoaded(int x, int y) const;

  std::string name;  // by which the tables know it; several maps may share one file

 private:
  bool contains(int x, int y) const { return x >= 0 && x < width_ && y >= 0 && y < height_; }
  size_t indexOf(int x, int y) const { return size_t(x) * size_t(height_) + size_t(y); }

  std::string file_;
  GRES::HeldUnit resource_;
  bool complained_ = false;  // of a bad file, which is tried in every frame
  int width_ = 0, height_ = 0, nodeLength_ = 0;
  int blockWidth_ = 0, blockHeight_ = 0, blocksAcross_ = 0, blocksDown_ = 0;
  std::vector<SMapNode> nodes_;  // column by column
  // By index. They are made when asked for, since a file may claim billions.
  mutable std::unordered_map<int, GMapBlock> blocks_;
};

}  // namespace GCORE
