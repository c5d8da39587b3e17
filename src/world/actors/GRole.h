// Everything that is drawn on a cell: players, monsters, NPCs, goods, traps and doors.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "base/MapObjType.h"
#include "world/actors/Buffers.h"
#include "world/actors/GEntity.h"
#include "world/effects/GBloodStrip.h"
#include "world/states/GStateMachine.h"

namespace CE {
class GBufferAnimation;
class GSkillAnimation;
}  // namespace CE
namespace GRES {
class GResUnit;
}

namespace GCORE {

/// Times and speeds are the milliseconds that one step or action takes.
class GRole : public GEntity {
 public:
  GRole();
  ~GRole() override;
  GRole(const GRole&) = delete;
  GRole& operator=(const GRole&) = delete;

  virtual MapObjType getObjType() const { return MAP_OBJ_NONE; }
  virtual unsigned short getID() const { return 0; }
  virtual std::string getName() const { return ""; }

  virtual void setLevel(int value) { level = value; }
  virtual void setHP(int value) { hp = value; }
  virtual void setHPMax(int value) { hpMax = value; }
  virtual void setMP(int value) { mp = value; }
  virtual void setMPMax(int value) { mpMax = value; }
  virtual void setExp(unsigned value) { exp = value; }
  virtual void onHPorMPchange(int newHp, int newMp) { setHP(newHp), setMP(newMp); }
  virtual void goDead() {}
  virtual void onExperienceChange(unsigned value) { setExp(value); }
  virtual void onLevelChange(int value) { setLevel(value); }

  virtual void onLeaveMap();
  virtual void updateHostMove() {}  // the view has a new centre
  virtual bool isHide() const { return false; }
  virtual void setHighlight(bool /*on*/) {}

  // Starting a state. With actions waiting in the queue it plays faster.
  void ss_goClear();
  void ss_goIdle(GDirection dir);
  void ss_goShow(GDirection dir);
  void ss_goCollect(GDirection dir);
  void ss_goAttack(GDirection dir, const std::string& effect);
  void ss_goCast(GDirection dir, const std::string& effect);
  void ss_goStiff(GDirection dir, unsigned short time);
  void ss_goAppear(GDirection dir, unsigned short time);
  void ss_goFade(GDirection dir, unsigned short time);
  void ss_goAttackIdle(GDirection dir, unsigned short time);
  void ss_goCell(GDirection dir, GCell target);
  void ss_goCell(GDirection dir, GCell target, unsigned short time);
  void ss_goPush(GDirection dir, GCell target, unsigned short time, bool run);
  void ss_goCollision(GDirection dir, GCell target, unsigned short time);
  void ss_goDead(GDirection dir, const std::string& effect);
  void ss_goReborn(GDirection dir, const std::string& effect);
  void ss_goSwitch(GDirection dir);
  void ss_goDeadEnd(GDirection dir);
  void ss_goFossil(GDirection dir);
  void ss_goHollow(GDirection dir);

  // What the states ask: sheets, times, and how many actions wait
  virtual GRES::GResUnit* getResColthes() const { return nullptr; }
  virtual GRES::GResUnit* getResWeapeon() const { return nullptr; }
  virtual GRES::GResUnit* getResHir() const { return nullptr; }
  virtual GRES::GResUnit* getResWeaponEffect() const { return nullptr; }
  virtual GRES::GResUnit* getResArmorEffect() const { return nullptr; }
  virtual GRES::GResUnit* getResFollowEffect() const { return nullptr; }
  virtual bool getArmorIsBMP() const { return false; }
  virtual bool getWeapeonIsBMP() const { return false; }
  virtual int getMoveSpeed() const { return 700; }
  virtual int getAtkSpeed() const { return 800; }
  virtual int getCastSpeed() const { return 800; }
  virtual int getAtkStiff() const { return 300; }
  virtual int getCastStiff() const { return 300; }
  virtual int getIdleSpeed() const { return 2000; }
  virtual int getDeadSpeed() const { return 500; }
  virtual int getRebornSpeed() const { return 1000; }
  virtual int getBufferingBehaviorCount() const { return 0; }

  // What the states show; null is nothing
  virtual void updateSpriteFrame_All(engine::SpriteFrame*) {}  // the whole figure, seen through what covers it
  virtual void updateSpriteFrame_Body(engine::SpriteFrame*) {}
  virtual void updateSpriteFrame_Weapon(engine::SpriteFrame*) {}
  virtual void updateSpriteFrame_Hair(engine::SpriteFrame*) {}
  virtual void updateSpriteFrame_Effect(engine::SpriteFrame*) {}
  virtual void updateSpriteFrame_FollowEffect(engine::SpriteFrame*) {}
  virtual void updateSpriteFrame_ZaZa(engine::SpriteFrame*) {}  // the damage of something large
  virtual void updateSpriteFrame_WeaponEffect(engine::SpriteFrame*) {}
  virtual void updateSpriteFrame_ArmorEffect(engine::SpriteFrame*) {}
  virtual void updatePosition(float /*dx*/, float /*dy*/, int /*frame*/) {}  // from the cell where the step began

  // A state's play is over. Called in every update until another state is started.
  virtual void updateMoveEnd(GCell /*cell*/) {}
  virtual void updateAttackEnd() {}
  virtual void updateCastEnd() {}
  virtual void updateIdleWaitEnd() {}
  virtual void updateStiffEnd() {}
  virtual void updateAppearEnd() {}
  virtual void updateFadeEnd() {}
  virtual void updateRebornEnd() {}
  virtual void updateSwitchEnd() {}
  virtual void updateShowEnd() {}
  virtual void updateCollectEnd() {}
  virtual void updateDeadOver() {}

  // Fingers or the mouse on its body, see RolePointer.h
  virtual bool onTouchBegan(engine::Touch*, engine::Event*) { return false; }
  virtual void onTouchMoved(engine::Touch*, engine::Event*) {}
  virtual void onTouchEnded(engine::Touch*, engine::Event*) {}
  virtual void onMouseDown(engine::MouseEvent*) {}
  virtual void onMouseMove(engine::MouseEvent*) {}
  virtual void onMouseUp(engine::MouseEvent*);  // lets go of the mouse

  // What skills do to it
  void recvSkillHurt(unsigned short skill, unsigned damage, unsigned newHp, bool critical, bool flag);
  void recvSkillNoHurt(unsigned short skill);
  virtual void recvAegisProtected(unsigned short /*skill*/) {}
  void recvSkillEffectStart(unsigned short skill);
  virtual void recvSkillEffectOver(unsigned short skill);
  void playHit(unsigned short skill);  // its picture alone

  // Lasting effects
  virtual void addBuffer(uint32_t /*id*/) {}
  virtual void deleteBuffer(uint32_t /*id*/) {}
  bool findBuffer(uint32_t id) const { return bufferAnimations_.contains(id); }  // is it shown?
  bool findBufferId(uint32_t id) const { return bufferIds_.contains(id); }
  bool hasPoisonBuffer() const { return findBufferId(BUF_POISON_RED) || findBufferId(BUF_POISON_GREEN); }
  engine::Color3B bufferTint() const;  // white for none

  // Effects that go where the role goes
  CE::GSkillAnimation* addRoleSkillAnimation(std::unique_ptr<CE::GSkillAnimation> animation);
  /// Plays one once where the role is drawn. Null without a name or an object layer.
  CE::GSkillAnimation* playEffect(const std::string& name, const std::string& prefix, int framesPerSecond);
  virtual void onDeleteFixedAnimation();  // those of a stall
  void updateRoleAnimation(float dt);     // and deletes those that have ended
  bool hasRoleAnimations() const { return !skillAnimations_.empty(); }

  int level = 0, hp = 0, mp = 0, hpMax = 0, mpMax = 0;
  unsigned exp = 0;
  bool dead = false, deadOver = false;  // the second: it has finished falling
  bool inTransit = false;               // on its way to the server's cell, which it doesn't block yet
  CE::GBloodStrip bloodStrip;
  GStateMachine stateMachine{this};

 protected:
  // How players and monsters differ when they are hit
  virtual void showLife() {}
  virtual bool showsDamage(unsigned /*damage*/) const { return true; }
  virtual void cryOut() {}
  virtual void flinch(unsigned short /*skill*/) {}
  virtual int effectDepth() const;

  static const std::string& effectOf(unsigned short skill, int skillLevel = 1);

  void placeRoleAnimations(engine::Vec2 point, int z = -1);
  /// Puts the sprite so that the anchor of its frame lies on the point where the role is drawn, in whole pixels.
  void updateSpritePosition(engine::Sprite* sprite) const;

  std::vector<std::unique_ptr<CE::GSkillAnimation>> skillAnimations_;
  std::map<uint32_t, std::unique_ptr<CE::GBufferAnimation>> bufferAnimations_;
  std::set<uint32_t> bufferIds_;
};

}  // namespace GCORE
