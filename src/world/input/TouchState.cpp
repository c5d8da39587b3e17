/*
 * Turns a finished tap on the map into one order, the first that fits. Skills and turns are only
 * noted in mobileState, while digging, the hero's own touch and running are started right here.
 * Whichever it is, the kept skill is forgotten first and the tapped cell is reported last.
 */
#include "world/input/TouchState.h"

#include "model/settings/GControllerSettingMenu.h"
#include "scene/GSceneGame.h"
#include "widget/UIRoot.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMapTool.h"
#include "world/skills/GSkillMgr.h"

namespace GASSIST {

constexpr int turningReach = 3;  // cells

void TouchState::onTouchEnded(engine::Touch* touch, engine::Event* event) {
  auto* hub = GGAME::GGameMgr::getInstance();
  if (!hub->sceneGame || !hub->isGameRunning()) return;
  auto* host = GCORE::GPlayerHost::getInstance();
  MobileState& asked = hub->sceneGame->mobileState;

  const GCORE::GCell cell = GMapTool::worldPos2cellPos(touch->location);
  // Has to precede trackMining() below, or it would clear the new track.
  host->trackClear();
  hub->forgetSkill();
  const GCORE::GDirection toward = cell.DirectionTo(host->getPosition());
  const int armedSkill = GGAME::UIRoot::getInstance()->skillPad().getHangUpSkillId();

  if (host->isMineCell(cell) && GCORE::GSkillMgr::getInstance()->getSkill(SKILL_MINING)) {
    // A copy, so that tapGround() still gets the tapped cell.
    GCORE::GCell rock = cell;
    host->findNearlyMineCell(rock);
    host->trackMining(rock);
  } else if (armedSkill > 0 && armedSkill < SKILL_NONE) {
    asked.skillId = armedSkill;
  } else if (cell == host->getPosition()) {
    host->onTouchEnded(touch, event);
  } else if (GGAME::GControllerSettingMenu::getInstance()->isCan_mobile_auto_move()) {
    hub->getObjLayer()->onMapTouch(cell);
    // The same way three times: no side way is offered if it is blocked.
    if (host->stateMachine.getIdleByNextState(GCORE::GStateType::Run)) host->goRun(toward, toward, toward);
  } else if (cell.Distance(host->getPosition()) <= turningReach && host->stateMachine.getIdle()) {
    asked.state = ActionTurn;
    asked.direction = toward;
  }
  TargetMgr::getInstance()->tapGround(cell);
}

}  // namespace GASSIST
