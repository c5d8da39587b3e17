// Holds the root of the touch interface while the game scene runs.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"

namespace GGAME {

class NpcViewMobile;

class WorldViewMobile {
 public:
  // The windows of NPCs, each made when first asked for
  NpcViewMobile* getNpcView() { return npcView(); }
  NpcViewMobile* getNpcPopView() { return npcView(); }
  NpcViewMobile* getNpcTreasureView() { return npcView(); }

  void setLoading(bool /*shown*/) { PENDING(); }  // the spinner over everything

 private:
  NpcViewMobile* npcView() {
    PENDING();
    return nullptr;
  }
};

class WorldUIManagerMobile : public Singleton<WorldUIManagerMobile> {
 public:
  WorldViewMobile* rootView = nullptr;  // test it
};

}  // namespace GGAME
