#include "ui/classic/stall/Stall.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/trade/StallModel.h"
#include "model/trade/StallOffers.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/stall/StallPieces.h"
#include "ui/classic/stall/StallTariff.h"
#include "widget/Dialogs.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;
using GSET::text;

namespace GGAME {
namespace {

constexpr GridShape::Column columns[] = {{2, 32}, {4, 32}, {5, 32}, {3, 32}, {4, 32}};
constexpr GridShape shape{.size = {178, 68}, .rows = 2, .columns = columns};
constexpr Color4B captionInk{214, 166, 115, 255};
constexpr Color3B chosenMark{0, 255, 0};
constexpr int longestName = 14;

auto* host() { return GCORE::GPlayerHost::getInstance(); }
auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }

}  // namespace

bool StallBase::init() {
  if (!initWindow(isRemote_ ? "remoteStall" : "stall", stall::pictureOf("bg"), {0, 0}, {60, 230})) return false;
  setCloseSpot(231, 190);
  const float top = getContentSize().height;

  const Node* nameFrame = pieces::picture(this, stall::pictureOf("name"), {{27, top - 40}, {0, 1}});
  nameInput_ = stall::addInput(this, "name", {30, top - 41}, 174, longestName);
  nameInput_->setEnable(!isRemote_);
  if (!isRemote_) nameInput_->setString("[" + host()->getName() + "]" + text(TextKey::stall_title));

  const float goodsTop = top - 40 - nameFrame->getContentSize().height;
  serve(this, isRemote_ ? Role{.tipContainer = TipRemoteStall, .showsPrice = true}
                        : Role{.container = GCORE::CarryStall, .showsPrice = true});
  addGrid(pieces::picture(this, stall::pictureOf("goods"), {{27, goodsTop}, {0, 1}}), shape, {1, -2});

  const auto addButton = [&](const char* textKey, float x, pieces::Act onClick) {
    stall::addButton(this, "btn", textKey, {x, top - 186}, captionInk, std::move(onClick));
  };
  if (isRemote_) {
    addButton(TextKey::stall_buy, 124, [this] { askToBuy(); });
  } else {
    addButton(TextKey::stall_start, 40,
              [this] { GMODEL::models()->getStallModel()->startStall(nameInput_->getString()); });
    addButton(TextKey::stall_stop, 124, [] { requests()->requestStallStop(); });
  }
  return true;
}

void StallBase::setVisible(bool visible) {
  UISprite::setVisible(visible);
  if (auto* root = ClassicRoot::running(); root && visible && !isRemote_) root->getBag()->showByStall();
}

void StallBase::close() {
  if (isRemote_) setRemoteGoods({});
  remoteOwnerId_.reset();
  UISprite::close();
}

GCORE::GGoods* StallBase::getGoods(int cell) const {
  return isRemote_ ? getRemoteStallGoods(cell) : GridPanel::getGoods(cell);
}

// The own stall

bool StallBase::mayMove(int) const { return !host()->isStalling(); }

void StallBase::showSelected(int cell) {
  if (!isRemote_) GridPanel::showSelected(cell);
}

void StallBase::askForPrice(int bagPos) {
  auto* root = ClassicRoot::running();
  if (!root) return;
  root->getStallTariff()->setBagPos(bagPos);
  root->getStallTariff()->show();
}

void StallBase::onDeleteByBagPos(int bagPos) {
  GCORE::StallCarry& offers = host()->stall;
  for (int pos = 0; pos < offers.MaxSize; ++pos)
    if (const auto* offer = offers.getStallGoods(pos); offer && offer->bagPos == bagPos) return offers.deleteGoods(pos);
}

void Stall::onMouseRelease() {
  if (pendingBagPos_ >= 0) askForPrice(std::exchange(pendingBagPos_, -1));
}

void Stall::onMouseUp(MouseEvent* event) {
  pendingBagPos_ = -1;
  StallBase::onMouseUp(event);
}

// That of another

GCORE::StallGoods* StallBase::getRemoteStallGoods(int pos) const {
  return size_t(pos) < remoteGoods_.size() ? remoteGoods_[size_t(pos)].get() : nullptr;
}

/// The former goods live until the grid has let go of them.
void StallBase::setRemoteGoods(Offers goods) {
  remoteGoods_.swap(goods);
  selectedPos_ = -1;
  grid()->unlockAll();
  showGoods();
}

void StallBase::showRemote(uint16_t ownerId, const std::string& name,
                           const std::vector<const GCORE::StallGoods*>& goods) {
  Offers copies;
  for (size_t pos = 0; pos < std::min(goods.size(), copies.size()); ++pos)
    if (goods[pos] && goods[pos]->config) copies[pos] = std::make_unique<GCORE::StallGoods>(*goods[pos]);
  setRemoteGoods(std::move(copies));
  remoteOwnerId_ = ownerId;
  nameInput_->setString(name);
  show();
}

void StallBase::onDeleteByStallPos(int pos) {
  if (!getRemoteStallGoods(pos)) return;
  const auto sold = std::move(remoteGoods_[size_t(pos)]);
  showGoods();
}

void StallBase::onCloseRemote(uint16_t ownerId) {
  if (remoteOwnerId_ == ownerId) close();
}

bool StallBase::onMouseClick(int cell, Vec2 point) {
  if (isRemote_) {
    selectedPos_ = getRemoteStallGoods(cell) ? cell : -1;
    grid()->unlockAll();
    grid()->lockItem(selectedPos_, chosenMark);
  }
  return GridPanel::onMouseClick(cell, point);
}

void StallBase::askToBuy() {
  const GCORE::StallGoods* goods = getRemoteStallGoods(selectedPos_);
  if (!goods) return;
  const GMODEL::stall::Price price(*goods);
  dialogs::ask(text(TextKey::stall_buy_tip1) + " " + GASSIST::StringTool::i2money(price.amount) + " " +
                   text(price.inGems ? TextKey::gem : TextKey::coin) + text(TextKey::stall_buy_tip2) + " " +
                   goods->dispname + text(TextKey::stall_buy_tip3),
               [this] { confirmBuy(); });
}

void StallBase::confirmBuy() {
  if (remoteOwnerId_ && selectedPos_ >= 0) requests()->requestStallBuy(*remoteOwnerId_, selectedPos_);
}

}  // namespace GGAME
