/*
 * Carries out orders about monsters given by id: each looks the monster up in the table and passes
 * the work on, or does nothing when the lookup gives null. Entering builds the monster, puts it on
 * the host's map and then registers it with the battle nodes; leaving undoes this before the table
 * entry goes. The frame and display calls run over the whole table.
 */
#include "world/actors/monsters/GMonsterMgr.h"

#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"

namespace GCORE {

void GMonsterMgr::monsterEnter(unsigned short id, unsigned short configId, short x, short y, GDirection dir,
                               uint32_t buffers, unsigned char enterType, unsigned hp) {
  if (!GGAME::GGameMgr::getInstance()->getObjLayer()) return engine::log("monster %d came before the map", id);
  // The old holder of the id goes through the full exit, so the game manager and the battle nodes
  // drop it before a new monster takes the id.
  if (monsters_.isTaken(id, "monsterEnter")) monsterExit(id);
  GMonster* monster = monsters_.add(id, std::make_unique<GMonster>(id, configId));
  monster->setPosition(x, y);
  // monsterExit hands serverCell to the battle nodes, so it has to match the x and y registered
  // below from the start.
  monster->serverCell = monster->previousServerCell = {x, y};
  monster->setDirection(dir);
  monster->onEnterMap(GPlayerHost::getInstance()->getMap(), enterType, hp);
  monster->initBuffers(buffers);
  GBattleNodeMgr::getInstance()->onEnterMonster(monster, x, y);
}

void GMonsterMgr::monsterExit(unsigned short id) {
  GMonster* monster = monsters_.expect(id, "monsterExit");
  if (!monster) return;
  monster->onLeaveMap();
  GGAME::GGameMgr::getInstance()->onRoleLeave(monster);
  GBattleNodeMgr::getInstance()->onLeaveMonster(monster, monster->serverCell.x, monster->serverCell.y);
  // The entry goes last, since the calls above still use the monster that the table owns.
  monsters_.take(id);
}

void GMonsterMgr::monsterMove(unsigned short id, short x, short y, GDirection /*dir*/) {
  if (GMonster* monster = monsters_.expect(id, "monsterMove")) monster->goCell({x, y});
}

void GMonsterMgr::monsterMoveReverse(unsigned short id, short x, short y, GDirection dir) {
  GMonster* monster = monsters_.expect(id, "monsterMoveReverse");
  if (!monster) return;
  // Unlike monsterMove, which ignores its direction, this passes it on. The stiffness that follows
  // takes its time from the monster's own hit speed.
  monster->goCell({x, y}, dir);
  monster->goStiff(uint16_t(monster->getHitedSpeed()));
}

void GMonsterMgr::monsterStiff(unsigned short id, unsigned short time) {
  if (GMonster* monster = monsters_.expect(id, "monsterStiff")) monster->goStiff(time);
}

// Compares addresses without following the pointer, so a caller may ask about a monster that has
// since gone.
bool GMonsterMgr::findMonster(const GMonster* monster) const { return std::ranges::count(all(), monster) > 0; }

void GMonsterMgr::update(float dt) {
  for (GMonster* monster : all()) monster->update(dt);
}

void GMonsterMgr::updateRoleAnimation(float dt) {
  for (GMonster* monster : all()) monster->updateRoleAnimation(dt);
}

void GMonsterMgr::updateHostMove() { std::ranges::for_each(all(), &GMonster::updateHostMove); }
void GMonsterMgr::updateSimpleDisplay() { std::ranges::for_each(all(), &GMonster::updateDisplay); }
void GMonsterMgr::setAutoShowHide() { std::ranges::for_each(all(), &GMonster::setAutoShowHide); }

void GMonsterMgr::onLeaveMap() {
  // Each id goes through monsterExit, so clearing the map tells the same parties as a single exit.
  monsters_.removeAll([this](unsigned short id) { monsterExit(id); });
}

}  // namespace GCORE
