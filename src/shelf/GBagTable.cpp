/*
 * Shows each cell of the bag as a picture and turns mouse events into drags, requests to use goods
 * and a display of their attributes. The table is its own delegate: indexOfCell finds the cell for
 * a point, and the handlers below get its number. Clicks end in updateTabelCell, which reads the
 * bag afresh, so no goods are stored here.
 */
#include "shelf/GBagTable.h"

#include <cmath>

#include "data/GGoodsConfigMgr.h"
#include "engine/base/log.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GResMgr.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "widget/Kit.h"
#include "world/goods/GCarry.h"

using namespace engine;
using GCORE::CarryBag;
using GCORE::GGoods;

namespace GGAME {
namespace {

constexpr Size size{287, 160};
constexpr float rowHeight = 32, iconPitch = 36, clickPitch = 35;
constexpr unsigned usable[] = {3, 4, 5, 8, 9, 11};  // types of goods

}  // namespace

bool GBagTable::init() {
  if (!CellInput::init()) return false;
  delegate = this;
  setName("table");
  setAnchorPoint({0, 0});
  setPosition(28, 93);
  setContentSize(size);
  for (int cell = 0; Sprite * &icon : icons_) {
    // Cells count from the upper left, row by row, while y grows upwards: cell 9 is column 1 of
    // row 1 and has its middle at (53.5, 112).
    const Vec2 middle{17.5f + iconPitch * float(cell % columns), size.height - 16 - rowHeight * float(cell / columns)};
    icon = kit::picture(this, "", {middle, kit::middle});
    icon->setName("cell" + std::to_string(cell++));
  }
  updateTabelCell();
  return true;
}

GGoods* GBagTable::getGoods(int cell) const { return LayerDragBase::getGoods({CarryBag, cell}); }

// Gives -1 for the gaps between cells and for points outside. The point (40, 150) is in row 0 and
// column 1, 5 units into it, and gives cell 1; (36, 150) is only 1 unit in and gives -1.
int GBagTable::indexOfCell(Vec2 own) const {
  const int row = int(std::floor((size.height - own.y) / rowHeight)), column = int(std::floor(own.x / clickPitch));
  const float within = own.x - clickPitch * float(column);
  const bool isOnCell = column == 0 ? within > 1.5f && within < 32 : within > 2.5f && within < 34.5f;
  return isOnCell && row >= 0 && row < rows && column >= 0 && column < columns ? row * columns + column : -1;
}

void GBagTable::updateTabelCell() {
  for (int cell = 0; Sprite * icon : icons_) {
    const GGoods* goods = getGoods(cell);
    SpriteFrame* frame = goods ? GRES::GResMgr::getInstance()->getGoodsSpriteBig(goods->config->modal) : nullptr;
    if (goods && !frame) log("no picture for the goods %d\n", goods->configId);
    icon->setSpriteFrame(frame);
    icon->setAnchorPoint(kit::middle);
    // Goods being dragged are hidden in their cell, and so are empty cells and goods without a
    // picture.
    icon->setVisible(frame && !GLayer_Drag::goodsOnDrag(CarryBag, cell));
    ++cell;
  }
}

bool GBagTable::onMouseClick(int cell, Vec2 point) {
  // A click beside the cells, or without a running drag layer, only redraws.
  if (auto* drag = GLayer_Drag::running(); drag && cell >= 0) drag->execute({CarryBag, cell}, point);
  updateTabelCell();
  return false;
}

bool GBagTable::onDoubleClick(int cell) {
  const GGoods* goods = getGoods(cell);
  // True means that a request goes out, not that the server has agreed. Goods of other types, and
  // empty cells, send nothing.
  const bool used = goods && std::ranges::count(usable, goods->type);
  if (used) GNET::GNetBehaviorMgr::getInstance()->requestUseGoods(CarryBag, cell);
  if (auto* drag = GLayer_Drag::running()) drag->stopDrag(!used);
  updateTabelCell();
  return true;
}

bool GBagTable::onMove(int cell, Vec2) {
  // The cast gives null when the panel is missing or of another kind. An empty cell passes null
  // goods on.
  if (auto* bag = dynamic_cast<BagBase*>(GoodsPanel::of(CarryBag))) bag->updateGoodsAttr(getGoods(cell));
  return false;
}

}  // namespace GGAME
