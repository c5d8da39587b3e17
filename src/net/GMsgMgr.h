// The pool of received messages.
#pragma once

#include "base/GAllocator.h"
#include "net/GMsg.h"

namespace GNET {

class GMsgMgr : public GBASE::GAllocator<GMsg> {
 public:
  static GMsgMgr* getInstance() {
    static auto* messages = new GMsgMgr;
    return messages;
  }
};

}  // namespace GNET
