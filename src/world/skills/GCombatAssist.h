// Plays for the player while the player doesn't.
#pragma once

#include <map>
#include <set>
#include <vector>

#include "base/Singleton.h"
#include "world/map/GPathFindMgr.h"

namespace GCORE {
class GMonster;
class GRole;
}  // namespace GCORE

namespace GASSIST {

class GCombatAssist : public Singleton<GCombatAssist> {
 public:
  void update(float dt);  // in frames without input
  void updateGoods(float dt);
  void onLeaveMap();

  bool runNearestGoodByCell();  // false: there is nothing to pick up
  void onAskedFor(const std::vector<unsigned short>& goods) { fetched_.insert(goods.begin(), goods.end()); }
  bool mayTellOfOthersGoods();  // once for each press of the button, however many there are
  void checkAutoGoods(int container, int cell, unsigned short configId);  // they were used: refill the cell if need be
  void startAutoCheck(int cell);                                          // of the belt: the server has answered
  void releaseAutoCheck(int cell) { beltChecks_.erase(cell); }            // the player has emptied it
  void awaitNoAnswers();                                                  // to what was drunk before the line broke

  // No way leads there. Looking for one takes long, and there may be others.
  void passOver(const GCORE::GRole& role);
  void passOverGoods(GCORE::GCell cell);

  unsigned short assistSkill = 0;  // cast again and again at the target; 0: none

 private:
  struct BeltCheck {
    unsigned short configId = 0;
    int awaited = 0;    // answers of the server
    float elapsed = 0;  // seconds since the last of them
  };

  void keepSkillsUp();
  void autoPractice();
  void autoFight();
  void autoFight_Warrior();
  GCORE::GMonster* getNearestMonster() const;
  bool isPassedOver(const GCORE::GRole& role) const;
  void fightFromAfar(unsigned short skill);
  void approach(const GCORE::GMonster& monster);
  void autoCast();

  std::set<unsigned short> fetched_;     // goods that were asked for since the button was pressed
  bool toldOfOthersGoods_ = false;       // since then
  std::map<int, BeltCheck> beltChecks_;  // by cell
  GCORE::Path path_;                     // toward a monster that is out of range
  GCORE::GMonster* target_ = nullptr;    // may be gone: ask its manager first
  bool seeksOtherGoods_ = false;         // in the next frame
  /// What can't be reached, by kind and id, and when to try it again
  std::map<std::pair<int, unsigned short>, int64_t> passedOver_;
};

}  // namespace GASSIST
