// What the server's scripts have to say.
#include "model/settings/GUserLocalMgr.h"
#include "model/trade/StallModel.h"
#include "net/messages/Common.h"

namespace GNET {

// Shows the line that a script sends and, if the message is of the kind with a value, stores its
// key and value as a setting first.
void GNetBehaviorMgr::onScriptNotify(GMsg* msg) {
  constexpr u8 withValue = 1;
  const auto [kind, line, key, value] = read<u8, Text, Text, LongText>(msg);
  if (kind == withValue) {
    GCORE::GUserLocalMgr::getInstance()->setScriptCfg(key, value);
    // Told after the setting is stored, so that the model can find the new value.
    if (key == "key_cell_script") models()->getStallModel()->onOpenCellChanged();
  }
  addSystemLine(line);
}

void GNetBehaviorMgr::onLuaCustomMessage(GMsg* msg) { read<Text, LongText>(msg); }

}  // namespace GNET
