/*
 * Puts the partner's half above the player's at the right of the screen and stands between them
 * and the trade model. Requests go to the model through launchTrade() and cancelTrade(); its
 * answers come back through the TradeNotify methods, which open, fill, mark or clear the halves.
 * The window therefore opens in onTradeStart(), not when a trade is asked for.
 */
#include "ui/classic/trade/TradeBase.h"

#include "base/GTime.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/trade/TradeModel.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/trade/TradeHalves.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float fromRight = 120, overlap = 10;

GMODEL::TradeModel* model() { return GMODEL::models()->getTradeModel(); }

}  // namespace

bool TradeBase::init() {
  const auto remote = engine::create<TradeRemote>();
  const auto host = engine::create<TradeHost>();
  if (!TouchableSprite::init() || !remote || !host) return false;
  setName("trade");
  const float scale = std::min(Screen::classicScale, GoodsWindow::largestScale());
  const Size screen = Director::visibleSize(), upper = remote->getContentSize();
  // The margin scales with the halves: on a screen 1000 wide, a half 300 wide at scale 0.5 starts
  // at 1000 - 420 * 0.5 = 790.
  const float x = std::floor(screen.width - (upper.width + fromRight) * scale);
  remote_ = kit::put(this, remote, {{x, screen.height}, {0, 1}});
  host_ = kit::put(this, host, {{x, std::floor(screen.height - (upper.height - overlap) * scale)}, {0, 1}});
  remote_->setScale(scale);
  host_->setScale(scale);
  host_->onCloseClick = [this] { close(); };
  // Comes last, as the model's calls use both halves.
  model()->notify = this;
  return true;
}

bool TradeBase::capturePoint(Vec2 world) { return host_->capturePoint(world) || remote_->capturePoint(world); }

bool TradeBase::stop(Event* event) {
  if (isVisible()) event->stop();
  return isVisible();
}

void TradeBase::launchTrade(GCORE::GPlayer* partner) { model()->launchTrade(partner); }

void TradeBase::toggleTrade(GCORE::GPlayer* partner) {
  constexpr int64_t moment = 1000;  // ms
  if (!isVisible()) return launchTrade(partner);
  // Counted from onTradeStart(): after exactly 1000 ms the trade still stays, after 1001 it
  // closes.
  if (GBASE::GTime::getCurrentTick() - begun_ > moment) close();
}

void TradeBase::close() {
  // Only hides the window; the halves are emptied in onTradeCancel().
  setVisible(false);
  model()->cancelTrade();
}

// What the model tells

void TradeBase::onTradeStart(const std::string& hostName, const std::string& partnerName) {
  host_->setPlayerName(hostName);
  remote_->setPlayerName(partnerName);
  setVisible(true);
  begun_ = GBASE::GTime::getCurrentTick();
  hasChanged(this);
  const Rect own = host_->boundingBox();
  // Reaches from the lower edge of the player's half to the top of the screen, so it spans both
  // halves: with own.y at 200 on a screen 800 high, it is 600 high.
  const Rect both{own.x, own.y, own.width, Director::visibleSize().height - own.y};
  if (ClassicRoot* root = ClassicRoot::running()) root->getBag()->showByTrade(both);
}

// The cell and goods passed in aren't used; the half shows all its goods anew.
void TradeBase::onHostAddGoods(int, GCORE::GGoods*) { host_->showGoods(); }
void TradeBase::onRemoteAddGoods(int, GCORE::GGoods*) { remote_->showGoods(); }
void TradeBase::onHostAddGold(const std::string& amount) { host_->setCoin(amount); }
void TradeBase::onRemoteAddGold(const std::string& amount) { remote_->setCoin(amount); }

void TradeBase::onAgreeNotify() {
  host_->onAgreedNotify();
  remote_->onAgreedNotify();
}

void TradeBase::onTradeCancel() {
  setVisible(false);
  host_->clearDisplay();
  remote_->clearDisplay();
}

}  // namespace GGAME
