// In what the windows of two families differ, though they are one class.
#pragma once

#include <string>

#include "widget/UITools.h"

namespace GGAME {

struct Look {
  const char* folder;  // of layouts and pictures
  float iconScale;     // of goods
  int smallFont;       // of texts that code makes
  int boxFont = 14;    // of what the player types
  int newsFont = 14, newsGap = 10;

  float pageScale = 1;      // of the pages of NPCs
  float pairScale = 1;      // of the bag and the characters' windows, which are open side by side
  float roleTop = 100;      // from the own character's window to the upper edge
  float cornerPage = 310;   // how far an NPC's page in the corner reaches into the screen
  bool offersHang = false;  // an NPC's offers hang from the upper edge, else they stand in the middle
  bool linksFillCells = false;

  bool touchScaled;  // windows grow with the screen; else they keep their pixels
  bool draggable;    // are windows, unless they say otherwise?
  bool goodsByDrag;  // else they are picked up and put down by clicks
  bool keys;         // is it played with mouse and keys, rather than fingers?

  std::string file(const std::string& name) const { return folder + name; }
  float scale() const { return touchScaled ? UITools::getQuorinScale() : 1; }
  /// From the bag and the characters' windows to their sides of the screen. On a phone's there is less room for both.
  float pairGap() const { return scale() < 0.8f ? 100 * scale() : 100; }
  /// Scales a window, or a part of the HUD, and keeps its texts sharp.
  void fit(engine::Node* node) const {
    if (touchScaled) UITools::updateQuorinScale(node);
    sharpen(node);
  }
  void sharpen(engine::Node* node) const {
    if (touchScaled) UITools::rectifyTexts(node);
  }
  void sharpen(engine::Label* label) const {
    if (touchScaled) UITools::rectifyLabelFont(label);
  }
};

}  // namespace GGAME
