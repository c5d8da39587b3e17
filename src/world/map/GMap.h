// A map: what its file says of every cell, and the blocks that hold the cells' pictures.
#pragma once

#include <cstdint>
#include <string>

namespace GCORE {

class GMapBlock;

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
  bool getResLoaded();  // tries again if need be
  void reset();

  int getWidth() const;
  int getHeight() const;
  int getNodeLength() const;  // how many bytes of each node came from the file
  SMapNode* GetMapNode(int x, int y);
  bool getMapNodeCanCross(int x, int y) const;
  int getNodeArrayId(int x, int y) const;  // 0 outside
  void getNodeFromArrayId(int id, int& x, int& y) const;
  GMapBlock* getBlock(int x, int y) const;
  bool getMapNodeResourceLoaded(int x, int y) const;

  std::string name;  // by which the tables know it; several maps may share one file
};

}  // namespace GCORE
