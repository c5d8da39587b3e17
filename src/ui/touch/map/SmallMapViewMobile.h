// The map in the corner of the HUD. A tap opens the full map.
#pragma once

#include "engine/ui/widget.h"
#include "model/map/MinimapModel.h"

namespace GGAME {

/// Its parent takes the size of what it shows.
class SmallMapViewMobile : public engine::Widget, public GMODEL::MinimapNotify {
 public:
  static engine::RefPtr<SmallMapViewMobile> create() { return engine::create<SmallMapViewMobile>(); }
  bool init() override;

  std::function<void()> onSizeChange;

 private:
  void addMapSprite(engine::Sprite* holder, int z) override;
  void changeMapMode(engine::Sprite* holder, Mode mode) override;
};

}  // namespace GGAME
