// The window of an NPC, built as its document says.
#pragma once

#include <string>

#include "base/Pending.h"

namespace GGAME {

class NpcViewMobile {
 public:
  void openView(const std::string& /*name*/, unsigned short /*npc*/, const std::string& /*document*/) { PENDING(); }
  void closeView() { PENDING(); }
  void startCompass(int /*end*/) { PENDING(); }
  void startTreasureGoods(int /*goods*/) { PENDING(); }
};

}  // namespace GGAME
