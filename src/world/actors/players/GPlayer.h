// What all player figures have in common: the local player, the others, and those who stand in for an offline stall.
#pragma once

#include "world/actors/GRole.h"
#include "world/actors/players/GPlayerCrushMgr.h"
#include "world/actors/players/GPlayerPushMgr.h"
#include "world/actors/players/PlayerIcons.h"
#include "world/actors/players/PlayerLooks.h"

namespace GCORE {

class PlayerFigure;

/// Others than the local player are hidden in the last two.
enum PlayMode : int { PlayActive = 0, PlayWaiting = 1, PlayHidden = 2 };
enum Occupation : int { OccuWarrior = 1, OccuMagic = 2, OccuTaoist = 3, OccuNone = 4 };
enum Sex : int { SexMale = 1, SexFemale = 2, SexNone = 3 };

class GPlayer : public GRole {
 public:
  GPlayer();
  ~GPlayer() override;

  MapObjType getObjType() const override { return MAP_OBJ_PLAYER; }
  unsigned short getID() const override { return id_; }
  std::string getName() const override { return roleName_; }
  virtual void setID(unsigned short id) { id_ = id; }

  // What the name plate shows
  virtual void setRoleName(const std::string& name);
  virtual void setGuildName(const std::string& name);
  const std::string& getGuildName() const { return guildName_; }
  void setStallName(const std::string& name);
  void setOfficial(uint8_t value);
  void setTransmigration(uint8_t value);
  void setGodLevel(uint8_t value);
  void setDashenmoLv(uint8_t value);
  void setXiaoshenmoLv(uint8_t value);
  void setXiantianLv(uint8_t value);
  void setXuelongLv(uint8_t value);
  void setKiller(uint16_t count);
  void setDeader(uint16_t count);
  void setPKVal(uint16_t value);
  void setGreyVal(uint8_t value);
  void setAutoUpdateDisplay(bool highlight);
  void updateNameDisplay() { setAutoUpdateDisplay(false); }
  void updatePlayerMode() { onActivePlayer(); }  // figure, bar and name
  void updateNameColor();
  void say(const std::string& text);

  // Looks. The three refreshes make them of the goods that are worn.
  void updateWeapeon();
  void updateArmor();
  void updateHair();
  virtual void setHair(int kind);
  virtual void setFashion(int shown);

  // Lasting effects, and the icons over the head
  void initBuffers(uint32_t bits);
  void addBuffer(uint32_t id) override;
  void deleteBuffer(uint32_t id) override;
  void updateBuffers();
  bool checkBuffer(uint32_t id) const { return findBufferId(id); }
  virtual void setStartLBuffers(const std::vector<uint8_t>& ids);
  void addLBuffer(uint8_t id);
  void deleteLBuffer(uint8_t id);
  void updateLBuffer();
  void clearLBuffer();  // hides them
  bool isBusinessMan() const;

  // The map. The four areas are those in which the local player stands.
  virtual void onEnterMap(GMap* map, engine::Node* layer);
  void onLeaveMap() override;
  virtual void onActivePlayer();
  bool isHide() const override { return playMode == PlayWaiting || playMode == PlayHidden; }
  bool inWarArea() const;
  bool inSafeArea() const;
  bool inQRNArea() const;
  bool inMiningArea() const;
  bool isStalling() const { return stallAnimation_; }

  // Each frame
  virtual void update(float dt);

  // What the server orders
  virtual void goCell(GCell /*cell*/, GDirection, bool /*facing*/) {}  // pushing, or pushed
  virtual void goCellReturn(GCell /*returnCell*/, GCell /*chargeCell*/, GDirection) {}
  virtual void goStiff(unsigned short /*time*/) {}
  virtual void goStall(const std::string& /*name*/, GDirection, unsigned short /*x*/, unsigned short /*y*/) {}
  virtual void goStallStop() {}
  virtual void updateBlood() { showLife(); }  // after the life was set

  // Plays an action, here and now. The level chooses the effect.
  void goIdle() { ss_goIdle(direction_); }
  void goDeadEnd() { ss_goDeadEnd(direction_); }
  virtual void goCollect(GDirection dir);
  virtual void goAttack(GDirection dir, unsigned short skill, unsigned short skillLevel);
  virtual void goCast(unsigned short skill, unsigned short skillLevel);
  virtual void goCast(unsigned short skill, GDirection dir, unsigned short skillLevel);
  virtual void goCast(unsigned short skill, GCell cell, unsigned short skillLevel);
  virtual void setMoveFlag() {}

  // What skills do to it
  void recvAegisProtected(unsigned short skill) override;
  void onLevelChange(int value) override;

  void setDirection(GDirection dir) override;
  void setHighlight(bool on) override;
  void resetZOrder(GCell cell, int frame = -1);  // the frame of a step
  void onDeleteFixedAnimation() override;

  // For the states
  GRES::GResUnit* getResColthes() const override { return looks_.sheet(PlayerLooks::Body); }
  GRES::GResUnit* getResWeapeon() const override { return looks_.sheet(PlayerLooks::Weapon); }
  GRES::GResUnit* getResHir() const override { return looks_.sheet(PlayerLooks::Hair); }
  GRES::GResUnit* getResWeaponEffect() const override { return looks_.sheet(PlayerLooks::WeaponEffect); }
  GRES::GResUnit* getResArmorEffect() const override { return looks_.sheet(PlayerLooks::ArmorEffect); }
  bool getArmorIsBMP() const override { return looks_.isBMP(PlayerLooks::ArmorEffect); }
  bool getWeapeonIsBMP() const override { return looks_.isBMP(PlayerLooks::WeaponEffect); }
  int getMoveSpeed() const override;
  int getAtkSpeed() const override;
  int getCastSpeed() const override;
  int getAtkStiff() const override;
  int getCastStiff() const override;
  void updateSpriteFrame_All(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_Body(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_Weapon(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_Hair(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_Effect(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_WeaponEffect(engine::SpriteFrame* frame) override;
  void updateSpriteFrame_ArmorEffect(engine::SpriteFrame* frame) override;

  const PlayerFigure* figure() const { return figure_.get(); }  // null off the map

  PlayMode playMode = PlayWaiting;
  int occupation = OccuNone, sex = SexNone;
  int fashion = 0, hair = 0;
  uint16_t pkValue = 0, killer = 0, deader = 0;
  uint8_t greyValue = 0, official = 0, transmigration = 0, godLevel = 0;
  uint8_t dashenmoLv = 0, xiaoshenmoLv = 0, xiantianLv = 0, xuelongLv = 0;
  uint16_t atkSpeedAddition = 0, castSpeedAddition = 0;  // percent

 protected:
  /// Ids of the goods table; 0 is nothing.
  struct Outfit {
    unsigned short weapon = 0, armor = 0, fashionArmor = 0;
  };
  virtual Outfit outfit() const { return {}; }

  // Where the local player's figure differs from the others'
  virtual void listenToPointer();
  virtual void layDown();  // stacks the figure as a dead one
  virtual bool looksSimple() const;
  virtual bool takesTint() const { return !stateMachine.getMoving(); }

  void showLife() override { bloodStrip.setHP(hp, hpMax); }
  void cryOut() override;
  int effectDepth() const override;

  engine::Sprite* bodySprite() const;  // null off the map, as the next
  engine::Node* objLayer() const;
  engine::Vec2 cellPoint() const;
  /// Draws the figure at this point, with its plate, bubble, bar, icons and effects.
  void placeFigure(engine::Vec2 point);
  void playPushEffect();
  void showStall(const std::string& name) { showStall(name, direction_); }
  void showStall(const std::string& name, GDirection dir);
  void hideStall();
  std::vector<uint8_t> shownLBuffers() const;  // in the order of their ids
  engine::Sprite* showFrame(int part, engine::SpriteFrame* frame);

  std::unique_ptr<PlayerFigure> figure_;
  GPlayerCrushMgr crush_{this};
  GPlayerPushMgr push_{this};
  CE::GSkillAnimation* stallAnimation_ = nullptr;  // one of the role's animations

 private:
  bool isStandIn() const { return getObjType() == MAP_OBJ_STALL; }
  void createRoleSprite(engine::Node& layer);
  void destroyRoleSprite();
  void updateBufferAnimations(float dt);
  void playCast(unsigned short skill, unsigned short skillLevel, bool inPose);
  void tellMinimap();

  unsigned short id_ = 0;
  std::string roleName_, guildName_;
  PlayerLooks looks_{stateMachine};
  PlayerIcons icons_;
};

}  // namespace GCORE
