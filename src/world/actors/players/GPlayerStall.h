// The figure that keeps a stall for a player who has gone offline.
#pragma once

#include "world/actors/players/GPlayer.h"

namespace GCORE {

/// As the server describes it.
struct StallFigure {
  unsigned short id = 0;
  std::string ownerName, stallName;
  GCell cell;
  GDirection dir = 0;
  unsigned short weaponId = 0, armorId = 0, thirdId = 0;
  uint8_t hair = 0, sex = 0;
};

// Takes name, cell, look and stall from a StallFigure when it is built, and has no queue of
// behaviours.
class GPlayerStall : public GPlayer {
 public:
  explicit GPlayerStall(const StallFigure& figure);

  MapObjType getObjType() const override { return MAP_OBJ_STALL; }
  void onEnterMap(GMap* map, engine::Node* layer) override;
  void update(float dt) override;
  // The figure stands in its cell, so there is no offset of a step to add, as there is for a
  // remote player.
  void updateHostMove() override { placeFigure(cellPoint()); }

  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseDown(engine::MouseEvent* event) override;

  const std::string& getStallName() const { return stallName_; }

 protected:
  Outfit outfit() const override { return outfit_; }

 private:
  void lookAtGoods() const;

  // Kept from construction because the stall is put up only when the figure enters the map.
  std::string stallName_;
  // Filled in the constructor with weapon and armor alone; whatever else an Outfit holds keeps its
  // default.
  Outfit outfit_;
};

}  // namespace GCORE
