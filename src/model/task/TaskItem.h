// One task, as the server describes it.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct TaskState {
  std::string desc;
  uint8_t state = 0;  // 1 finished
};

struct TaskReward {
  std::string desc, detail;
};

struct TaskItem {
  int id = 0;
  std::string mapName, npcName;  // whom it leads to,
  int cellX = 0, cellY = 0;      // and where the player stands to talk
  int blink = 0;                 // 1: it asks for attention
  std::string title;
  std::vector<TaskState> states;
  std::vector<TaskReward> rewards;
};
