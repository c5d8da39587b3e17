// Tells the player what a server's result code means.
#pragma once

#include <string>

#include "base/Singleton.h"

namespace GASSIST {

/// A code for which there is nothing to say only goes to the log.
class ErrorMgr : public Singleton<ErrorMgr> {
 public:
  static std::string textOf(unsigned char code);
  void notifyErrorMsg(unsigned char code, const std::string& before = "");  // stands in front of the code's text
  void notifyErrorMsg(unsigned char code, const std::string& a, const std::string& b) { notifyErrorMsg(code, a + b); }
  void notifyErrorMsgInfo(unsigned char code, const std::string& text);  // in place of the code's text
};

}  // namespace GASSIST
