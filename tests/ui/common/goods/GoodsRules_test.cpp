/*
 * Checks the tables that decide what becomes of goods in the hand. Each rule takes where the goods
 * come from, what they are let go on and a set of facts joined as bits, and answers with one
 * action. There are two pairs of rules, one of them for the classic mouse, and each pair has one
 * rule for a drag and one for a click. They are plain functions, so no stage is needed.
 */
#include "ui/common/goods/GoodsRules.h"

#include <gtest/gtest.h>

#include "ui/common/goods/DragInterface.h"
#include "world/goods/GCarry.h"

namespace {

using namespace GGAME::goodsRules;
using namespace GCORE;
using enum Action;

// These codes share the int of source and target with the carry numbers, so a row can name gold or
// the ground like any container.
constexpr int gold = GGAME::DropCode::gold, ground = GGAME::DropCode::none;

// Facts that refuse outweigh facts that allow: on the trade Stacking alone gives MoveSome, with
// Closed added it gives PutBack. Gold on the gold field of a closed trade still goes through. A
// drag has to end somewhere, so its answer is PutBack where a click may answer Keep and leave the
// goods in the hand.
TEST(GoodsRules, RefusalsComeBeforeMovesAndOnlyTheMouseKeepsRefusedGoods) {
  const struct {
    int source, target;
    Facts facts;
    Action dragged, clicked;
  } cases[] = {
      {CarryBag, CarryBag, Marked, PutBack, Keep},
      {CarryBag, CarryBag, SameCell | HoldsSame, PutBack, PutBack},
      {CarryBag, CarryBag, 0, Move, Swap},
      {CarryBag, CarryBag, GoldField | Empty, PutBack, PutBack},
      {CarryBag, CarryBody, Empty, PutBack, Keep},
      {CarryBag, CarryBelt, Empty, PutBack, Keep},
      {CarryBag, CarryBelt, ForBelt | HoldsBeltGoods, Move, Swap},
      {CarryBag, CarryStall, Closed, PutBack, PutBack},
      {CarryBag, CarryStall, Stacking, Offer, Offer},
      {CarryBag, CarryTrade, Stacking | Closed, PutBack, PutBack},
      {CarryBag, CarryTrade, Stacking, MoveSome, MoveSome},
      {CarryBag, CarryTrade, GoldField, PutBack, TradeGold},
      {CarryBag, CarryFunction, Empty, PutBack, Keep},
      {CarryBody, ground, 0, PutBack, Keep},
      {CarryBody, CarryBody, Fits | Empty, PutBack, Keep},
      {CarryBelt, CarryBelt, SameCell | Tapped, Use, PutBack},
      {CarryBelt, CarryBelt, SameCell, PutBack, PutBack},
      {CarryBelt, CarryBag, 0, Move, Displace},
      {CarryBelt, CarryBag, Full, Move, Keep},
      {CarryStore, CarryBag, Full | Stacking, PutBack, Keep},
      {CarryStall, CarryBag, Marked, Withdraw, Withdraw},
      {CarryStall, CarryStall, SameCell, PutBack, PutBack},
      {gold, CarryBag, 0, PutBack, PutBack},
      {gold, CarryStall, 0, PutBack, PutBack},
      {gold, CarryTrade, GoldField, TradeGold, TradeGold},
      {gold, CarryTrade, GoldField | Closed, TradeGold, TradeGold},
  };
  for (const auto& each : cases) {
    // The rows share the same two checks, so a failure has to name its row.
    SCOPED_TRACE(testing::Message() << each.source << " on " << each.target << " with " << each.facts);
    EXPECT_EQ(ofDrag(each.source, each.target, each.facts), each.dragged);
    EXPECT_EQ(ofClick(each.source, each.target, each.facts), each.clicked);
  }
}

// Several rows differ from the table above on the same facts. Goods from the bag on the empty gold
// field of the bag give Move and Keep instead of PutBack twice, and on an empty belt cell the
// click gives Move instead of Keep.
TEST(GoodsRules, TheClassicMouseGoesOnWithWhatTheServerPutsAside) {
  const struct {
    int source, target;
    Facts facts;
    Action dragged, clicked;
  } cases[] = {
      {gold, ground, 0, ThrowGold, ThrowGold},
      {gold, CarryBag, 0, PutBack, PutBack},
      {gold, CarryTrade, 0, TradeGold, PutBack},
      {CarryBag, CarryBag, GoldField | Empty, Move, Keep},
      {CarryBelt, ground, 0, Throw, Throw},
      {CarryBody, ground, 0, PutBack, Keep},
      {CarryBody, CarryBelt, Empty, PutBack, Keep},
      {CarryBag, CarryBag, SameCell, PutBack, PutBack},
      {CarryStall, CarryBag, Marked, Withdraw, Withdraw},
      {CarryBag, CarrySell, 0, Offer, Offer},
      {CarryBag, CarryTrade, HoldsSame, Move, PutBack},
      {CarryBag, CarryTrade, Empty | Closed, PutBack, PutBack},
      {CarryBelt, CarryTrade, Empty, PutBack, PutBack},
      {CarryBody, CarryStall, Empty, PutBack, PutBack},
      {CarryBelt, CarrySell, Empty, PutBack, PutBack},
      {CarryBag, CarryStore, Full, Move, Keep},
      {CarryBag, CarryBag, FitsBack, Move, Swap},
      {CarryBelt, CarryBag, 0, Move, Displace},
      {CarryBelt, CarryBag, Full, Move, Keep},
      {CarryBag, CarryBelt, Empty, PutBack, Move},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::Message() << each.source << " on " << each.target << " with " << each.facts);
    EXPECT_EQ(ofClassicDrag(each.source, each.target, each.facts), each.dragged);
    EXPECT_EQ(ofClassicClick(each.source, each.target, each.facts), each.clicked);
  }
}

}  // namespace
