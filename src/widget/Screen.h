// What every widget goes by: how the game is played, and how large it is shown.
#pragma once

struct Screen {
  static inline bool mobile = true;                      // is the family played by touch? Else by mouse and keyboard
  static inline float touchScale = 1, classicScale = 1;  // of the windows
  static inline void* mouseCaptured = nullptr;           // who in the world took the last press of the mouse
};
