/*
 * Gives an event's message back to the pool just once.
 */
#include "net/GNetMsg.h"

#include <utility>

#include "net/GMsgMgr.h"

namespace GNET {

void GNetMsg::reset() {
  if (msg) GMsgMgr::getInstance()->destroy(std::exchange(msg, nullptr));
}

}  // namespace GNET
