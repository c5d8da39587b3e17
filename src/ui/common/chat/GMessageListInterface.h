// What a chat line expects of the list that it stands in.
#pragma once

#include "engine/base/types.h"
#include "model/chat/Message.h"

namespace GGAME {

class GMessageListInterface {
 public:
  virtual ~GMessageListInterface() = default;
  virtual bool captureMouseEvent(engine::MouseEvent* /*event*/) { return false; }
  virtual void showDialog(Message /*message*/, engine::MouseEvent* /*event*/) {}  // the menu about the sender
  virtual void showDialog(Message /*message*/, engine::Vec2 /*world*/) {}
  virtual void dismissDialog(engine::MouseEvent* /*event*/) {}
};

}  // namespace GGAME
