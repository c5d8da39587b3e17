// The root of the touch interface.
#pragma once

#include "ui/common/root/GameRoot.h"

namespace GGAME {

class GameMainViewMobile;
class SkillTouchListMobile;

class WorldViewMobile : public GameRoot {
 public:
  static engine::RefPtr<WorldViewMobile> create() { return engine::create<WorldViewMobile>(); }

  WorldViewMobile();

  GameMainViewMobile* mainView() const;  // the HUD, or null
  JoyStick* getJoyStick() override;
  DualJoyStick* getDualStick() override;
  void switchJoyStick(bool dual) override;
  void fitNotch(bool on, int offset) override;

  SkillTouchListMobile* getSkillPad() const;  // or null
  SkillPad& skillPad() override;

  // The picture under a finger that drags a skill
  void setSpriteTouchIcon(engine::SpriteFrame* frame, float scale);
  void updateSpriteTouchIconPoint(engine::Vec2 point) { touchIcon_->setPosition(point); }
  void hideSpriteTouchIcon() { touchIcon_->setVisible(false); }

 private:
  void addHud() override;
  void addOverlays() override;

  engine::Sprite* touchIcon_ = nullptr;
};

using WorldUIManagerMobile = RootHolder<WorldViewMobile>;

}  // namespace GGAME
