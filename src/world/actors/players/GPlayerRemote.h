// Another player, who does what the server reports, one thing after the other.
#pragma once

#include "world/actors/players/GPlayer.h"

namespace GCORE {

class GPlayerRemote : public GPlayer {
 public:
  explicit GPlayerRemote(unsigned short id);

  // Each of these begins at once when the player is free, and else waits for its turn.
  void goCell(GCell cell, GDirection dir);
  void goCell(GCell cell, GDirection dir, bool facing);  // pushing, or pushed
  void goCellReturn(GCell returnCell, GCell chargeCell, GDirection dir);
  void goTransfer(GCell cell);
  void goTurn(GDirection dir);
  void goAttack(GDirection dir, unsigned short skill, unsigned short skillLevel) override;
  void goCast(unsigned short skill, unsigned short skillLevel) override;
  void goCast(unsigned short skill, GDirection dir, unsigned short skillLevel) override;
  void goCast(unsigned short skill, GCell cell, unsigned short skillLevel) override;
  void goStall(const std::string& name, GDirection dir, unsigned short x, unsigned short y);
  void goStallStop();
  void goDead() override;
  void goStiff(unsigned short time);  // only when it is free

  void updateBlood();

  // What it wears. Whoever changes one refreshes the look.
  unsigned short weaponGoodsId = 0, armorGoodsId = 0, fashionWeaponGoodsId = 0, fashionArmorGoodsId = 0;
  unsigned short bambooHatGoodsId = 0;
};

}  // namespace GCORE
