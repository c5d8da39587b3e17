/*
 * Builds the tip for the goods under the mouse. It remembers their container, place and identity,
 * so that asking again for the same goods only refreshes the open dialog, and update() passes that
 * memory on to followGoods.
 */
#include "model/tip/AttrModel.h"

#include "model/ModelManager.h"
#include "widget/TipBuilder.h"
#include "widget/UIRoot.h"

namespace GMODEL {

namespace {
constexpr TipSizes sizes{.width = 200,
                         .row = 14,
                         .pictureRow = 52,
                         .font = 12,
                         .nameFont = 14,
                         .pictureScale = 1,
                         .weightAt = {60, 36},
                         .durationAt = {60, 20}};
}

engine::Node* AttrModel::showGoodsAttr(int container, int pos, const GCORE::GGoods* goods) {
  goods = container == TipSkillSlot ? nullptr : findTipGoods(container, pos, goods);
  GGAME::TipBuilder* tip = GGAME::UIRoot::getInstance()->createTipDialog();
  if (!goods || !tip) return nullptr;
  // Container and place are not enough, since other goods may have come to lie there; isStill
  // compares with those described.
  if (container == container_ && pos == pos_ && lastGoods_.isStill(goods)) {
    tip->updateDialog();
  } else {
    container_ = container;
    pos_ = pos;
    lastGoods_ = {container, pos, goods};
    writeGoodsTip(*tip, sizes, container, pos, *goods);
  }
  return tip->getNode();
}

void AttrModel::update() { followGoods(sizes, container_, pos_, lastGoods_); }

AttrModel* ModelManager::getAttrModel() { return get<AttrModel>(); }

}  // namespace GMODEL
