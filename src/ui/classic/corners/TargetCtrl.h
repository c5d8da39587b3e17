// The name and the life of whom the player has chosen; a tap on another player's offers what can be done with them.
#pragma once

#include "engine/ui/layout.h"
#include "ui/classic/corners/Gauge.h"

namespace GCORE {
class GPlayerRemote;
class GRole;
}  // namespace GCORE

namespace GGAME {

class PlayerMenu;

class TargetCtrl : public engine::Layout {
 public:
  bool init() override;

  void setTarget(GCORE::GRole* role);  // null: none
  bool hasTarget() const { return targetType_ != 0; }
  void setHP(const GCORE::GRole& role);  // if that is the one shown

  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;

 private:
  GCORE::GPlayerRemote* player() const;  // null for others, and when they have gone
  void addMenu();
  void showDialog(engine::Vec2 world);
  void onCloseClick();

  engine::Label* name_ = nullptr;
  Gauge life_;
  PlayerMenu* menu_ = nullptr;
  uint16_t targetId_ = 0;
  int targetType_ = 0;
};

}  // namespace GGAME
