// Tells the player what a server's result code means.
#pragma once

#include "base/Pending.h"

namespace GASSIST {

class ErrorMgr {
 public:
  static ErrorMgr* getInstance() {
    static auto* errors = new ErrorMgr;
    return errors;
  }
  void notifyErrorMsg(unsigned char /*code*/) { PENDING(); }
};

}  // namespace GASSIST
