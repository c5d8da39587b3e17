// The scripts that drive the windows of NPCs.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"

class GScript : public Singleton<GScript> {
 public:
  void open() { PENDING(); }
  void callVoidFunc(const char* /*name*/, void* /*object*/) { PENDING(); }
};
