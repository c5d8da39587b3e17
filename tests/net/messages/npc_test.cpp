// What NPCs sell, buy and repair, and the platform on which they work.
#include "model/ModelManager.h"
#include "model/npc/FuncPlatModel.h"
#include "model/npc/ShopItem.h"
#include "net/Hearing.h"

namespace {

using testing::FieldsAre;
using testing::PrintToString;

// Each override writes the call as one line into calls, so a test compares whole sequences,
// arguments and order included. The line for openShopPage holds only four numbers, which is why
// the goods are kept apart in rows.
struct NpcMessages : Hearing {
  using Ids = std::vector<uint16_t>;
  void note(const std::string& what, const auto&... values) {
    // The fold puts a blank before each value: note("offers", 7, 10, 70000) gives "offers 7 10
    // 70000". PrintToString writes a bool as a word and a list as "{ 10, 1002 }".
    calls.push_back((what + ... + (" " + PrintToString(values))));
  }

  void openShop(uint16_t npc, const std::vector<ShopItem>& kinds) override {
    for (const auto& [tableId, price] : kinds) note("offers", npc, tableId, price);
  }
  void openShopPage(uint16_t npc, uint16_t tableId, int total, int page,
                    const std::vector<ShopGoodsItem>& all) override {
    note("page", npc, tableId, total, page);
    rows = all;
  }
  void openSell(uint16_t npc, const Ids& ids) override { note("buys", npc, ids); }
  void openRepair(bool special, uint16_t npc, const Ids& ids) override { note("repairs", special, npc, ids); }
  void onGoodsPrice(uint32_t price) override { note("price", price); }
  void onGoodsBought(uint16_t goodsId) override { note("bought", goodsId); }

  std::vector<std::string> calls;
  std::vector<ShopGoodsItem> rows;
};

TEST_F(NpcMessages, OnlyWholeListsAndSuccessesReachThePanels) {
  const std::pair<Message, std::vector<std::string>> cases[] = {
      {extended(Notify::NPCBuyNotify).u16(7).u8(2).u16(10).u32(70000).u16(12).u32(5),
       {"offers 7 10 70000", "offers 7 12 5"}},
      {extended(Notify::NPCSellNotify).u16(7).u8(2).u16(10).u16(1002), {"buys 7 { 10, 1002 }"}},
      {extended(Notify::NPCRepair).u16(7).u8(1).u16(1002), {"repairs false 7 { 1002 }"}},
      {extended(Notify::NPCSpecialRepair).u16(7).u8(1).u16(1002), {"repairs true 7 { 1002 }"}},
      {extended(Notify::MoveGoodForSellResp).u8(0).u8(3).u16(7).u8(0).u32(200), {"price 200"}},
      {extended(Notify::MoveGoodForRepairResp).u8(0).u8(3).u16(7).u8(43).u32(200), {}},
      {extended(Notify::NPCBuyResponse).u16(55).u8(0), {"bought 55"}},
      {extended(Notify::NPCBuyResponse).u16(55).u8(45), {}},
      {extended(Notify::NPCSell2Level).u16(7).u16(1002).u16(12).u8(1).u8(2).u16(0).u16(55).u16(900).u32(40).s8("[]"),
       {"page 7 1002 12 1"}}};
  for (const auto& [message, expected] : cases) {
    // The cut message must add nothing to calls. They aren't emptied before the whole one is
    // heard, so a call too early would show as a surplus line.
    hearCut(message);
    hear(message);
    EXPECT_EQ(std::exchange(calls, {}), expected) << message.id();
  }
  // An entry with goods id 0 has no further fields on the wire, yet it keeps its place, so 55
  // stays in the second row.
  EXPECT_THAT(rows, ElementsAre(FieldsAre(0, 0, 0, ""), FieldsAre(55, 900, 40, "[]")));
}

// With 39 goods in the bag and 4 in the reserve, the first piece goes to bag cell 39 and the next
// two to reserve cells 4 and 5. The fourth and fifth find both full and are sent with cell 255.
TEST_F(NpcMessages, WhatLayOnThePlatformFillsTheBagThenTheReserveAndNoCellTwice) {
  using namespace GCORE;
  const auto fill = [](GCarry& carry, int count) {
    for (int cell = 0; cell < count; ++cell) carry.setGoods(cell, std::make_unique<GGoods>(1002, 1, ""));
  };
  fill(hero.bag, 39);
  fill(hero.reserve, 4);
  const std::pair<int, int> targets[] = {
      {CarryBag, 39}, {CarryReserve, 4}, {CarryReserve, 5}, {CarryReserve, 255}, {CarryReserve, 255}};
  for (int pieces = 0; const auto& target : targets) {
    // Each round lays one piece more on the platform, in cells 0 to pieces - 1. The last move sent
    // is then that of the newest piece.
    fill(hero.function, ++pieces);
    GMODEL::models()->getFuncPlatModel()->onPreClose();
    const auto move = lastSent(GNET::ExtRequestId::MoveGoods);
    EXPECT_EQ(move->readChar8(), CarryFunction);
    EXPECT_EQ(move->readChar8(), pieces - 1);
    EXPECT_EQ(move->readChar8(), target.first) << pieces;
    // The cast lets 255 compare equal even if the byte is read as a signed -1.
    EXPECT_EQ(uint8_t(move->readChar8()), target.second) << pieces;
  }
}

}  // namespace
