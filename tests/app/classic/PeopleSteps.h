// What a player of the classic families does with friends, a guild, the rankings and a trade.
#pragma once

class Player;

// As 沈青, in the world and in no guild
void keepsFriends(Player& player);
void readsRankings(Player& player);
void leadsAGuild(Player& player);
void tradesWithThePedlar(Player& player);  // gives 250 coins and the helmet in the bag's second cell
