// The gateway: the roles of an account and the world that they enter.
#pragma once

#include <list>

#include "sample/server/Connection.h"
#include "sample/server/World.h"

namespace sample {

/// Answers one request. A `refusal` other than 0 is the answer's result, whatever was asked.
void answerGame(World& world, Connection& client, int id, Fields fields, int refusal);

/// What happens by itself as time passes, many times a second. Rules count in `now` (ms), never in ticks.
void tickGame(World& world, std::list<Connection>& clients, int64_t now);

}  // namespace sample
