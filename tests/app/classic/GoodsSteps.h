// What 沈青, fresh in the world, does with his goods in either classic family. Each step closes what it opened.
#pragma once

#include "support/Player.h"

void equipsAndMovesGoods(Player& player);
void readsTheCharacterPanel(Player& player);
void seesTheBagAsAPlainTable(Player& player);  // with the mouse; no bag has one
