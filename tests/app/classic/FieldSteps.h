// What a hero does in the open, in either classic family.
#pragma once

class Player;

void walksAcrossTheMeadow(Player& player);
void fightsWithTheMouse(Player& player);  // as a mage whose first skill is on Ctrl+F2
void diesAndRevives(Player& player);
void isHeldBackInAFight(Player& player);
