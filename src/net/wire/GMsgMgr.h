// The pool of received messages.
#pragma once

#include "base/GAllocator.h"
#include "base/Singleton.h"
#include "net/wire/GMsg.h"

namespace GNET {

class GMsgMgr : public GBASE::GAllocator<GMsg>, public Singleton<GMsgMgr> {
 public:
};

}  // namespace GNET
