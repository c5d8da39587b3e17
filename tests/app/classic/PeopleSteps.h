// What a player of the classic families does with friends, a guild, the rankings and a trade.
#pragma once

class Player;

// As 沈青, in the world and in no guild
void meetsAnotherPlayer(Player& player);  // looks at her equipment; by touch he whispers to her too
void keepsFriends(Player& player);
void readsRankings(Player& player);
void leadsAGuild(Player& player);
void tradesWithThePedlar(Player& player);  // gives 250 coins and what lies in the bag's first cell
