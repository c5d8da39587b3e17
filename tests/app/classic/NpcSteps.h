// What a player does at NPCs and stalls, in either classic family.
#pragma once

#include "support/Player.h"

/// The hero comes up to the NPC and taps it.
void talksTo(Player& player, const std::string& hero, const std::string& npc);
// Both need a hero on Cloud Pass who has 3,000 coins and room in the bag.
void buysRepairsAndStores(Player& player, const std::string& hero);
void buysAtAStallAndKeepsOne(Player& player, const std::string& hero);
