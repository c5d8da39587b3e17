// What happens when goods from one container are put down on another.
#pragma once

namespace GGAME::goodsRules {

enum class Action {
  Keep,  // in the hand
  PutBack,
  Move,
  MoveSome,  // the player is asked how many
  Swap,      // a move, and the hand goes on with what lay there
  Displace,  // the same, but that is now in the first empty cell of the bag
  Use,
  Offer,     // on the stall; in the classic interfaces also on an NPC's table
  Withdraw,  // from the stall
  TradeGold,
  Throw,
  ThrowGold
};

enum Fact : unsigned {
  // Of the goods in the hand
  Stacking = 1 << 0,
  ForBelt = 1 << 1,
  Fits = 1 << 2,    // the place on the body, or what the platform takes
  Tapped = 1 << 3,  // the finger has hardly moved

  // Of the cell
  SameCell = 1 << 4,
  Empty = 1 << 5,
  Marked = 1 << 6,  // for the stall
  GoldField = 1 << 7,
  HoldsSame = 1 << 8,  // and has room for them
  HoldsBeltGoods = 1 << 9,
  FitsBack = 1 << 10,  // what lies there may go where the goods in the hand came from

  // Of the container
  Closed = 1 << 11,  // a stall that runs or is full, a trade that is agreed
  Full = 1 << 12,
  Barred = 1 << 13  // goods never go there from where they are
};
using Facts = unsigned;

/// The source is a GCarryType or DropCode::gold, the target a GCarryType or DropCode::none for the ground.
Action ofDrag(int source, int target, Facts facts);
Action ofClick(int source, int target, Facts facts);

// In the classic interfaces
Action ofClassicDrag(int source, int target, Facts facts);
Action ofClassicClick(int source, int target, Facts facts);
bool canMoveTo(int source, int target);

}  // namespace GGAME::goodsRules
