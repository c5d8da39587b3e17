// What the player means by a line: its first characters choose the channel.
#pragma once

#include "model/chat/Message.h"

namespace GMODEL {

GGAME::Message parseTypedLine(const std::string& typed);

}  // namespace GMODEL
