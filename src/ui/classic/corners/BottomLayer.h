// The lower edge of the classic touch screen.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class BottomState;
class FlashTip;
class GBottonSetMobile;
class GMessageListMobile;
class MobileBelt;

/// It is not scaled as a whole, as it spans the screen.
class BottomLayer : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;

  BottomState* getBottomState() const { return state_; }
  GBottonSetMobile* getButtonSet() const { return buttons_; }
  GMessageListMobile* getMessageList() const;
  MobileBelt* getBelt() const;
  FlashTip* getTips() const;

 private:
  void addStrip();

  BottomState* state_ = nullptr;
  GBottonSetMobile* buttons_ = nullptr;
};

}  // namespace GGAME
