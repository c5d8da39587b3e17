// The frame of the HUD for fingers: its eight corners, the panels, and what floats over them.
#pragma once

#include "engine/scene/layer.h"
#include "engine/scene/sprite.h"

namespace GGAME {

class BottomLayer;
class BottomLeftLayer;
class BottomRightLayer;
class EntireMap;
class LeftLayer;
class QuorinLayer;
class RightLayer;
class TopLayer;
class TopLeftLayer;
class TopRightLayer;

class LayerAdaptation : public engine::Layer {
 public:
  bool init() override;  // makes the place of the panels
  void fill();           // all the rest, which may ask the root for panels
  void update(float dt) override;
  void fitNotch(bool on);

  // The icon of a skill on its way to a slot
  void setSpriteTouchIcon(engine::SpriteFrame* frame, float scale);
  void updateSpriteTouchIconPoint(float x, float y) { touchIcon_->setPosition(x, y); }
  void hideSpriteTouchIcon() { touchIcon_->setVisible(false); }

  QuorinLayer* quorin = nullptr;

  BottomLayer* bottom = nullptr;
  BottomLeftLayer* bottomLeft = nullptr;
  BottomRightLayer* bottomRight = nullptr;
  LeftLayer* left = nullptr;
  RightLayer* right = nullptr;
  TopLayer* top = nullptr;
  TopLeftLayer* topLeft = nullptr;
  TopRightLayer* topRight = nullptr;

  EntireMap* entireMap = nullptr;

 private:
  void addCorners();
  void addEntireMap();

  engine::Sprite* touchIcon_ = nullptr;
};

}  // namespace GGAME
