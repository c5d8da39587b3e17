// What a channel reports: it was opened, brought messages, could not be opened, was closed.
#pragma once

#include <string>

#include "net/wire/GMsg.h"

namespace GNET {

enum NetEventKind : int { NetConnected = 0, NetMessage = 1, NetFailed = 2, NetClosed = 3 };

struct GNetMsg {
  void reset();  // the message goes back to its pool
  bool hasMore() const { return msg && msg->hasNextFrame(); }

  NetEventKind kind = NetConnected;
  std::string name;     // of the channel
  GMsg* msg = nullptr;  // of a message event
};

}  // namespace GNET
