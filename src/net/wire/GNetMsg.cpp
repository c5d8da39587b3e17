/*
 * Gives the message back to the pool and empties the pointer, so a second reset() does nothing.
 */
#include "net/wire/GNetMsg.h"

#include <utility>

#include "net/wire/GMsgMgr.h"

namespace GNET {

void GNetMsg::reset() {
  if (msg) GMsgMgr::getInstance()->destroy(std::exchange(msg, nullptr));
}

}  // namespace GNET
