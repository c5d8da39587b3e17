// Tells the player what a server's result code means.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"

namespace GASSIST {

class ErrorMgr : public Singleton<ErrorMgr> {
 public:
  void notifyErrorMsg(unsigned char /*code*/) { PENDING(); }
};

}  // namespace GASSIST
