// What a mage does with the classic HUD for fingers, and with the keys of skills on the desktop.
#pragma once

class Player;

// By touch
void opensAnotherPlayersMenu(Player& player);  // in the market
void fightsWithThePad(Player& player);
void fillsThePadAndTheBelt(Player& player);
void opensTheFunctionBar(Player& player);
void showsTheWheelAndTheAvatar(Player& player);  // which no HUD has

// With the mouse
void givesASkillAKey(Player& player);
