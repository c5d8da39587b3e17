// Why a sound wasn't played, for those who can do something about it.
#pragma once

#include "engine/base/types.h"

namespace engine::Audio {

/// Did the last `play` fail because its file is no sound? Otherwise a later one may succeed.
bool lastWasUndecodable();

}  // namespace engine::Audio
