// The base of the dialogs of the classic entry scenes: a picture in the middle of the screen.
#pragma once

#include "engine/scene/layer.h"
#include "engine/scene/sprite.h"

namespace CE {

class GDlgCommon : public engine::Layer {
 public:
  explicit GDlgCommon(engine::Str picturePath);
  explicit GDlgCommon(engine::RefPtr<engine::SpriteFrame> frame);
  bool init() override;  // false without a picture

  virtual void onEnterPressed() {}
  virtual void onTabPressed() {}

  const engine::RefPtr<engine::Sprite> dialogBackground;

 protected:
  void listenToKeys();
};

}  // namespace CE
