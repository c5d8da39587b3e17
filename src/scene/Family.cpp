/*
 * Keeps the chosen family in one shared object; choosing also sets Screen::mobile and allows mouse
 * events only for families not played by touch.
 */
#include "scene/Family.h"

#include "base/Singleton.h"
#include "engine/scene/director.h"
#include "world/GGameMgr.h"

namespace GGAME {

const Family& Family::current() { return *Singleton<Family>::getInstance(); }

void Family::choose(Family family) {
  Screen::mobile = family.mobile;
  engine::Director::setMouseEvents(!family.mobile);
  *Singleton<Family>::getInstance() = std::move(family);
}

}  // namespace GGAME
