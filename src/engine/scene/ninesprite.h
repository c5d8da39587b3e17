// A sprite whose middle stretches while its corners keep their size.
#pragma once

#include <optional>

#include "engine/scene/sprite.h"

namespace engine {

struct NineSprite : Sprite {
  static RefPtr<NineSprite> create();
  static RefPtr<NineSprite> create(Str file);
  void setNinePatch(bool on) { ninePatch_ = on; }  // on at first; off: a plain sprite
  void setCapInsets(Rect middle);                  // in picture pixels; without one the middle third stretches
  void setContentSize(Size size) override;         // from then on new pictures leave it alone

 protected:
  void takePictureSize(Size size) override;
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  bool ninePatch_ = true, hasOwnSize_ = false;
  std::optional<Rect> middle_;
};

}  // namespace engine
