// What a player does with the classic maps, the team and the chat, in either classic family.
#pragma once

#include "support/Player.h"

void walksByTheMap(Player& player);  // on Cloud Pass
void chats(Player& player);
void teamsUp(Player& player, const std::string& hero);  // and leaves the team again
