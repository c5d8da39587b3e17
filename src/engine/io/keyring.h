// The desktop's key service, which keeps the key of what we seal.
#pragma once

#include "engine/io/files.h"

namespace engine {

/// The key that the service keeps for this program; with `make` a new one when there is none yet. Empty without a
/// service. It may ask the user to unlock it, and waits for that.
Data keyFromKeyring(bool make);

}  // namespace engine
