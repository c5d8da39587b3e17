// One line of the chat, as it travels from whoever has something to say to the windows.
#pragma once

#include <string>

#include "engine/base/types.h"

namespace GGAME {

enum MessageTypeEnum : int {  // servers may send others
  MSG_SAY,
  MSG_SYSTEM,
  MSG_SHOUT,
  MSG_RESERVED_3,
  MSG_PRIVATE_IN,
  MSG_PRIVATE_OUT,
  MSG_TIP,
  MSG_GUILD,
  MSG_RESERVED_8,
  MSG_BROADCAST,
  MSG_TEAM,
  MSG_SOUND,
  MSG_CUSTOM_COLOR,
  MSG_COLORFUL,
  MSG_NONE,  // nothing to show
};

struct Message {
  MessageTypeEnum type = MSG_SAY;
  std::string name, target, content;  // sender, receiver of a private line, text
  unsigned short level = 0;           // of the sender
  engine::Color3B backgroundColor;    // both only for MSG_CUSTOM_COLOR
  engine::Color4B textColor{0, 0, 0};
};

}  // namespace GGAME
