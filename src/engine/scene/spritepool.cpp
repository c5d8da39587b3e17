/*
 * Hands out sprites by key and takes them back for later use. A sprite moves from used_ to free_
 * in release(), which leaves it in the layer, and create() prefers such a one to a new one. The
 * emptied map entries are kept too and get a new key. The layer is held by a bare pointer, so it
 * must outlive the pool's use of it.
 */
#include "engine/scene/spritepool.h"

namespace engine {

namespace {
/// Entries that released sprites have left, of any pool: a warm pool allocates nothing.
auto& spareEntries() {
  static auto& entries = *new std::vector<std::unordered_map<int, RefPtr<Sprite>>::node_type>;
  return entries;
}
}  // namespace

Sprite* SpritePool::create(int key, int z) {
  if (Sprite* used = find(key)) {
    used->setLocalZOrder(z);
    return used;
  }
  RefPtr<Sprite> sprite;
  if (free_.empty()) {
    sprite = Sprite::create();
  } else {
    sprite = std::move(free_.back());
    free_.pop_back();
    sprite->setVisible(true);
  }
  layer_->addChild(sprite, z);  // also a released one: it comes last among its equals, as a new one would
  if (spareEntries().empty()) return used_.emplace(key, std::move(sprite)).first->second;
  auto entry = std::move(spareEntries().back());
  spareEntries().pop_back();
  entry.key() = key;
  entry.mapped() = std::move(sprite);
  // find() has shown that the key is free, so the entry is sure to go in.
  return used_.insert(std::move(entry)).position->second;
}

Sprite* SpritePool::find(int key) const {
  const auto found = used_.find(key);
  return found == used_.end() ? nullptr : found->second.get();
}

void SpritePool::release(int key) {
  const auto found = used_.find(key);
  if (found == used_.end()) return;
  const RefPtr<Sprite> sprite = std::move(found->second);
  spareEntries().push_back(used_.extract(found));
  sprite->endTasksBelow();
  sprite->removeAllChildren();
  sprite->setVisible(false);
  sprite->setName("");
  sprite->setTag(-1);
  sprite->setMouseMoveBright(false);
  sprite->setSpriteFrame(nullptr);
  sprite->setProgramState(nullptr);
  sprite->setBlend(blendNormal);
  sprite->setColor(color::white);
  sprite->setOpacity(255);
  sprite->setAnchorPoint({0.5f, 0.5f});
  sprite->setScale(1);
  sprite->setRotation(0);
  sprite->setFlippedX(false);
  sprite->setFlippedY(false);
  // Last, so that no create() in between can get a sprite that is half reset.
  free_.push_back(sprite);
}

void SpritePool::removeAll() {
  // Each list is emptied before its sprites are removed, so calls back into the pool cannot
  // disturb the loop.
  for (auto& [key, sprite] : std::exchange(used_, {})) sprite->removeFromParent();
  for (auto& sprite : std::exchange(free_, {})) sprite->removeFromParent();
}

}  // namespace engine
