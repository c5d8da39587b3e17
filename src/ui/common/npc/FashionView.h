// Three tabs of a tailor, and a figure that wears what is on offer.
#pragma once

#include <memory>

#include "ui/common/npc/NpcSubPanel.h"
#include "world/goods/GGoods.h"

namespace GGAME {

class SpriteStuff;

class FashionView : public NpcSubPanel {
 public:
  static engine::RefPtr<FashionView> create() { return engine::create<FashionView>(); }
  bool init() override;
  void update(float dt) override;

  void setTab(int tab);  // from 1
  void setGoodsShow(int goodsId);

 private:
  Nodes tabs_;
  SpriteStuff* figure_ = nullptr;
  std::unique_ptr<GCORE::GGoods> worn_;
  engine::ImageView* glow_ = nullptr;
  float timer_ = 0;
  int frame_ = 0;
};

}  // namespace GGAME
