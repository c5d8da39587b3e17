// The gateway: the heroes of an account, and the way into the world and out of it.
#pragma once

#include "sample/server/Connection.h"
#include "sample/server/World.h"

namespace sample {

/// Answers one request. A `refusal` other than 0 is the answer's result, whatever was asked.
void answerGame(World& world, Connection& client, int id, Fields fields, int refusal);

}  // namespace sample
