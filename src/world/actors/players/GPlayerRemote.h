// Another player, who does what the server reports, one thing after the other.
#pragma once

#include "world/actors/BehaviorQueue.h"
#include "world/actors/players/GPlayer.h"
#include "world/actors/players/GPlayerBehavior.h"

namespace GCORE {

class GPlayerRemote : public GPlayer {
 public:
  explicit GPlayerRemote(unsigned short id);

  using GPlayer::onEnterMap;
  void onEnterMap(GMap* map, engine::Node* layer, unsigned char enterMode);  // 2: it lies dead
  void onLeaveMap() override;
  void update(float dt) override;
  void updateHostMove() override;

  // Each of these begins at once when the player is free, and else waits for its turn.
  void goCell(GCell cell, GDirection dir);
  void goCell(GCell cell, GDirection dir, bool facing) override;
  void goCellReturn(GCell returnCell, GCell chargeCell, GDirection dir) override;
  void goTransfer(GCell cell);
  void goTurn(GDirection dir);
  void goAttack(GDirection dir, unsigned short skill, unsigned short skillLevel) override;
  void goCast(unsigned short skill, unsigned short skillLevel) override;
  void goCast(unsigned short skill, GDirection dir, unsigned short skillLevel) override;
  void goCast(unsigned short skill, GCell cell, unsigned short skillLevel) override;
  void goStall(const std::string& name, GDirection dir, unsigned short x, unsigned short y) override;
  void goStallStop() override;
  void goDead() override;
  void goStiff(unsigned short time) override;  // only when it is free
  void onActivePlayer() override;

  // For the states
  int getBufferingBehaviorCount() const override { return behaviorQueue_.size(); }
  void updatePosition(float dx, float dy, int frame) override;
  void updateMoveEnd(GCell cell) override;
  void updateAttackEnd() override { endAction(); }
  void updateCastEnd() override { endAction(); }
  void updateIdleWaitEnd() override { doBehavior(); }
  void updateStiffEnd() override { doBehavior(); }

  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseDown(engine::MouseEvent* event) override;

  // What it wears. Whoever changes one refreshes the look.
  unsigned short weaponGoodsId = 0, armorGoodsId = 0, fashionWeaponGoodsId = 0, fashionArmorGoodsId = 0;
  unsigned short bambooHatGoodsId = 0;

 protected:
  void showLife() override;
  void flinch(unsigned short skill) override;
  Outfit outfit() const override { return {weaponGoodsId, armorGoodsId, fashionArmorGoodsId}; }

 private:
  bool isFree() const { return behaviorQueue_.empty() && stateMachine.getIdle(); }
  bool isFreeFor(GStateType next) const { return behaviorQueue_.empty() && stateMachine.getIdleByNextState(next); }
  void takeServerCell(GCell cell);
  void playOrQueue(bool free, GPlayerBehavior behavior);
  void doBehavior();  // the next one that waits, or rests
  void play(const GPlayerBehavior& behavior);
  void land(GCell cell);
  void endAction();

  void showOnMinimap();
  void dropFromAttention();  // it is no longer on the minimap, nor the target
  void closeStallViews() const;
  void onLeftClick(engine::MouseEvent* event);
  void onRightClick(engine::MouseEvent* event);

  BehaviorQueue<GPlayerBehavior> behaviorQueue_;
  engine::Vec2 moveOffset_;  // from its cell, during a step
};

}  // namespace GCORE
