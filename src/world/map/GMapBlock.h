// A rectangle of the map's cells, with the pictures that they show.
#pragma once

#include <string>

#include "engine/gfx/spriteframe.h"
#include "res/HeldUnit.h"

namespace GCORE {

/// The pictures are asked for when the first of them is needed, and are null until they are there.
class GMapBlock {
 public:
  /// Columns from x0, rows from y0, up to but without x1 and y1.
  GMapBlock(const std::string& mapName, int index, int x0, int y0, int x1, int y1)
      : mapName(mapName), index(index), x0(x0), y0(y0), x1(x1), y1(y1) {}
  GMapBlock(const GMapBlock&) = delete;
  GMapBlock& operator=(const GMapBlock&) = delete;

  void loadResourceAsync();
  bool getResourceLoaded();
  bool hasGivenUp() const;  // its pictures will not come
  void clearResource() { resource_ = nullptr; }

  // By set and number, both from 0
  engine::SpriteFrame* getSpriteTiles(int set, int number) { return getSprite("Tiles", set, number); }
  engine::SpriteFrame* getSpriteSmTiles(int set, int number) { return getSprite("smTiles", set, number); }
  engine::SpriteFrame* getSpriteObjects(int set, int number) { return getSprite("Objects", set, number); }
  engine::SpriteFrame* getSpriteFrameBg(const std::string& name);

  const std::string mapName;
  const int index, x0, y0, x1, y1;

 private:
  engine::SpriteFrame* getSprite(const char* kind, int set, int number);

  GRES::HeldUnit resource_;
};

}  // namespace GCORE
