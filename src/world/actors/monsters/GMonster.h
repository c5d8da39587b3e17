// A monster or a pet, which does what the server reports, one thing after the other.
#pragma once

#include "res/HeldUnit.h"
#include "world/actors/BehaviorQueue.h"
#include "world/actors/GRole.h"
#include "world/actors/monsters/GMonsterBehavior.h"

namespace GSET {
struct GMonsterConfig;
}

namespace GCORE {

struct MonsterFigure;

// Reports from the server come in through the go… methods. act() plays one at once if the monster
// is free, else it waits in behaviors_. play() starts a state, whose end calls back one of the
// update…End methods, and these ask doBehavior() for the next. So the monster has two places:
// serverCell changes with the report, position_ only when the move has been shown. Flags such as
// dead also run ahead of the picture.
class GMonster : public GRole {
 public:
  enum EnterType : unsigned char { Alive = 0, Lying = 1, Dead = 2 };  // any other: alive and silent

  GMonster(unsigned short id, unsigned short configId);
  // Defined in GMonster.cpp, where MonsterFigure is complete; the unique_ptr to it couldn't be
  // destroyed from this header.
  ~GMonster() override;

  MapObjType getObjType() const override { return MAP_OBJ_MONSTER; }
  unsigned short getID() const override { return id_; }
  std::string getName() const override;
  unsigned short getConfigId() const { return configId_; }
  bool isGod() const;
  bool isNPC() const;
  bool isIgnore() const;
  bool isPet() const { return !ownerName_.empty(); }
  bool isVisible() const { return visible_; }
  bool isHide() const override { return !visible_; }
  // False only in the stone state; it has nothing to do with visible_.
  bool getStateVisible() const { return stateMachine.getStateType() != GStateType::Fossil; }

  // The map and the frame
  void onEnterMap(GMap* map, unsigned char enterType, unsigned life);
  void onLeaveMap() override;
  void update(float dt);
  void updateHostMove() override;
  void updateDisplay();    // the option of simple monsters has changed
  void setAutoShowHide();  // that of hidden bodies

  // Each of these begins at once when the monster is free, and else waits for its turn.
  void goCell(GCell cell);
  void goCell(GCell cell, GDirection dir);  // pushed
  void goTransfer(GCell cell, unsigned char skill, GDirection dir);
  void goCast(unsigned short skill);
  void goCast(unsigned short skill, GDirection dir);
  void goCast(unsigned short skill, GCell cell);
  void goTurn(GDirection dir);
  void goStiff(unsigned short time);
  void goAppear();
  void goClose() { goAppear(); }
  void goFade();
  void goOpen();
  void goDead() override;
  void goDeadEnd();
  void goReborn();
  void goRelive();
  void goFossil();
  void goSwitch(unsigned short configId);
  void goSkeleton();

  void updateBlood();  // after the life was set
  void initBuffers(uint32_t bits);
  void addBuffer(uint32_t id) override;
  void deleteBuffer(uint32_t id) override;
  void setOwner(const std::string& name);
  const std::string& getOwner() const { return ownerName_; }
  void setPetLevel(unsigned short value);

  void recvSkillEffectOver(unsigned short skill) override;

  void setDirection(GDirection dir) override;
  void setHighlight(bool on) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;

  // What the states ask
  GRES::GResUnit* getResColthes() const override { return look_.get(); }
  GRES::GResUnit* getResFollowEffect() const override { return followEffect_.get(); }
  int getMoveSpeed() const override;
  int getAtkSpeed() const override;
  int getCastSpeed() const override { return getAtkSpeed(); }
  int getAtkStiff() const override { return 0; }
  int getCastStiff() const override { return 0; }
  int getIdleSpeed() const override;
  int getDeadSpeed() const override;
  int getRebornSpeed() const override;
  int getHitedSpeed() const;
  // A single waiting action counts as none; from two on, the true number is given.
  int getBufferingBehaviorCount() const override { return behaviors_.size() < 2 ? 0 : behaviors_.size(); }

  // What they show and tell
  void updateSpriteFrame_Body(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_Effect(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_FollowEffect(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_ZaZa(engine::SpriteFrame* frame) override;
  void updatePosition(float dx, float dy, int frame) override;
  void updateMoveEnd(GCell cell) override;
  // Every state that ends by itself must lead to doBehavior(), or the queue would stand still. The
  // ones defined elsewhere first bring the monster's own data up to date.
  void updateAttackEnd() override { doBehavior(); }
  void updateCastEnd() override { doBehavior(); }
  void updateIdleWaitEnd() override { doBehavior(); }
  void updateStiffEnd() override { doBehavior(); }
  void updateRebornEnd() override { doBehavior(); }
  void updateAppearEnd() override;
  void updateFadeEnd() override;
  void updateSwitchEnd() override;
  // Doesn't start the next action itself: it sets deadOver, and update() then lets the queue go
  // on.
  void updateDeadOver() override;

  std::string ascription;  // whose prey it is

 protected:
  void showLife() override;
  bool showsDamage(unsigned damage) const override;
  void cryOut() override { playVoice(VoiceHurt); }
  void flinch(unsigned short skill) override;

 private:
  // Indices into the table's voice column, so the values can't be renumbered; 3 has no name here.
  enum Voice { VoiceIdle = 0, VoiceEnter = 1, VoiceAttack = 2, VoiceHurt = 4, VoiceDeath = 5 };
  // Offsets within a map row, handed to depth::inRow(): lowest for a body on the ground, highest
  // during a step.
  enum RowDepth { LyingDepth = 3, StandingDepth = 14, SteppingDepth = 20 };

  const GSET::GMonsterConfig* config() const;  // null for a kind that the table doesn't know
  int timeOf(uint16_t GSET::GMonsterConfig::*column, int otherwise) const;
  void playVoice(Voice voice) const;

  // What it does: GMonsterActions.cpp
  bool isFree() const { return stateMachine.getIdle() && behaviors_.empty(); }
  void act(const GMonsterBehavior& behavior);
  void doBehavior();
  // waited is true for an action from the queue and false for one that begins with its report;
  // casts and rebirth show their effects differently for the two.
  void play(const GMonsterBehavior& behavior, bool waited);
  void playPushed(GCell cell);
  void playCast(const GMonsterBehavior& cast, bool waited);
  void createSkillCastAnimation(unsigned short skill);
  void moveOnServer(GCell cell);
  void reportMove();
  void comeAlive();

  // How it looks
  void takeLooks();
  void place();
  void stackBody(int row, RowDepth offset);
  void showFrame(engine::Sprite* sprite, engine::SpriteFrame* frame);
  void setVisible(bool visible);
  void makeBloodStrip();
  void updateBuffers(bool force);
  void updateNameColor();
  void showBar();
  bool isGlowing() const;
  void dropOutOfSight();

  // switchConfigId_ keeps the coming kind while the change is shown; configId_ is the old one
  // until updateSwitchEnd().
  unsigned short id_, configId_, switchConfigId_ = 0, petLevel_ = 0;
  std::string ownerName_;
  BehaviorQueue<GMonsterBehavior> behaviors_;
  // Null when the table names no sheet for the kind.
  GRES::HeldUnit look_, followEffect_;
  std::unique_ptr<MonsterFigure> figure_;  // while it is on a map
  engine::Vec2 moveOffset_;                // from its cell, during a step
  float sinceVoice_ = 0;                   // seconds
  // appearing_ holds from the start of an appearance to its end and makes kind 47 glow.
  bool visible_ = true, appearing_ = false;
};

}  // namespace GCORE
