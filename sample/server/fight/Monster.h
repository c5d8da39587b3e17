// A monster or a pet, and what it does by itself.
#pragma once

#include "data/GMonsterConfigMgr.h"
#include "engine/io/json.h"
#include "sample/server/fight/Fighter.h"

namespace sample {

class Monster : public Fighter {
 public:
  /// `habits` is its kind's entry in "world/monsters.json".
  Monster(World& world, const GSET::GMonsterConfig& kind, const engine::Json& habits);

  MapObjType type() const override { return MAP_OBJ_MONSTER; }
  Hero* master() override { return owner; }
  void pushTo(Cell to) override;
  void showTo(Hero& hero) const override;
  Message leaving() const override { return Message(ServerMsgId::MonsterLeave).u16(id); }

  /// Whole again, on the free cell that is nearest.
  void appear(Place place);
  void vanish();
  /// One step or one blow, when the last is over.
  void act();
  /// It flinches, and turns on whoever it was unless it is busy with another.
  void provoke(Fighter& by);

  const GSET::GMonsterConfig& kind;
  const engine::Json habits;
  Place home;
  int roam = 0;           // how far from home it strolls
  bool returns = false;   // some time after its death
  bool resting = false;   // it neither walks nor fights
  Hero* owner = nullptr;  // of a pet
  Fighter* target = nullptr;

 private:
  Message lifeReport() const override { return Message(ServerMsgId::MonsterHPchange).u16(id).u32(uint32_t(hp)); }
  Fighter* notice();
  void fight();
  void stroll();
  void stepToward(Cell goal);

  int64_t busyUntil_ = 0;
};

}  // namespace sample
