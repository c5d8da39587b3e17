// In what the windows of two families differ, though they are one class.
#pragma once

#include <string>

#include "widget/UITools.h"

namespace GGAME {

struct Look {
  const char* folder;  // of layouts and pictures
  float iconScale;     // of goods
  int smallFont;       // of texts that code makes
  bool touchScaled;    // windows grow with the screen; else they keep their pixels and can be dragged
  bool goodsByDrag;    // else they are picked up and put down by clicks
  bool keys;           // Escape and Enter answer windows

  std::string file(const std::string& name) const { return folder + name; }
  float scale() const { return touchScaled ? UITools::getQuorinScale() : 1; }
  /// Scales a window, or a part of the HUD, and keeps its texts sharp.
  void fit(engine::Node* node) const {
    if (!touchScaled) return;
    UITools::updateQuorinScale(node);
    UITools::rectifyTexts(node);
  }
};

}  // namespace GGAME
