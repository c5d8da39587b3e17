// One card of the tip: all there is to say about some goods.
#pragma once

#include "engine/scene/ninesprite.h"

namespace CE {
class GLableOutline;
}
namespace GCORE {
class GGoods;
}

namespace GGAME {

/// It hangs from its upper left corner, and keeps no pointer to the goods.
class AttrMenu : public engine::NineSprite {
 public:
  static constexpr int width = 182;
  struct Style {
    bool worn = false;  // so their suit is at work
    bool roomForHeader = false;
    int headerOf = -1;  // the position on the body, for "worn" over the name
    bool price = false;
  };

  bool init() override;
  void showByGoods(const GCORE::GGoods* goods, Style style);  // null hides it
  void renew(const GCORE::GGoods* goods);                     // tells how many they are now, and how worn
  void clearDisplay();                                        // hides it too

 private:
  void addHeader(int position);
  void addName(const GCORE::GGoods& goods);
  void addFacts(const GCORE::GGoods& goods);
  void addAttributes(const GCORE::GGoods& goods);
  void addSuit(const GCORE::GGoods& goods, bool active);
  void addNote(const GCORE::GGoods& goods);
  void addPrice(const GCORE::GGoods& goods);

  CE::GLableOutline* write(const std::string& text, engine::Color4B color, float x, float fontSize = 12);
  void addRow(const std::string& text, engine::Color4B color);  // as many lines as it needs
  void addSeparator();

  Style style_;
  int count_ = 0;
  Node* page_ = nullptr;  // grows downward from the upper edge
  float used_ = 0;        // of the height
};

}  // namespace GGAME
