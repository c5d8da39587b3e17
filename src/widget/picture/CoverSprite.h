// An icon to press: it shrinks and darkens under the finger, and the ground behind it may turn.
#pragma once

#include <functional>

#include "engine/scene/clippingnode.h"
#include "widget/picture/ItemSprite.h"

namespace GGAME {

class CoverSprite : public ItemSprite {
 public:
  static engine::RefPtr<CoverSprite> create(engine::Str picture) { return engine::create<CoverSprite>(picture); }
  bool init(engine::Str picture) override;
  using ItemSprite::setItem;
  void setItem(engine::RefPtr<engine::Sprite> item) override;
  void setRotateBg(bool on);

  std::function<void()> onClick;

 private:
  bool press(engine::Vec2 finger);
  void springBack();
  void click();

  engine::ClippingNode* cover_ = nullptr;
  engine::Sprite* background_ = nullptr;  // made when first asked for
  bool rotateBg_ = false;
  int64_t lastPress_ = 0;
};

}  // namespace GGAME
