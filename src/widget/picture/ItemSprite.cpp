/*
 * Holds at most one item, centred in the frame; placing another removes the one before, and null
 * leaves the frame empty.
 */
#include "widget/picture/ItemSprite.h"

using namespace engine;

namespace GGAME {

bool ItemSprite::init(Str frame) {
  framePicture_ = frame;
  return Sprite::init() && initWithFile(frame);
}

void ItemSprite::setItem(SpriteFrame* frame) {
  auto item = frame ? Sprite::createWithFrame(frame) : nullptr;
  if (item) item->setAnchorPoint({0.5f, 0.5f});
  setItem(std::move(item));
}

void ItemSprite::place(RefPtr<Node> item, int z) {
  removeChild(item_);
  item_ = item.get();
  if (!item) return;
  item->setAnchorPoint({0.5f, 0.5f});
  item->setPosition(middle());
  const float width = getContentSize().width;
  // An inset of 4 in a frame 40 wide scales the item to 32 / 40 = 0.8.
  if (inset >= 1) item->setScale((width - 2 * float(inset)) / width);
  addChild(std::move(item), z);
}

}  // namespace GGAME
