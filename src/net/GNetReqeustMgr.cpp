/*
 * Sends requests, holds back further ones while an answer is awaited, and measures the ping on a
 * clock that each new request restarts.
 */
#include "net/GNetReqeustMgr.h"

#include "base/GTime.h"
#include "engine/base/log.h"
#include "net/GNetWorkMgr.h"
#include "scene/ClassicListener.h"

namespace GNET {

void GNetReqeustMgr::request(GMsg&& msg, bool wait) {
  if (requesting_) {
    engine::log("is Requesting\n");
    return;
  }
  startClock();
  GNetWorkMgr::getInstance()->send(msg);
  // Without wait, the next request may follow at once.
  requesting_ = wait && msg.ok();  // one that is too long stays here
}

bool GNetReqeustMgr::isRequesting() const { return requesting_ || GNetWorkMgr::getInstance()->isLineLost(); }

void GNetReqeustMgr::startClock() { requestTime_ = GBASE::GTime::getCurrentTick(); }

int GNetReqeustMgr::ping() const { return int(GBASE::GTime::getCurrentTick() - requestTime_); }

void GNetReqeustMgr::reportPing() const { GGAME::ClassicListener::getInstance()->onPing(ping()); }

// Fractions are cut off: 12999 ms make 12 seconds.
uint32_t GNetReqeustMgr::seconds() { return uint32_t(GBASE::GTime::getCurrentTick() / 1000); }

}  // namespace GNET
