// What a player of the classic families does with the settings, the mall and the tool of game masters.
#pragma once

class Player;

// As the sample's first hero, in the world
void changesSettings(Player& player);
void looksAtTheSimpleSettings(Player& player);
void buysInTheMall(Player& player);

void makesGoodsAsGameMaster(Player& player);  // as "Warden" of the account "master"
