// The classic panel in which an NPC talks.
#pragma once

#include <string>

#include "base/Pending.h"

namespace GGAME {

class NPCDialog {
 public:
  /// Asks the player for a text; the answer goes to the scripts with the first three.
  void onOpenInputNotify(int /*npc*/, const std::string& /*title*/, const std::string& /*command*/,
                         const std::string& /*prompt*/) {
    PENDING();
  }
};

}  // namespace GGAME
