#include "model/settings/UserConfigMgr.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/chat/SystemLine.h"
#include "scene/ClassicListener.h"

namespace GSET {

void UserConfigMgr::changeSmoothMove() {
  smoothMove = !smoothMove;
  if (!GGAME::ClassicListener::exists()) return;  // only the classic interface announces it
  GMODEL::addSystemLine(text(smoothMove ? TextKey::smooth_move : TextKey::normal_move), GGAME::MSG_TIP);
}

}  // namespace GSET
