// The five sheets that a player is drawn from, and how they follow from what is worn.
#pragma once

#include <array>
#include <string>

#include "res/HeldUnit.h"

namespace GCORE {

class GStateMachine;

/// The sheets are held only while the player is on a map.
class PlayerLooks {
 public:
  enum Part { Body, ArmorEffect, Weapon, WeaponEffect, Hair, PartCount };

  explicit PlayerLooks(GStateMachine& machine) : machine_(machine) {}  // it hears of every change

  // Goods by their ids; 0 is none. `simple`: whatever is worn looks the same.
  void wearWeapon(unsigned short weapon, bool male, bool simple);
  void wearArmor(unsigned short armor, unsigned short suit, bool male, bool simple);  // the suit covers the armour
  void wearHair(int kind, int sex);

  void hold();
  void release();

  GRES::GResUnit* sheet(Part part) const { return looks_[part].sheet.get(); }
  bool isBMP(Part part) const { return looks_[part].name.starts_with("bmp"); }
  unsigned short shownWeapon() const { return shownWeapon_; }

 private:
  struct Look {
    std::string name;
    GRES::HeldUnit sheet;
  };

  void set(Part part, const std::string& name);
  void fetch(Part part);

  GStateMachine& machine_;
  std::array<Look, PartCount> looks_;
  unsigned short shownWeapon_ = 0;
  bool held_ = false;
};

}  // namespace GCORE
