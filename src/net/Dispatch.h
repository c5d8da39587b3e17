// Which function takes which message of the game channel.
#pragma once

#include <array>

#include "net/wire/GMsg.h"

namespace GNET {

/// Takes the message behind its id. The answer is 1 when the frame is to end behind it.
using Handler = int (*)(GMsg* msg);

extern const std::array<Handler, 256> gameHandlers;  // by id; null: no such message
Handler extendedHandler(unsigned short id);          // null: to be ignored

int dispatch(Handler handler, int id, GMsg* msg);  // runs it; a message that is cut short is logged and dropped

}  // namespace GNET
