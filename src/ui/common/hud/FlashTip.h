// Short notices in a small stack: the uppermost stays for a moment, then fades while all move up. They can be read
// over windows, on a dark ground.
#pragma once

#include <array>
#include <deque>

#include "engine/scene/layer.h"
#include "engine/ui/layout.h"

namespace CE {
class GLableOutline;
}
namespace GCORE {
class GGoods;
}

struct TipItem {
  enum Kind : int { Default, Red, LightGreen };
  std::string text;
  int kind = Default;
};

namespace GGAME {

class TipQueue {
 public:
  static constexpr size_t capacity = 6;

  void addDefaultTip(const std::string& text) { addToQueue({text, TipItem::Default}); }
  void addRedTip(const std::string& text) { addToQueue({text, TipItem::Red}); }
  void addLightGreenTip(const std::string& text) { addToQueue({text, TipItem::LightGreen}); }
  void addName(const std::string& name);  // of goods that were found
  void addName(const GCORE::GGoods* goods);
  void addToQueue(TipItem item);  // of too many the oldest goes
  void deleteName(int = 0);       // the oldest
  void alignRight(float x);       // lines end there

  size_t maxLines = capacity;  // shown at once; the others wait
  float holdTime = 1.5f;       // seconds, of the uppermost

 protected:
  void addLabels(engine::Node& owner, engine::Vec2 first, float fontSize);
  void advance(float dt);

 private:
  void showQueue();
  void scroll();

  std::deque<TipItem> queue_;
  std::array<CE::GLableOutline*, capacity> labels_{};
  int pitch_ = 0, step_ = 0;
  float timer_ = 0;
  bool animating_ = false;
};

/// Its owner calls update().
class FlashTip : public engine::Layout, public TipQueue {
 public:
  static engine::RefPtr<FlashTip> create() { return engine::create<FlashTip>(); }
  bool init() override;
  void update(float dt) override { advance(dt); }
  void liftTo(Node* over);  // among the tips there; on the screen it keeps its place
};

/// The same, smaller, for the classic interface.
class BagTips : public engine::Layer, public TipQueue {
 public:
  static engine::RefPtr<BagTips> create() { return engine::create<BagTips>(); }
  bool init() override;
  void update(float dt) override { advance(dt); }
};

}  // namespace GGAME
