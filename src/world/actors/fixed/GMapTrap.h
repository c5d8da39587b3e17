// A skill that lies on a cell, playing its effect over and over.
#pragma once

#include "res/HeldUnit.h"
#include "world/actors/fixed/FixedActor.h"

namespace GCORE {

class GMapTrap : public FixedActor {
 public:
  GMapTrap(unsigned short id, unsigned short skill, unsigned short effectLevel)
      : FixedActor(id), skill_(skill), effectLevel_(effectLevel) {}

  void onEnterMap(GMap* map) override;
  void onLeaveMap() override;
  void update(float dt) override;
  void updateHostMove() override;
  bool blocks() const;  // its cell

 private:
  std::vector<engine::RefPtr<engine::SpriteFrame>> chooseFrames() const;

  const unsigned short skill_, effectLevel_;
  GRES::HeldUnit effect_;
  engine::RefPtr<engine::Sprite> sprite_;
  bool playing_ = false;
};

}  // namespace GCORE
