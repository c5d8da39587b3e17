// The corner of the small map, with the buttons for leaving and for the sound.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class FlashTip;
class MiniMap;

class TopRightLayer : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;

  MiniMap* getMiniMap() const { return map_; }
  FlashTip* getTips() const { return tips_; }
  void onMiniMapSwitch(bool shown);  // what stands beside it follows

 private:
  void addLeaveButton();
  void addSoundButton();
  void setSound(bool on);
  void showSound();

  MiniMap* map_ = nullptr;
  FlashTip* tips_ = nullptr;
  Node *leave_ = nullptr, *soundOff_ = nullptr, *soundOn_ = nullptr;
};

}  // namespace GGAME
