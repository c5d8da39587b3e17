#include "engine/scene/spritepool.h"

namespace engine {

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
  return used_.emplace(key, std::move(sprite)).first->second;
}

Sprite* SpritePool::find(int key) const {
  const auto found = used_.find(key);
  return found == used_.end() ? nullptr : found->second.get();
}

void SpritePool::release(int key) {
  const auto found = used_.find(key);
  if (found == used_.end()) return;
  const RefPtr<Sprite> sprite = std::move(found->second);
  used_.erase(found);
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
  free_.push_back(sprite);
}

void SpritePool::removeAll() {
  for (auto& [key, sprite] : std::exchange(used_, {})) sprite->removeFromParent();
  for (auto& sprite : std::exchange(free_, {})) sprite->removeFromParent();
}

}  // namespace engine
