// What catches a monkey's eye in the running scene.
#pragma once

#include <set>
#include <vector>

#include "engine/scene/node.h"

namespace GCORE {
class GGoods;
}

struct MonkeySights {
  struct Thing {
    engine::Rect box;
    size_t id;  // the same for the same button in a window that is made anew
    const engine::Node* node;
  };

  MonkeySights();  // as the screen is now; the nodes last until the next frame

  // Each from back to front
  std::vector<Thing> things;   // what takes touches, texts and pictures
  std::vector<Thing> inFront;  // those of them in the front dialog, or else in the front window
  std::vector<Thing> goods;    // icons that show some
  std::vector<Thing> cells;    // of goods, full or empty
  std::vector<engine::Node*> windows, dialogs;
  std::set<const GCORE::GGoods*> goodsShown;
  bool hasSpinner = false;

 private:
  void look(engine::Node& node, size_t id);
};
