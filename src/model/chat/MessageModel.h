// The road of every line to the chat windows.
#pragma once

#include "base/Pending.h"
#include "widget/text/Message.h"

namespace GMODEL {

class MessageModel {
 public:
  void addMessage(const GGAME::Message& /*message*/) { PENDING(); }
};

}  // namespace GMODEL
