/*
 * Builds the two offers of a trade and turns clicks on the player's own into requests to the trade
 * model. initHalf() makes what both share, from the name to the cover that marks agreement. The
 * player's half accepts goods and gold that are being carried, but answers a click with an empty
 * hand by refusing to give anything back. The partner's half reads its goods from the model and
 * lets GridPanel handle the clicks. Gold passes through the same cell numbers as goods, under
 * coinCell.
 */
#include "ui/classic/trade/TradeHalves.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/trade/TradeModel.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/PlainWindow.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"
#include "world/goods/GCarry.h"

using namespace engine;

namespace GGAME {
namespace {

const std::string pictures = "ui/game_main/trade/";
constexpr GridShape::Column columns[] = {{1, 33}, {3, 34}, {2, 34}, {2, 34}, {2, 34}};
constexpr GridShape shape{{182, 64}, 2, columns};
constexpr Rect coinArea{8, 8, 112, 40};  // with the amount
constexpr int coinDigits = 8;

// Places; their y counts from the upper edge.
constexpr Vec2 nameAt{112, 12}, gridAt{20, 120}, coinAt{29, 147}, coinsAt{65, 142}, closeAt{230, 52}, agreeAt{152, 144};

GMODEL::TradeModel* model() { return GMODEL::models()->getTradeModel(); }
void playSoundOf(const GCORE::GGoods* goods) { GRES::GTzFloorVoiceMgr::getInstance()->playEffectGoodsDefault(goods); }
void refuseTakingBack() { dialogs::tell(GSET::text(TextKey::trade_take_back_tip)); }

bool mouseCarries() {
  const GLayer_Drag* drag = GLayer_Drag::running();
  return drag && drag->isCarrying();
}

}  // namespace

bool TradeHalf::initHalf(Str picture, Role role) {
  // The picture has to be loaded before anything is placed, because fromTop() works from the
  // height it gives this node.
  if (!TouchableSprite::init() || !initWithFile(picture)) return false;
  setAnchorPoint({0, 1});
  name_ = kit::label(this, "", {fromTop(nameAt), kit::middle});
  kit::picture(this, "ui/game_main/bag/bag_coin_icon.png", {fromTop(coinAt), kit::middle})->setName("coins");
  coins_ = kit::label(this, "0", {fromTop(coinsAt)});
  serve(this, role);
  addGrid(this, shape, fromTop(gridAt));

  // Covers exactly the area of the grid. An opacity of 55 out of 255 lets the goods show through,
  // and it stays hidden until onAgreedNotify().
  Sprite* cover = kit::picture(this, "", {fromTop(gridAt)});
  cover->setName("agreed");
  cover->setTextureRect({0, 0, shape.size.width, shape.size.height});
  cover->setColor({0, 255, 0});
  cover->setOpacity(55);
  cover->setVisible(false);
  agreed_ = cover;
  return true;
}

void TradeHalf::setCoin(const std::string& amount) { coins_->setString(amount); }

void TradeHalf::clearDisplay() {
  setCoin("0");
  agreed_->setVisible(false);
  showGoods();
}

// The player's half

bool TradeHost::init() {
  if (!initHalf(pictures + "trade_host_bg.png", {.container = GCORE::CarryTrade})) return false;
  setName("ownOffer");
  addCloseButtonTo(this, fromTop(closeAt), [this](Widget*) { onCloseClick(); });
  const std::string agree = pictures + "btn_trade.png";
  kit::button(this, agree, agree, {fromTop(agreeAt)}, [] { model()->confirmTrade(); })->setName("agree");
  return true;
}

int TradeHost::cellAt(Vec2 world) const {
  // The gold's area is tried first, in the half's own coordinates; elsewhere the grid decides.
  return coinArea.contains(toLocal(world)) ? coinCell : GridPanel::cellAt(world);
}

// Nothing can be picked up here with an empty hand, while something already carried may still be
// put down.
bool TradeHost::mayMove(int) const { return mouseCarries(); }

bool TradeHost::onMouseClick(int cell, Vec2 point) {
  // Fingers, and a mouse that carries something, get the grid's usual handling. What follows is
  // for the empty hand, and its false answer is given whether or not the cell holds goods.
  if (GGameMgr::isMobile() || mouseCarries()) return GridPanel::onMouseClick(cell, point);
  playSoundOf(getGoods(cell));
  if (getGoods(cell)) refuseTakingBack();
  return false;
}

void TradeHost::mouseDown(MouseEvent* event) {
  // Handles the gold only. An empty hand is refused if gold was already offered, and carried goods
  // are ignored. Carried gold is released first and then offered through the model.
  if (cellAt(event->location()) != coinCell) return;
  if (!mouseCarries()) {
    if (model()->hostCoin > 0) refuseTakingBack();
  } else if (GLayer_Drag::running()->isMovingGold()) {
    // running() can't be null here, since mouseCarries() has just found a drag.
    GLayer_Drag::running()->stopDrag(false);
    onTradeCoin();
  }
}

void TradeHost::onGoldDropped(int cell) {
  if (cell == coinCell) onTradeCoin();
}

void TradeHost::onTradeCoin() { model()->putGold(coinDigits); }

// The partner's half

bool TradeRemote::init() {
  setName("partnerOffer");
  return initHalf(pictures + "trade_remote_bg.png", {.tipContainer = TipTradePartner});
}

GCORE::GGoods* TradeRemote::getGoods(int cell) const { return model()->getRemoteGoods(cell); }

bool TradeRemote::onMouseClick(int cell, Vec2 point) {
  // On a phone the click makes no sound here; the grid handles it in either case.
  if (!GGameMgr::isMobile()) playSoundOf(getGoods(cell));
  return GridPanel::onMouseClick(cell, point);
}

}  // namespace GGAME
