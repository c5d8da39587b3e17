// The world's stage, with what the tests of the hero ask again and again.
#pragma once

#include "model/settings/GControllerSettingMenu.h"
#include "net/GNetReqeustMgr.h"
#include "support/game/WorldStage.h"
#include "world/actors/fixed/GMapGoodsMgr.h"

// Adds to the world's stage what tests of the hero share: readers that unpack the last move and
// pick-up messages, a way to drop goods, and the request manager and options at hand.
struct HeroStage : WorldStage {
  using WorldStage::WorldStage;
  enum Way { Up, UpRight, Right, DownRight, Down, DownLeft, Left, UpLeft };

  GCell askedCell() const {
    const auto move = lastSent(GNET::ClientMsgId::Move);
    // Braces evaluate from left to right, so x is read before y, as the message holds them.
    return {move->readChar16(), move->readChar16()};
  }
  std::vector<int> askedGoods() const {
    const auto pickUp = lastSent(GNET::ExtRequestId::PickupGoods);
    pickUp->readChar32();  // the cell
    std::vector<int> ids(pickUp->readChar8());
    for (int& id : ids) id = pickUp->readChar16();
    return ids;
  }
  void drop(unsigned short id, unsigned short configId, GCell cell) {
    constexpr int goodsKind = 0;
    GCORE::GMapGoodsMgr::getInstance()->goodsEnter(id, goodsKind, configId, 1, short(cell.x), short(cell.y));
  }

  GNET::GNetReqeustMgr& requests = *GNET::GNetReqeustMgr::getInstance();
  GGAME::GControllerSettingMenu& options = *GGAME::GControllerSettingMenu::getInstance();
};
