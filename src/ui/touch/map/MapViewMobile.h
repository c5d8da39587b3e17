// The whole map over the screen: a finger on it chooses where to walk, a tap beside it closes it.
#pragma once

#include "model/map/EnterMapModel.h"
#include "ui/common/WindowFrame.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

class MapViewMobile : public WindowFrame, public GMODEL::EnterMapNotify {
 public:
  static engine::RefPtr<MapViewMobile> create() { return engine::create<MapViewMobile>(); }
  MapViewMobile() : WindowFrame(touchLook) {}
  bool init() override;
  void openView() override { showView(); }

 private:
  void addMapSprite(engine::Sprite* holder) override { panel_->addChild(holder); }
  void setMapVisible(bool visible) override { visible ? showView() : closeView(); }

  engine::Widget* panel_ = nullptr;
};

}  // namespace GGAME
