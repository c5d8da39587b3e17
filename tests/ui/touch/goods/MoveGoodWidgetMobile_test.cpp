/*
 * Lifts goods from a bag cell, lets go of them over the body and checks the request that this
 * sends: which cell of the body they are to land in, or that nothing is sent for goods that cannot
 * be worn.
 */
#include "ui/touch/goods/MoveGoodWidgetMobile.h"

#include "data/GGoodsConfigMgr.h"
#include "net/wire/GMsg.h"
#include "net/wire/MsgId.h"
#include "support/game/WorldStage.h"
#include "world/goods/GoodsUnderWay.h"

using namespace GGAME;
using namespace GCORE;

namespace {

constexpr std::string_view goodsTable = R"([
  {"id": "1", "modal": "m", "dispname": "Sword", "type": "4", "loc": "0"},
  {"id": "2", "modal": "m", "dispname": "Band", "type": "4", "loc": "3|4"},
  {"id": "3", "modal": "m", "dispname": "Potion", "type": "1"}])";

struct Hand : MoveGoodWidgetMobile {
  using GoodsHand::pickUp;
  using GoodsHand::putDown;
};

using TouchHand = WorldStage;

}  // namespace

TEST_F(TouchHand, GearFindsItsPlaceWhereverItIsPutOnTheBody) {
  GSET::GGoodsConfigMgr::getInstance()->Read(goodsTable.data(), int(goodsTable.size()));
  const auto put = [](GCarry& carry, int cell, uint16_t id) {
    carry.setGoods(cell, std::make_unique<GGoods>(id, uint16_t(1), ""));
  };
  const auto hand = engine::create<Hand>();
  scene().addChild(hand);
  put(hero.body, 3, 2);
  constexpr int beside = DropCode::none, nowhere = -1;
  // The band fits cells 3 and 4. Cell 3 is already filled, so a drop beside the cells leads to 4,
  // while a drop right on 3 keeps 3. The sword has cell 0 alone and goes there even when put on 9.
  const struct {
    uint16_t goods;
    int on, lands;
  } cases[] = {{1, beside, 0}, {1, 9, 0}, {2, beside, 4}, {2, 3, 3}, {3, beside, nowhere}, {3, 0, nowhere}};
  for (const auto& [goods, on, lands] : cases) {
    put(hero.bag, 5, goods);
    GoodsUnderWay::getInstance()->clear();  // the server has answered
    forgetSent();
    hand->pickUp({CarryBag, 5});
    hand->putDown({CarryBody, on}, goodsRules::ofDrag);
    EXPECT_TRUE(hand->isEmpty());
    if (lands == nowhere) {
      EXPECT_THAT(sent(), testing::IsEmpty()) << goods;
      continue;
    }
    const auto request = lastSent(GNET::ExtRequestId::MoveGoods);
    for (const int field : {int(CarryBag), 5, int(CarryBody), lands}) EXPECT_EQ(request->readChar8(), field) << goods;
  }
}
