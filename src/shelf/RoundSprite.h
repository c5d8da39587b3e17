// Not in the program: an icon cut to the shape of its frame.
#pragma once

#include "widget/picture/ItemSprite.h"

namespace GGAME {

class RoundSprite : public ItemSprite {
 public:
  static engine::RefPtr<RoundSprite> create(engine::Str frame) { return engine::create<RoundSprite>(frame); }
  using ItemSprite::setItem;
  void setItem(engine::RefPtr<engine::Sprite> item) override;
  virtual void reset() { place(nullptr, 0); }
};

}  // namespace GGAME
