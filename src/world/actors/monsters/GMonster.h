// A monster or a pet, which does what the server reports, one thing after the other.
#pragma once

#include "world/actors/GRole.h"

namespace GCORE {

class GMonster : public GRole {
 public:
  GMonster(unsigned short id, unsigned short configId);

  MapObjType getObjType() const override { return MAP_OBJ_MONSTER; }
  unsigned short getID() const override { return id_; }
  std::string getName() const override;
  unsigned short getConfigId() const { return configId_; }
  bool isGod() const;
  bool isNPC() const;
  bool isIgnore() const;
  bool isPet() const { return !ownerName_.empty(); }
  bool isVisible() const { return visible_; }
  bool getStateVisible() const;
  int getHitedSpeed() const;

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
  void goClose();
  void goFade();
  void goOpen();
  void goDead();
  void goDeadEnd();
  void goReborn();
  void goRelive();
  void goFossil();
  void goSwitch(unsigned short configId);
  void goSkeleton();

  void updateBlood();  // after the life was set
  void addBuffer(uint32_t id);
  void deleteBuffer(uint32_t id);
  void setOwner(const std::string& name);
  const std::string& getOwner() const { return ownerName_; }
  void setPetLevel(unsigned short value);

  // What skills do to it
  void recvSkillHurt(unsigned short skill, unsigned damage, unsigned newHp, bool critical, bool flag);
  void recvSkillNoHurt(unsigned short skill);
  void recvSkillEffectStart(unsigned short skill);
  void recvSkillEffectOver(unsigned short skill);

  std::string ascription;  // whose prey it is

 private:
  unsigned short id_ = 0, configId_ = 0;
  std::string ownerName_;
  bool visible_ = true;
};

}  // namespace GCORE
