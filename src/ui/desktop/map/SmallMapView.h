// The map in the corner of the desktop's HUD, with the name of the place.
#pragma once

#include "engine/ui/widget.h"
#include "model/map/MinimapModel.h"

namespace CE {
class GLableOutline;
}

namespace GGAME {

/// The left button changes its size, the right one its opacity, the middle one walks. Its parent takes its size.
class SmallMapView : public engine::Widget, public GMODEL::MinimapNotify {
 public:
  static engine::RefPtr<SmallMapView> create() { return engine::create<SmallMapView>(); }
  bool init() override;

  void setLocation(const std::string& name, const std::string& position);

 private:
  void addMapSprite(engine::Sprite* holder, int z) override;
  void changeMapMode(engine::Sprite* holder, Mode mode) override;
  void updateLocationTips(const std::string& text, engine::Vec2 point) override;

  CE::GLableOutline* addLabel(float fontSize, int z);
  void onMouseDown(engine::MouseEvent* event);
  void onMouseUp(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);

  CE::GLableOutline *name_ = nullptr, *position_ = nullptr, *tip_ = nullptr;
  bool pressed_ = false;
};

}  // namespace GGAME
