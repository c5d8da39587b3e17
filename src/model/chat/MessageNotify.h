// A view that shows the chat.
#pragma once

#include "model/Notified.h"
#include "model/chat/Message.h"

namespace GMODEL {

class MessageNotify : public Notify {
 public:
  virtual void addMessage(const GGAME::Message& message) = 0;
  virtual bool sendMessage(const std::string& typed) = 0;
  virtual std::string getLastReceiver() = 0;

 protected:
  ~MessageNotify() = default;
};

}  // namespace GMODEL
