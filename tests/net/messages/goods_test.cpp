/*
 * Checks how messages about goods change the hero's containers and what the player is told, and
 * that requests about goods go out in the right binary form. The fixture notes the goods announced
 * as gained, tips come from Hearing, and sent requests are looked up with lastSent(). As sent
 * requests pile up, forgetSent() has to come before a check that nothing was sent.
 */
#include "data/MapConfigMgr.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/Hearing.h"
#include "support/game/ChatLines.h"
#include "world/map/GMap.h"

using namespace GCORE;

namespace {

struct GoodsMessages : Hearing {
  void onGoodsGained(GGoods& goods) override { gained.push_back(goods.configId); }
  std::vector<int> gained;
};

// Builds the common head; the caller appends the type and the fields that belong to it, which are
// more for equipment than for a plain stack.
Message change(int kind, int container, int cell) {
  return extended(Notify::AddorChangeGoods).u8(kind).u8(container).u8(cell);
}

}  // namespace

TEST_F(GoodsMessages, GoodsArriveInTheirCellAndOnlyGainsAreAnnounced) {
  // The ids are 10, 12 and 14 in cells 0, 1 and 2. 12 is the one announced, so kind 1 is a gain.
  for (int kind : {0, 1, 2}) hear(change(kind, CarryBag, kind).u8(3).u16(10 + 2 * kind).u16(5));
  // Both are gains by their kind, but cell 40 and container 6 are refused: the bag stays at three
  // and nothing is announced.
  hear(change(1, CarryBag, 40).u8(3).u16(20).u16(5));
  hear(change(1, 6, 0).u8(3).u16(20).u16(5));
  EXPECT_EQ(hero.bag.getFullSize(), 3);
  EXPECT_THAT(gained, ElementsAre(12));

  const auto sabre =
      change(0, CarryBody, 0).u8(4).u16(1000).u16(900).s16(R"([{"i":2,"v":5}])").u32(70'000).s16(R"({"map":"Pass"})");
  hearCut(sabre);
  EXPECT_FALSE(hero.body.hasGoods(0));
  hear(sabre);
  const GGoods* worn = hero.body.getGoods(0);
  ASSERT_TRUE(worn);
  // 70'000 doesn't fit into 16 bits: 70'000 - 65'536 = 4464 is what getDuration() gives.
  EXPECT_THAT((std::array<int, 3>{worn->count, worn->getDuration(), worn->getAtkMin()}), ElementsAre(900, 4464, 7));
  EXPECT_EQ(worn->origin.map, "Pass");

  hear(extended(Notify::DeleteGoods).u8(CarryBody).u8(0));
  EXPECT_FALSE(hero.body.hasGoods(0));
}

TEST_F(GoodsMessages, WhatCouldNotBePickedUpSaysWhy) {
  // Five pairs of code and number follow the 5. Code 27 speaks if its number isn't 0, here with "9
  // " before the text; 29 and 42 have texts of their own, and 0 is silent.
  hear(extended(Notify::PickupGoods).u8(5).u8(0).u8(0).u8(27).u8(0).u8(27).u8(9).u8(29).u8(0).u8(42).u8(0));
  EXPECT_THAT(tips, ElementsAre("9 " + GSET::text("err_pickup_tip"), GSET::text("err_bag_space"),
                                GSET::text("err_bag_weight")));
}

TEST_F(GoodsMessages, ARefusalWithoutATextOnlyGoesToTheLog) {
  for (int code : {0, 98, 29, 1}) hear(extended(Notify::UseGoodsErrorResp).u8(CarryBag).u8(0).u8(code));
  EXPECT_EQ(log.count("Net Message Error Code"), 1);
  EXPECT_EQ(log.count("Net Message Error Code = 1"), 1);
}

TEST_F(GoodsMessages, WornOutEquipmentIsWarnedOfAndRepaired) {
  for (auto option : {EventSMType::duration_warning, EventSMType::auto_repair})
    GGAME::GControllerSettingMenu::getInstance()->emitMessageState(option, 1);
  hero.body.loadFromJsonCfg(R"([{"pos":0,"type":4,"id":1000,"dmax":100}])");
  engine::Clock::advance(120'000);
  const auto wear = [this](int left) { hear(extended(Notify::GoodsDurationNotify).u8(0).u16(left)); };
  // With a maximum of 100, 21 left is still quiet and 20 brings the warning. 19 adds no further
  // tip, but with goods 110 in the bag it sends a request to use them.
  wear(21);
  EXPECT_EQ(hero.body.getGoods(0)->count, 21);
  EXPECT_THAT(tips, ElementsAre());
  wear(20);
  EXPECT_THAT(tips, ElementsAre(testing::HasSubstr("Wooden Sabre"), GSET::text("duration_warning_goods_43")));

  hero.bag.loadFromJsonCfg(R"([{"pos":7,"id":110,"count":1}])");
  wear(19);
  EXPECT_EQ(tips.size(), 2u);
  // Container and cell are two bytes read as one little-endian number: 7 * 256 + 0 = 1792.
  EXPECT_EQ(lastSent(GNET::ExtRequestId::UseGoods)->readChar16(), 7 << 8 | CarryBag);

  // Further wear on a map that forbids goods 110 must send no request and say nothing in the chat.
  const std::string ban = R"([{"mapId":"1","enable":"1","forbidGoods":"110","name":")" + hero.getMap()->name + "\"}]";
  GSET::MapConfigMgr::getInstance()->Read(ban.data(), int(ban.size()));
  ChatLines chat;
  chat.take();
  forgetSent();
  wear(18);
  EXPECT_THAT(sent(), testing::IsEmpty());
  EXPECT_THAT(chat.take(), testing::IsEmpty());
}

TEST_F(GoodsMessages, APartOfAStackBecomesAnOffer) {
  hero.bag.loadFromJsonCfg(R"([{"pos":4,"id":10,"count":9}])");
  hear(extended(Notify::StallAddGoodsSplitResp).u8(4).u16(3).u8(63));
  EXPECT_EQ(hero.stall.getSize(), 0);
  hear(extended(Notify::StallAddGoodsSplitResp).u8(4).u16(3).u8(0).u8(2).u32(50).u32(6));
  const auto* offer = hero.stall.getStallGoods(2);
  ASSERT_TRUE(offer);
  EXPECT_THAT((std::array{int(offer->configId), offer->bagPos, offer->stallPos, offer->goldPrice, offer->gemPrice}),
              ElementsAre(10, 4, 2, 50, 6));
}

TEST_F(GoodsMessages, RequestsCarryTheirFieldsInTheirWidths) {
  requests.requestMoveGoodsSplit(CarryBag, 1, CarryBelt, 3, 300);
  requests.requestThrowGoodsSplit(CarryBelt, 4, 300);
  requests.requestThrowGold(70'000);
  requests.requestStallAddGoodsSplit(1, 2, 3, 4);
  requests.requestUpdateSkillShortcut(21, GGAME::SkillKey(11));
  const auto request = [](int id) { return Message(GNET::ClientMsgId::Extended).u16(id); };
  for (auto& expected : {request(4).u8(0).u8(1).u8(2).u8(3).u16(300), request(9).u8(2).u8(4).u16(300),
                         request(10).u32(70'000), request(56).u8(1).u32(2).u32(3).u16(4), request(14).u16(21).u8(11)}) {
    // Byte 3 of the frame is the low byte of the id, enough to find requests with ids as small as
    // these. Comparing whole frames also catches a field of the wrong width: 300 needs two bytes
    // and 70'000 more than two.
    const auto actual = lastSent(expected.frame()[3]);
    EXPECT_EQ(std::string(actual->data(), actual->size()), expected.frame());
  }
}
