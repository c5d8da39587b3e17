#include "ui/classic/trade/TradeBase.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/trade/TradeModel.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/Pieces.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/trade/TradeHalves.h"
#include "widget/Dialogs.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"

using namespace engine;

namespace GGAME {
namespace {
constexpr float fromRight = 120, overlap = 10;
}

bool TradeBase::init() {
  const auto remote = engine::create<TradeRemote>();
  const auto host = engine::create<TradeHost>();
  if (!TouchableSprite::init() || !remote || !host) return false;
  setName("trade");
  const float scale = GGameMgr::getInstance()->classicScale;
  const Size screen = Director::visibleSize(), upper = remote->getContentSize();
  const float x = std::floor(screen.width - (upper.width + fromRight) * scale);
  remote_ = pieces::put(this, remote, {{x, screen.height}, {0, 1}});
  host_ = pieces::put(this, host, {{x, std::floor(screen.height - (upper.height - overlap) * scale)}, {0, 1}});
  remote_->setScale(scale);
  host_->setScale(scale);
  host_->onCloseClick = [this] { close(); };
  return true;
}

bool TradeBase::capturePoint(Vec2 world) { return host_->capturePoint(world) || remote_->capturePoint(world); }

bool TradeBase::stop(Event* event) {
  if (isVisible()) event->stop();
  return isVisible();
}

// What the player does

void TradeBase::launchTrade(GCORE::GPlayer* partner) {
  const GCORE::GPlayer* other = GMODEL::TradeModel::facingPlayer(false);
  if (!other || (partner && partner != other)) return dialogs::tell(GSET::text(TextKey::trade_require_tip));
  GNET::GNetBehaviorMgr::getInstance()->requestLaunchTrade(other->getID());
}

void TradeBase::show() {
  host_->setPlayerName(GCORE::GPlayerHost::getInstance()->getName());
  setVisible(true);
  if (ClassicRoot* root = ClassicRoot::running()) root->getBag()->showByTrade();
}

void TradeBase::close() {
  setVisible(false);
  GNET::GNetBehaviorMgr::getInstance()->requestCancelTrade();
}

// What the server says. The lines about it in the chat are the model's.

void TradeBase::onLaunchNotify(uint16_t partnerId) {
  const GCORE::GPlayer* partner = GCORE::GBattleNodeMgr::getInstance()->findTargetPlayer(partnerId);
  if (!partner) return;
  remote_->setPlayerName(partner->getName());
  show();
}

void TradeBase::addRemoteGoods(int cell, const GCORE::GGoods& goods) { remote_->setGoods(cell, goods); }
void TradeBase::addHostCoin(uint32_t gold) { host_->setCoin(gold); }
void TradeBase::addRemoteCoin(uint32_t gold) { remote_->setCoin(gold); }

void TradeBase::onAgreedNotify() {
  host_->onAgreedNotify();
  remote_->onAgreedNotify();
}

void TradeBase::onCanceledNotify() {
  setVisible(false);
  host_->clearDisplay();
  remote_->clearDisplay();
}

}  // namespace GGAME
