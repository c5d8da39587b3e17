#include "ui/classic/hud/BarBelt.h"

#include "base/GTime.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "ui/classic/Pieces.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "widget/GSpriteTool.h"
#include "widget/picture/SpriteStuff.h"
#include "world/goods/Carries.h"

using namespace engine;
using GCORE::CarryBelt;

namespace GGAME {
namespace {

constexpr Size cellSize{32, 30};
constexpr float firstX = 113, step = 44, cellY = 23, iconScale = 0.62f;
constexpr float digitX[] = {120, 161, 206, 249, 292, 336};
constexpr float emptyAfterUse = 0.5f;  // seconds
constexpr int64_t doublePress = 200;   // ms

GLayer_Drag* dragLayer() { return GLayer_GameUI::running()->dragLayer; }
auto* model() { return GMODEL::models()->getPanelModel(); }

}  // namespace

bool BarBelt::init() {
  setName("belt");
  for (int cell = 0; cell < cellCount; ++cell) {
    Node* holder = pieces::put(this, Node::create(), {{firstX + step * float(cell), cellY}, pieces::middle});
    holder->setName("cell" + std::to_string(cell));
    holder->setContentSize(cellSize);
    icons_[size_t(cell)] = SpriteStuff::createIn(holder, iconScale);
    pieces::digits(this, std::to_string(cell + 1), {.at = {digitX[cell], 6}, .z = 1});
  }
  // Digits that are typed into a box never get here.
  listen(KeyHandlers{.pressed = [this](int key, Event*) { use(key - (key::Character + '1')); }});
  return true;
}

void BarBelt::update(float dt) {
  for (SpriteStuff* icon : icons_) icon->update(dt);
  if (usedCell_ < 0 || (sinceUse_ += dt) < emptyAfterUse) return;
  usedCell_ = -1;
  updateBelt();
}

void BarBelt::updateBelt() {
  for (int cell = 0; SpriteStuff* icon : icons_) {
    icon->setGoods(CarryBelt, cell);
    icon->setVisible(cell != usedCell_ && !dragLayer()->goodsOnDrag(CarryBelt, cell));
    ++cell;
  }
}

SpriteStuff* BarBelt::getBeltItem(int cell) const { return cell >= 0 && cell < cellCount ? icons_[size_t(cell)] : nullptr; }

Vec2 BarBelt::getWorldPos(int cell) const {
  const Node* icon = getBeltItem(cell);
  return icon ? toWorld(icon->parent()->position() + Vec2{-20, 22}) : Vec2{};
}

int BarBelt::cellAt(Vec2 world) const {
  const auto hit = std::ranges::find_if(
      icons_, [world](Node* icon) { return GASSIST::GSpriteTool::worldPosInNode(icon->parent(), world); });
  return hit == icons_.end() ? -1 : int(hit - icons_.begin());
}

bool BarBelt::use(int cell) {
  if (!getBeltItem(cell) || !model()->useGoods(cell)) return false;
  usedCell_ = cell;
  sinceUse_ = 0;
  updateBelt();
  return true;
}

void BarBelt::onPress(int cell, Vec2 world) {
  const int64_t now = GBASE::GTime::getCurrentTick();
  const bool isDouble = now - std::exchange(lastPress_, now) < doublePress;
  GLayer_Drag* drag = dragLayer();
  //CARRY
}

void BarBelt::onHover(int cell) {
  auto* tips = GASSIST::AttrMenuMgr::getInstance();
  //TIP
}

}  // namespace GGAME
