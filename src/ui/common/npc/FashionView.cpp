/*
 * Switches between three tabs, dresses a figure in the goods on offer and runs a glow of ten
 * pictures, one each tenth of a second. The view owns the goods that the figure wears.
 */
#include "ui/common/npc/FashionView.h"

#include "ui/common/goods/SpriteStuff.h"

namespace GGAME {

bool FashionView::init() {
  if (!loadLayout("FashionLayer.csb")) return false;
  tabs_ = {need("panel/panelShow"), need("panel/panelStore"), need("panel/panelMerge")};
  glow_ = need<engine::ImageView>("panel/panelMerge/ani");
  figure_ = SpriteStuff::createIn(need("panel/panelShow/fashionNode"), 1);
  figure_->onBody = true;
  figure_->setAnchorPoint({0.5f, 0});
  return isComplete();
}

// Tab 1 is index 0; 0 and below become -1, which matches no tab.
void FashionView::setTab(int tab) { showOnly(tabs_, tab > 0 ? tab - 1 : -1); }

void FashionView::setGoodsShow(int goodsId) {
  if (goodsId <= 0) return;
  auto goods = std::make_unique<GCORE::GGoods>(uint16_t(goodsId), 1, "");
  if (!goods->config) return;
  // The figure gets the new goods before the old ones are released by the move.
  figure_->setBodyGoods(goods.get(), GCORE::LocFashion);
  worn_ = std::move(goods);
}

void FashionView::update(float dt) {
  if (isDue(timer_, dt, 0.1f)) {
    frame_ = (frame_ + 1) % 10;
    glow_->setPicture(look.file("fashion/ani" + std::to_string(frame_) + ".png"));
  }
  figure_->update(dt);
}

}  // namespace GGAME
