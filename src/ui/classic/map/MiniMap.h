// The map in the corner of the classic HUDs.
#pragma once

#include "model/map/MinimapModel.h"

namespace CE {
class GLableOutline;
}

namespace GGAME {

/// It shows the charts of the model, with which it registers. The left button changes its size, the right one its
/// opacity, the middle one walks; a finger opens the whole map.
class MiniMap : public engine::Sprite, public GMODEL::MinimapNotify {
 public:
  static engine::RefPtr<MiniMap> create() { return engine::create<MiniMap>(); }
  bool init() override;

  void changeState();  // small, large, hidden
  bool isShowing() const { return face_ && face_->isVisible(); }

  std::function<void(engine::Node* face)> onMapChanged;  // null: this place has no chart

 private:
  Style chartStyle() const override;
  void addMapSprite(engine::Sprite* holder, int z) override { addChild(holder, z); }
  void changeMapMode(engine::Sprite* holder, Mode mode) override;
  void updateLocationTips(const std::string& text, engine::Vec2 point) override;

  void showBorder();
  void listenToFingers();
  void listenToMouse();
  bool isHit(engine::Vec2 world) const;
  void onMouseUp(engine::MouseEvent* event);
  void onMouseMove(engine::MouseEvent* event);

  engine::Sprite* face_ = nullptr;  // the chart in front
  engine::Node* border_ = nullptr;
  CE::GLableOutline* location_ = nullptr;
  bool pressed_ = false;  // by the mouse
};

}  // namespace GGAME
