// Sprites of a layer by number, used again and again.
#pragma once

#include <unordered_map>
#include <vector>

#include "engine/scene/sprite.h"

namespace engine {

struct SpritePool {
  explicit SpritePool(Node* layer) : layer_(layer) {}
  Sprite* create(int key, int z);  // for a key in use: that sprite, at the new z
  Sprite* find(int key) const;
  void release(int key);
  void removeAll();  // leaves other children of the layer alone

 private:
  Node* layer_;
  std::unordered_map<int, RefPtr<Sprite>> used_;
  std::vector<RefPtr<Sprite>> free_;  // hidden children of the layer
};

}  // namespace engine
