// What the colour of a player's name tells the local player.
#pragma once

#include "engine/base/types.h"

namespace GCORE {

class GPlayer;

/// Murderers are red; then comes the side in a siege or a guild war, then lesser crimes. White tells nothing.
engine::Color3B nameColorOf(const GPlayer& player);

}  // namespace GCORE
