// The way into the game, for both classic families.
#pragma once

#include "support/Player.h"

/// From the start of the program to the role scene of the new account "maple".
void registersChangesThePasswordAndLogsIn(Player& player);
/// In an account without heroes: leaves the woman 青竹, a taoist, chosen.
void createsTwoHeroesAndDeletesOne(Player& player);

// In the world
void answersTwoDialogsInARow(Player& player);
void asksToLeave(Player& player);
void leavesTheWorld(Player& player);  // to the role scene
