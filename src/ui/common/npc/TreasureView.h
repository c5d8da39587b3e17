// A box that opens; then a draw among eight goods around a ninth, which can be had without one.
#pragma once

#include "ui/common/npc/NpcSubPanel.h"

namespace GGAME {

class TreasureView : public NpcSubPanel {
 public:
  static engine::RefPtr<TreasureView> create() { return engine::create<TreasureView>(); }
  bool init() override;
  void update(float dt) override;

  void showBox(bool shown);
  void startGoodsAni(int end);
  bool pickGoods(int index);  // false: these can't be had now

 private:
  void updateBox(float dt);
  void updateDraw(float dt);
  void updateIdle(float dt);

  engine::Widget *boxPanel_ = nullptr, *goodsPanel_ = nullptr, *centreMark_ = nullptr;
  Nodes boxes_, boxEffects_, marks_, idleMarks_;
  int boxFrame_ = 0, end_ = 0, mark_ = 0, idleMark_ = 0;
  bool running_ = false, done_ = false;
  float boxTimer_ = 0, total_ = 0, stepTimer_ = 0, blinkTimer_ = 0;
};

}  // namespace GGAME
