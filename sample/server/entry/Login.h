// The login server: accounts and passwords.
#pragma once

#include "sample/server/Connection.h"
#include "sample/server/World.h"

namespace sample {

/// Answers one request. A `refusal` other than 0 is the answer's result, whatever was asked.
void answerLogin(World& world, Connection& client, int id, Fields fields, int refusal, int gatewayPort);

}  // namespace sample
