// The client's own remarks in the chat.
#pragma once

#include <string>

#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/Message.h"
#include "model/chat/MessageModel.h"

namespace GMODEL {

inline void addSystemLine(const std::string& text, GGAME::MessageTypeEnum type = GGAME::MSG_SYSTEM) {
  models()->getMessageModel()->addMessage({.type = type, .content = text});
}

/// When the player has answered a question whose reason is gone.
inline std::string tooLateText() { return GSET::StringConfigMgr::getInstance()->getPreString("too_late_tip"); }
inline void addTooLateLine() { addSystemLine(tooLateText()); }

}  // namespace GMODEL
