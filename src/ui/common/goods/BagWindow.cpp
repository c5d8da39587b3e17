/*
 * Shows the bag model's goods, gold and gems, and passes what the player does back to it. init
 * reads the present contents once; later changes come through BagNotify, for which the window
 * enters itself in the model. GoodsCells does the work of the cells, while this class sees to the
 * amounts and to the window's place on the screen.
 */
#include "ui/common/goods/BagWindow.h"

#include "base/StringTool.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "ui/common/npc/NpcWindow.h"
#include "ui/common/root/GameRoot.h"
#include "widget/button/Meant.h"
#include "world/goods/Carries.h"

namespace GGAME {
namespace {

constexpr int cellCount = GCORE::GBagCarry::MaxSize;
constexpr float topGap = 100;  // to the upper edge of the screen

GMODEL::BagModel* model() { return GMODEL::models()->getBagModel(); }

}  // namespace

BagWindow::BagWindow(const Look& look)
    : WindowFrame(look),
      cells_(look, {.container = GCORE::CarryBag, .onUse = [](int cell) { model()->useGoods(cell); }}) {}

bool BagWindow::init() {
  if (!build({.layout = "game/gameMenu/BgLayer.csb", .draggable = true})) return false;
  setName("bag");
  setScale(look.scale() * look.pairScale);
  placeAt({look.pairGap(), engine::Director::visibleSize().height - topGap});

  gold_ = find("panel/textInfo", "panel/panelGold");
  gems_ = find("panel/textGemNum", "panel/gems");
  cells_.addGoldField(need("panel/panelGold"));
  onClick("panel/butPanel", [] { model()->sortBag(); });
  // The cells must exist before the model is read below, since setGoods ignores a cell that was
  // not added.
  if (!cells_.addAll(need("panel"), cellCount) || !isComplete()) return false;

  model()->notify = this;
  for (int cell = 0; cell < cellCount; ++cell) cells_.setGoods(cell, model()->getBagGoods(cell));
  setGold(model()->gold, GASSIST::StringTool::i2money(model()->gold));
  setGem(model()->gem, GASSIST::StringTool::i2money(model()->gem));
  return true;
}

BagWindow::Amount BagWindow::find(const std::string& text, const std::string& field) {
  auto* shown = need<engine::Text>(text);
  const engine::Rect around = need(field)->boundingBox();
  // The room lies between the picture and the text's position: with the text at 150 and a field at
  // 20 that is 24 high, it is 106. The font counts as it appears, so 24 at a scale of 0.5 is 12.
  return {shown, shown->position().x - around.x - around.height, shown->fontSize() * shown->scaleY()};
}

void BagWindow::setVisible(bool visible) {
  model()->openGoldGemNotify(visible);
  WindowFrame::setVisible(visible);
}

void BagWindow::openViewByCoord(float x) {
  showView();
  // Placed after showView, so that this position is the one that holds.
  placeAt({x, engine::Director::visibleSize().height - topGap});
  hasChanged(this);
}

void BagWindow::makeWayForNpc() {
  const GameRoot* root = GameRoot::running();
  const auto* page = root ? dynamic_cast<NpcWindow*>(root->existing(WindowId::Npc)) : nullptr;
  if (!isVisible() || !page || !page->takesGoods()) return;
  const engine::Rect taken = page->boundingBox(), own = boundingBox();
  const float right = taken.x + taken.width;
  // Windows that only touch do not overlap. With a page from 0 to 400, a bag at 300 moves to 400,
  // and one at 400 stays.
  if (own.x >= right || own.x + own.width <= taken.x) return;
  placeAt({right, position().y});
  hasChanged(this);
}

void BagWindow::notifyGoodsPreStall(int cell, bool marked) {
  if (SpriteStuff* icon = cells_.icon(cell)) marked ? icon->setPreStallState() : icon->clearState();
}

void BagWindow::notifyOnStall(bool on) {
  for (int cell = 0; cell < cellCount; ++cell) {
    SpriteStuff* icon = cells_.icon(cell);
    if (!on) icon->clearState();
    if (icon->isStallState()) icon->setStallState();
  }
}

}  // namespace GGAME
