#include "model/settings/UserConfigMgr.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/chat/SystemLine.h"

namespace GSET {

void UserConfigMgr::changeSmoothMove() {
  smoothMove = !smoothMove;
  GMODEL::addSystemLine(text(smoothMove ? TextKey::smooth_move : TextKey::normal_move));
}

}  // namespace GSET
