// What an object on the map is, as roles answer it and messages carry it.
#pragma once

enum MapObjType {
  MAP_OBJ_NONE = 0,  // ground goods and traps
  MAP_OBJ_PLAYER = 2,
  MAP_OBJ_MONSTER = 3,
  MAP_OBJ_NPC = 4,
  MAP_OBJ_STALL = 7,
  MAP_OBJ_DOOR = 10,
};
