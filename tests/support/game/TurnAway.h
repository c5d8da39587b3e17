// The server throws the player out, wherever it is.
#pragma once

#include "net/GNetWorkMgr.h"

inline void turnAway() {
  GNET::GMsg rejection(GNET::ServerMsgId::Rejected, uint8_t{0});
  rejection.writeFinish();
  rejection.nextFrame();
  rejection.readChar8();
  GNET::GNetWorkMgr::getInstance()->DoGameMessage_Rejected(&rejection);
}
