// Shows, places and hides the tip about goods. Without a classic root it does nothing.
#pragma once

#include "base/Singleton.h"
#include "engine/base/types.h"

namespace GCORE {
class GGoods;
}

namespace GASSIST {

class AttrMenuMgr : public Singleton<AttrMenuMgr> {
 public:
  /// The tip goes by itself when the mouse leaves the cell, its goods go or its panel closes.
  void showAttrMenu(int container, int cell, bool withPrice = false);
  /// For goods that lie in no cell; they aren't kept. The anchor is the tip's own.
  void showAttrMenu(const GCORE::GGoods* goods, engine::Vec2 anchor, engine::Vec2 world);
  void hideAttrMenu();

  void adjustMenuPos(int container, int cell);               // where its panel wants it
  void adjustMenu(engine::Vec2 anchor, engine::Vec2 world);  // but on the screen
};

}  // namespace GASSIST
