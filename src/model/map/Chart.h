// The picture of a map in small, and the marks that are put on it.
#pragma once

#include <optional>
#include <vector>

#include "base/GCell.h"
#include "engine/scene/sprite.h"

namespace GCORE {
class GMap;
}

namespace GMODEL {

/// A cell takes one and a half pixels across and one down. The chart of a small map may be drawn a whole number of
/// times as large.
struct Chart {
  static std::optional<Chart> of(const GCORE::GMap* map);

  engine::Vec2 cellSize() const { return {1.5f * zoom, zoom}; }  // in pixels

  std::string file;
  engine::RefPtr<engine::Texture> texture;
  engine::Size size;
  float zoom = 1;
  float dotSize = 6;  // of those who are marked on it
};

std::string locationText(GCORE::GCell cell);  // "(12,34)"

enum class MiniMapRole { Host, TeamMate, Monster, Pet, Player, Enemy, Ally, Bystander, Npc };

engine::Color3B colorOf(MiniMapRole role);
engine::Sprite* addDot(engine::Node* holder, MiniMapRole role, float size, int z);  // that of the host blinks

/// The way that the player is walking.
class PathDots {
 public:
  void clear();
  void add(engine::Node* holder, engine::Vec2 point, float size);  // not outside the holder, which is always the same

 private:
  std::vector<engine::Sprite*> dots_;  // those that aren't needed wait hidden
  size_t shown_ = 0;
};

}  // namespace GMODEL
