/*
 * Checks that goods with a request on its way to the server are left alone until that request is
 * settled. The tests start requests through the bag model and the request manager, then look at
 * whether anything was sent. Settling comes from the server's answers, from a change of the cell
 * or from the clock.
 */
#include "world/goods/GoodsUnderWay.h"

#include "engine/base/clock.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "net/GNetBehaviorMgr.h"
#include "support/game/WorldStage.h"

using namespace GCORE;
namespace Ext = GNET::ExtRequestId;
namespace Answer = GNET::ExtNotifyId;

namespace {

enum : unsigned short { Potion = 10, Scroll = 60, Helmet = 1200 };

struct UnderWay : WorldStage {
  UnderWay() {
    for (const auto& [cell, id] : {std::pair{0, Potion}, {1, Scroll}, {2, Helmet}})
      hero.bag.setGoods(cell, std::make_unique<GGoods>(id, 5, ""));
  }
  void answer(uint16_t id, auto... fields) { receive(GNET::ServerMsgId::Extended, id, uint8_t(fields)...); }
  // Forgets earlier messages first, so that only what this act sends counts.
  bool isAsked(const std::function<void()>& act) {
    forgetSent();
    act();
    return !sent().empty();
  }

  GMODEL::BagModel& bag = *GMODEL::models()->getBagModel();
  GNET::GNetBehaviorMgr& requests = *GNET::GNetBehaviorMgr::getInstance();
  // All three concern the scroll in cell 1 of the bag, so each of them must block the other two.
  const std::function<void()> reads = [this] { bag.useGoods(1); },
                              throws = [this] { requests.requestThrowGoods(0, 1); },
                              moves = [this] { requests.requestMoveGoods(CarryBag, 1, CarryBag, 9); };
};

TEST_F(UnderWay, GoodsStayUntilTheServerAnswersTheCellChangesOrTenSecondsHavePassed) {
  // The lambda with its own count keeps it between rounds, so the scroll's number really drops
  // each time: 4, 3, then 2.
  const std::function<void()> ends[] = {
      [this] { answer(Answer::UseGoodsErrorResp, CarryBag, 1, 98); },
      [this] { answer(Answer::MoveGoodsErrorResp, CarryBag, 1, CarryBag, 9, 0); },
      [this] { answer(Answer::ThrowGoodsErrorResp, CarryBag, 1, 0); },
      [this, left = 5]() mutable { answer(Answer::GoodsDurationNotify2, CarryBag, 1, --left, 0); },
      [this] {
        answer(Answer::DeleteGoods, CarryBag, 1);
        // The next round needs a scroll in this cell again.
        hero.bag.setGoods(1, std::make_unique<GGoods>(Scroll, 5, ""));  // which was picked up again
      },
      [this] { hero.forgetPassing(); },  // as after a reconnect
      [] { engine::Clock::advance(10'000); },
  };
  for (const auto& first : {reads, moves, throws}) {
    for (const auto& end : ends) {
      EXPECT_TRUE(isAsked(first));
      for (const auto& next : {reads, moves, throws}) EXPECT_FALSE(isAsked(next));
      end();
      engine::Clock::advance(600);  // between two scrolls
    }
  }
}

TEST_F(UnderWay, APotionIsDrunkAgainAtOnceAlsoWhileOthersJoinIt) {
  const std::function<void()> drinks = [this] { bag.useGoods(0); };
  // Nothing answers the first drink, yet the second is sent 600 ms later; a scroll would still be
  // waiting.
  for (int i = 0; i < 2; ++i, engine::Clock::advance(600)) EXPECT_TRUE(isAsked(drinks));
  hero.bag.setGoods(4, std::make_unique<GGoods>(Potion, 2, ""));
  // Cell 0 is only the destination here, which does not keep the potions in it from being drunk.
  requests.requestMoveGoods(CarryBag, 4, CarryBag, 0);
  EXPECT_TRUE(isAsked(drinks));
}

TEST_F(UnderWay, NothingElseGoesWhereTheyAreGoing) {
  EXPECT_EQ(bag.getFirstEmptyPos(), 3);
  // The cell is still empty, but the move has claimed it, so the next free one is offered until
  // the server refuses.
  requests.requestMoveGoods(CarryBody, 0, CarryBag, 3);
  EXPECT_EQ(bag.getFirstEmptyPos(), 4);
  answer(Answer::MoveGoodsErrorResp, CarryBody, 0, CarryBag, 3, 1);
  EXPECT_EQ(bag.getFirstEmptyPos(), 3);
}

TEST_F(UnderWay, WhileTheBagIsSortedItStaysAsItIs) {
  bag.sortBag();
  EXPECT_FALSE(isAsked([this] { bag.useGoods(0); }) || isAsked(moves) || isAsked(throws));
  const int last = hero.bag.cellCount() - 1;
  // Sorting gathers the goods at the front, so free cells are now looked for from the end. A move
  // to the last cell claims it and leaves the one before.
  EXPECT_EQ(bag.getFirstEmptyPos(), last) << "all others come to the front";
  requests.requestMoveGoods(CarryFunction, 0, CarryBag, last);
  EXPECT_EQ(bag.getFirstEmptyPos(), last - 1);
  for (int cell = 3; cell < last; ++cell) hero.bag.setGoods(cell, std::make_unique<GGoods>(Helmet, 1, ""));
  EXPECT_LT(bag.getFirstEmptyPos(), 0);
  // The sorted bag replaces the old one and lifts the block. Its only goods lie in cell 0, so cell
  // 1 is the first free one.
  receive(GNET::ServerMsgId::Extended, uint16_t{Answer::SortBag},
          GNET::GMsg::LongText{R"([{"pos":0,"id":10,"count":5}])"});
  EXPECT_TRUE(isAsked([this] { bag.useGoods(0); }));
  EXPECT_EQ(bag.getFirstEmptyPos(), 1);
}

}  // namespace
