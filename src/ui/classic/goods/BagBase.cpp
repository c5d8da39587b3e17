/*
 * Runs the bag window: its grid of goods, the gold, the lines at the foot and its place beside
 * other windows. init() registers it with the bag model, which reports money through setGold() and
 * setGem(). Opening and closing tell the model too. The showBy functions work out an x and leave
 * the rest to showBeside(), which respects a place chosen by the player. The subclasses add the
 * mouse or the finger.
 */
#include "ui/classic/goods/BagBase.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/goods/GoodsLines.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;
using namespace GCORE;
using GASSIST::StringTool;
using GSET::text;

namespace GGAME {
namespace {

// Eight columns and five rows make the forty cells.
constexpr GridShape::Column columns[] = {{1, 33}, {3, 33}, {3, 33}, {3, 33}, {3, 33}, {3, 33}, {3, 33}, {3, 33}};
constexpr GridShape shape{.size = {285, 158}, .rows = 5, .columns = columns, .takesOffers = true};
constexpr Rect coinArea{15, 46, 40, 40};
constexpr float coinsRoom = 132;

// Windows must share more than one unit in both directions. If one ends at 100, another that
// starts at 99 doesn't overlap it, but one that starts at 98 does.
bool overlap(const Rect& a, const Rect& b) {
  constexpr float edge = 1;
  return std::min(a.x + a.width, b.x + b.width) - std::max(a.x, b.x) > edge &&
         std::min(a.y + a.height, b.y + b.height) - std::max(a.y, b.y) > edge;
}

auto* host() { return GPlayerHost::getInstance(); }
auto* model() { return GMODEL::models()->getBagModel(); }

}  // namespace

bool BagBase::init() {
  if (!initWindow("bag", "ui/game_main/bag/bag_bg.png", {0, 1}, {0, Director::visibleSize().height - 20})) return false;
  ownPlace_ = position();
  setCloseSpot(337, 215);
  serve(this, {.container = CarryBag});
  addGrid(this, shape, {29, 95});
  kit::picture(this, "ui/game_main/bag/bag_coin_icon.png", {{34, 66}, kit::middle})->setName("coins");
  ingot_ = kit::picture(this, "ui/game_main/bag/bag_ingot_has.png", {{218, 68}});
  ingot_->setName("ingots");
  coins_ = kit::label(this, "", {{72, 77}, {0, 0.5f}});
  lines_ = kit::put(this, engine::create<GoodsLines>(244), {{76, 12}});
  model()->notify = this;
  // Shows the present amount at once, without waiting for the model's next report.
  setGold(model()->gold, StringTool::i2money(model()->gold));
  // The base is called directly, so the model isn't told of a closing that never had an opening.
  UISprite::setVisible(false);
  return true;
}

// Opening and closing

void BagBase::setVisible(bool visible) {
  // Repeated calls end here, so the model hears of real changes alone.
  if (visible == isVisible()) return;
  model()->openGoldGemNotify(visible);
  UISprite::setVisible(visible);
  showHint();
}

/// Where the player has dragged it, it stays unless it would be in the way. Where there isn't quite enough room, the
/// rims of the two lie on each other, below the other's close button.
void BagBase::showBeside(const Rect& other, float x) {
  constexpr float closeButton = 24;
  show();
  hasChanged(this);
  // A position other than ownPlace_ means that the bag was moved since it was last placed here.
  if (position() != ownPlace_ && !overlap(boundingBox(), other)) return;
  const Size screen = Director::visibleSize();
  // The inner max keeps the upper limit from falling below 0, which std::clamp doesn't allow, when
  // the bag is wider than the screen. On a screen of 800, a bag 300 wide that is asked to go to
  // 700 lands at 500.
  setPositionX(std::clamp(x, 0.f, std::max(screen.width - boundingBox().width, 0.f)));
  // The y is the upper edge. At a height of 600 and scale 1 it comes down to 576, and a bag that
  // is already lower stays there.
  if (overlap(boundingBox(), other)) setPositionY(std::min(position().y, screen.height - closeButton * scale()));
  ownPlace_ = position();
}

void BagBase::showByNPC(const Rect& page) { showBeside(page, page.x + page.width); }

void BagBase::showByTrade(const Rect& offers) {
  constexpr float tradeWindow = 356, gap = 60;
  const float x = Director::visibleSize().width - (getContentSize().width + tradeWindow + gap) * scale();
  showBeside(offers, std::trunc(x));
}

// Goods and money

void BagBase::setGold(int64_t, const std::string& shown) {
  kit::fit(coins_, shown, coinsRoom);
  showHint();
}

void BagBase::unlockGoods(const GGoods* goods) { unlockItem(host()->bag.findGoodsPos(goods)); }

void BagBase::sortBag() {
  if (isVisible()) model()->sortBag();
}

void BagBase::useGoods(int cell) {
  // The result is turned round, because onGoodsUsed() takes "not used". An empty cell reports
  // nothing.
  if (getGoods(cell)) onGoodsUsed(!model()->useGoods(cell));
}

bool BagBase::isOnCoins(Vec2 own) { return coinArea.contains(own); }

// The lines at the foot

/// Fingers have no key to sort with, and can't point at the ingot.
void BagBase::showHint() { GGameMgr::isMobile() ? showGemsAttr() : lines_->write(text(TextKey::bag_refresh_tip)); }

void BagBase::showGemsAttr() {
  lines_->write(text(TextKey::diamond_num) + " 0", text(TextKey::symbol_num) + " 0",
                text(TextKey::ingot_num) + " " + StringTool::i2money(model()->gem));
}

void BagBase::updateGoodsAttr(const GGoods* goods) {
  if (isVisible() && goods) lines_->describe(*goods, body::firstPosition(goods));
}

}  // namespace GGAME
