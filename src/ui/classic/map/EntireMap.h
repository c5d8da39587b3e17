// The whole map over the classic touch HUD: a finger on it chooses where to walk, one beside it closes it.
#pragma once

#include "engine/ui/layout.h"
#include "model/map/EnterMapModel.h"

namespace GGAME {

/// It shows the chart of the model, with which it registers.
class EntireMap : public engine::Layout, public GMODEL::EnterMapNotify {
 public:
  static engine::RefPtr<EntireMap> create() { return engine::create<EntireMap>(); }
  bool init() override;  // hidden
  void setVisible(bool visible) override;
  void show() { setVisible(true); }
  void close() { setVisible(false); }

 private:
  void addMapSprite(engine::Sprite* holder) override { addChild(holder, 1); }
  void setMapVisible(bool visible) override { setVisible(visible); }

  bool onPress(engine::Vec2 world, engine::Event* event);
  void onLift(engine::Vec2 world);
  void showLocation(engine::Vec2 world);

  CE::GLableOutline* location_ = nullptr;
};

}  // namespace GGAME
