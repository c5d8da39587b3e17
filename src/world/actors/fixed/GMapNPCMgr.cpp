/*
 * Registers announced NPCs with the common manager and looks them up by name.
 */
#include "world/actors/fixed/GMapNPCMgr.h"

namespace GCORE {

void GMapNPCMgr::npcEnter(unsigned short id, const std::string& name, const std::string& look,
                          const std::string& clickText, short x, short y) {
  enter(std::make_unique<GMapNPC>(id, name, look, clickText), {x, y}, "npcEnter");
}

GMapNPC* GMapNPCMgr::findNPC(const std::string& name) const {
  // Goes through them one by one; of several with the same name, the first found wins.
  for (FixedActor* actor : actors_.all())
    if (auto* npc = static_cast<GMapNPC*>(actor); npc->isSameName(name)) return npc;
  return nullptr;
}

}  // namespace GCORE
