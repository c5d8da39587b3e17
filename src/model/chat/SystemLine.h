// The client's own remarks in the chat.
#pragma once

#include <string>

#include "model/ModelManager.h"
#include "model/chat/Message.h"
#include "model/chat/MessageModel.h"

namespace GMODEL {

inline void addSystemLine(const std::string& text, GGAME::MessageTypeEnum type = GGAME::MSG_SYSTEM) {
  models()->getMessageModel()->addMessage({.type = type, .content = text});
}

}  // namespace GMODEL
