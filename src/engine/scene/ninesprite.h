// A sprite whose middle stretches while its corners keep their size.
#pragma once

#include <optional>

#include "engine/scene/sprite.h"

namespace engine {

struct NineSprite : Sprite {
  static RefPtr<NineSprite> create();
  static RefPtr<NineSprite> create(Str file);
  void setNinePatch(bool on) { ninePatch_ = on; }  // on at first; off: a plain sprite
  void setCapInsets(Rect middle) { middle_ = middle; }  // in picture pixels; at first the middle third stretches

 protected:
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  bool ninePatch_ = true;
  std::optional<Rect> middle_;
};

}  // namespace engine
