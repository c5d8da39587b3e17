// Stands in for all files of the game: whatever sheet is asked for is there at once, with frames of the usual names.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/GCell.h"
#include "res/GResUnit.h"
#include "world/map/GMap.h"

/// Open ground without pictures. Blocks have 16 x 16 cells.
struct MadeUpMap {
  std::string name = "Test Field";  // the sample tables have areas on "Cloud Pass"
  int width = 64, height = 48;
  std::map<int, GCORE::SMapNode> nodes;  // by packed cell

  GCORE::SMapNode& at(GCORE::GCell cell) { return nodes[cell.toInt()]; }
  MadeUpMap& walls(std::initializer_list<GCORE::GCell> cells);
  engine::Data file() const;
};

/// Units are known by their directory: "Role/png_warrior_man", "Monster/clay", "Skill/fireball", "Map/FILE/003", and
/// "Map/FILE" for the map itself. Sounds never arrive.
class MadeUpFiles {
 public:
  static constexpr int framesInARow = 6;         // of figures and effects, for each direction
  static constexpr int mapPictures = 8;          // of each kind, in set 0 and set 98
  static constexpr engine::Size figure{48, 80};  // its anchor is a fifth above its lower edge
  static constexpr engine::Size mapObject{48, 96};

  MadeUpFiles();
  ~MadeUpFiles();

  void addMap(const std::string& file, engine::Data bytes) { maps_["Map/" + file] = std::move(bytes); }

  // For the units whose directory begins so, and that haven't been asked for yet
  void withhold(const std::string& start) { withheld_.push_back(start); }  // they stay on their way
  void giveUp(const std::string& start);                                   // those that are withheld
  void deliver();                                                          // all that were withheld

  std::string nameOf(const engine::SpriteFrame* frame) const;  // "Monster/clay/walk_2_03"; "" for any other

 private:
  void supply(GRES::GResUnit& unit);
  void fill(GRES::GResUnit& unit);
  void addFrame(GRES::GResUnit& unit, const std::string& name, engine::Size size, engine::Vec2 anchor);

  const engine::RefPtr<engine::Texture> texture_;
  std::map<std::string, engine::Data> maps_;
  std::vector<std::string> withheld_;
  std::vector<GRES::GResUnit*> waiting_;
  struct Named {
    engine::RefPtr<engine::SpriteFrame> frame;  // held, or another could get its address
    std::string name;
  };
  static inline std::map<const engine::SpriteFrame*, Named> names_;  // units outlive a test
};
