// The one option that lasts only while the program runs.
#pragma once

#include "base/Singleton.h"

namespace GSET {

class UserConfigMgr : public Singleton<UserConfigMgr> {
 public:
  void changeSmoothMove();  // and says so in the chat

  bool smoothMove = false;
};

}  // namespace GSET
