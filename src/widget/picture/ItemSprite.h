// The base of small icons: the picture of an item in the middle of a frame.
#pragma once

#include "engine/scene/sprite.h"

namespace GGAME {

class ItemSprite : public engine::Sprite {
 public:
  virtual bool init(engine::Str frame);
  virtual void setItem(engine::RefPtr<engine::Sprite> item) = 0;  // in place of the one before; null: none
  void setItem(engine::Str picture) { setItem(engine::Sprite::create(picture)); }
  void setItem(engine::SpriteFrame* frame);

  int inset = 0;  // of items that are set from now on: how much of the frame stays free around them

 protected:
  void place(engine::RefPtr<engine::Node> item, int z);
  engine::Vec2 middle() const { return {getContentSize().width / 2, getContentSize().height / 2}; }

  std::string framePicture_;
  engine::Node* item_ = nullptr;
};

}  // namespace GGAME
