// The one line that says what the mouse rests on in the main bar.
#pragma once

#include <functional>
#include <vector>

#include "engine/scene/node.h"

namespace GGAME {

class PopTip;

class BarTips : public engine::Node {
 public:
  using Words = std::function<std::string()>;
  static Words of(const char* textKey);

  bool init() override;
  /// Area and tip are given in the space of a node that is hidden along with them. Areas added earlier come first.
  void add(Node* space, engine::Rect area, engine::Vec2 tipAt, Words words);
  void addAbove(Node* control, const char* textKey);

  void showTipAt(engine::Vec2 world);
  void hideTips();

 private:
  struct Spot {
    Node* space;
    engine::Rect area;
    engine::Vec2 tipAt;
    Words words;
  };

  std::vector<Spot> spots_;
  PopTip* tip_ = nullptr;
};

}  // namespace GGAME
