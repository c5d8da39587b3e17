// The six cells above the chat lines: a tap uses what lies there, a drag carries it off.
#pragma once

#include <array>

#include "engine/ui/layout.h"
#include "ui/classic/goods/GoodsPanel.h"

namespace GGAME {

class SpriteStuff;

/// Its owner calls update().
class MobileBelt : public engine::Layout, public GoodsPanel {
 public:
  static constexpr int slotCount = 6, noSlot = -1;

  static engine::RefPtr<MobileBelt> create() { return engine::create<MobileBelt>(); }
  bool init() override;
  void update(float dt) override;

  void updateDisplay();
  void useGood(int slot);                              // which then looks empty for half a second
  int updateTouchEndLayout(engine::Vec2 world) const;  // the nearest slot, of a point on the belt

  int cellAt(engine::Vec2 world) const override;
  Node* iconOf(int slot) const override;
  TipPlace getTipPlace(int slot, float width) const override;
  void onCarryChanged(int container) override;

 private:
  void onTap(int slot) override { useGood(slot); }

  std::array<SpriteStuff*, slotCount> icons_{};
  int usedSlot_ = noSlot;
  float sinceUse_ = 0;
};

}  // namespace GGAME
