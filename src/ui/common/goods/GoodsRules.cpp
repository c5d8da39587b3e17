/*
 * Decides what becomes of goods or gold that are put down, from their source, the target and a set
 * of facts. There is a table for drags and one for clicks, and another pair for the classic hands.
 * lookUp() reads a table from the top and takes the first row that matches, so the order of the
 * rows is part of the rules: exceptions stand above what they are excepted from. Without a match a
 * drag puts the goods back, while a click keeps them in the hand. The classic pair first has
 * canMoveTo() check the way and add Barred where there is none.
 */
#include "ui/common/goods/GoodsRules.h"

#include <algorithm>
#include <span>

#include "ui/common/goods/DragInterface.h"
#include "world/goods/GCarry.h"

namespace GGAME::goodsRules {
namespace {

using enum Action;

constexpr int Bag = GCORE::CarryBag, Body = GCORE::CarryBody, Belt = GCORE::CarryBelt, Store = GCORE::CarryStore;
constexpr int Reserve = GCORE::CarryReserve, Table = GCORE::CarrySell;
constexpr int Stall = GCORE::CarryStall, Trade = GCORE::CarryTrade, Platform = GCORE::CarryFunction;
// Any belongs to the tables alone and matches every container, gold and the ground included.
constexpr int Gold = DropCode::gold, Ground = DropCode::none, Any = -2;
// No bits are asked for, so the test in lookUp() holds whatever the facts are.
constexpr Facts Always = 0;

/// The first one counts whose facts all hold.
struct Rule {
  // A row can ask for facts but not for their absence. What should happen without a fact goes into
  // a later row: Stacking gives MoveSome, and Always below it catches the goods that don't stack.
  int source, target;
  Facts when;
  Action action;
};

// clang-format off
constexpr Rule dragRules[] = {
    {Gold,     Ground,   Always,                   ThrowGold},
    {Gold,     Trade,    GoldField,                TradeGold},
    {Any,      Any,      GoldField,                PutBack},

    {Stall,    Bag,      Always,                   Withdraw},
    {Platform, Bag,      Always,                   Move},
    {Any,      Bag,      Marked,                   PutBack},
    {Any,      Any,      Closed,                   PutBack},
    {Belt,     Belt,     SameCell | Tapped,        Use},
    {Any,      Any,      SameCell,                 PutBack},

    {Bag,      Ground,   Always,                   Throw},
    {Bag,      Bag,      Always,                   Move},
    {Bag,      Body,     Fits,                     Move},
    {Bag,      Belt,     ForBelt,                  Move},
    {Bag,      Store,    Stacking,                 MoveSome},
    {Bag,      Store,    Always,                   Move},
    {Bag,      Stall,    Always,                   Offer},
    {Bag,      Trade,    Stacking,                 MoveSome},
    {Bag,      Trade,    Always,                   Move},
    {Bag,      Platform, Fits,                     Move},

    {Body,     Bag,      Always,                   Move},

    {Belt,     Ground,   Always,                   Throw},
    {Belt,     Bag,      Always,                   Move},
    {Belt,     Belt,     Always,                   Move},
    {Belt,     Store,    Stacking,                 MoveSome},
    {Belt,     Store,    Always,                   Move},

    {Store,    Store,    Always,                   Move},
    {Store,    Bag,      Full,                     PutBack},
    {Store,    Bag,      Stacking,                 MoveSome},
    {Store,    Bag,      Always,                   Move},
};

// Where a drag would put goods back, a click often keeps them, so that the player can try another
// cell: so on a marked bag cell, or from the store to a full bag. Belt goods clicked onto a bag
// cell with a sword pass Empty, HoldsSame and HoldsBeltGoods without a match; then a full bag
// gives Keep, and one with room gives Displace. Full has to stay above Displace, which needs a
// free cell.
constexpr Rule clickRules[] = {
    {Gold,     Ground,   Always,                   ThrowGold},
    {Gold,     Trade,    GoldField,                TradeGold},
    {Gold,     Any,      Always,                   PutBack},
    {Any,      Any,      Closed,                   PutBack},
    {Bag,      Bag,      GoldField,                PutBack},
    {Bag,      Trade,    GoldField,                TradeGold},
    {Any,      Any,      GoldField,                Keep},

    {Stall,    Bag,      Always,                   Withdraw},
    {Platform, Bag,      Always,                   Move},
    {Platform, Any,      Always,                   Keep},
    {Any,      Bag,      Marked,                   Keep},
    {Any,      Any,      SameCell,                 PutBack},

    {Bag,      Ground,   Always,                   Throw},
    {Bag,      Bag,      Empty,                    Move},
    {Bag,      Bag,      HoldsSame,                Move},
    {Bag,      Bag,      Always,                   Swap},
    {Bag,      Body,     Fits,                     Move},
    {Bag,      Belt,     ForBelt | Empty,          Move},
    {Bag,      Belt,     ForBelt | HoldsSame,      Move},
    {Bag,      Belt,     ForBelt | HoldsBeltGoods, Swap},
    {Bag,      Store,    Stacking,                 MoveSome},
    {Bag,      Store,    Always,                   Move},
    {Bag,      Stall,    Always,                   Offer},
    {Bag,      Trade,    Stacking,                 MoveSome},
    {Bag,      Trade,    Always,                   Move},
    {Bag,      Platform, Fits,                     Move},

    {Body,     Bag,      Always,                   Move},

    {Belt,     Ground,   Always,                   Throw},
    {Belt,     Bag,      Empty,                    Move},
    {Belt,     Bag,      HoldsSame,                Move},
    {Belt,     Bag,      HoldsBeltGoods,           Swap},
    {Belt,     Bag,      Full,                     Keep},
    {Belt,     Bag,      Always,                   Displace},
    {Belt,     Belt,     Empty,                    Move},
    {Belt,     Belt,     HoldsSame,                Move},
    {Belt,     Belt,     Always,                   Swap},
    {Belt,     Store,    Stacking,                 MoveSome},
    {Belt,     Store,    Always,                   Move},

    {Store,    Store,    Always,                   Move},
    {Store,    Bag,      Full,                     Keep},
    {Store,    Bag,      Stacking,                 MoveSome},
    {Store,    Bag,      Always,                   Move},
};

// The rows for gold and the ground have to stay above Barred, since classicWays knows neither and
// both always arrive barred. Below it each way is known to be allowed, and the rows only sort out
// marks, offers, and what body and belt accept. The last row matches everything, so the fallback
// is never reached here.
constexpr Rule classicDragRules[] = {
    {Gold,     Ground,   Always,                   ThrowGold},
    {Gold,     Trade,    Always,                   TradeGold},
    {Any,      Any,      Closed,                   PutBack},
    {Bag,      Ground,   Always,                   Throw},
    {Belt,     Ground,   Always,                   Throw},
    {Any,      Any,      Barred,                   PutBack},
    {Any,      Any,      SameCell,                 PutBack},

    {Stall,    Bag,      Always,                   Withdraw},
    {Any,      Bag,      Marked,                   PutBack},
    {Bag,      Stall,    Always,                   Offer},
    {Bag,      Table,    Always,                   Offer},
    {Any,      Body,     Fits,                     Move},
    {Any,      Body,     Always,                   PutBack},
    {Any,      Belt,     ForBelt,                  Move},
    {Any,      Belt,     Always,                   PutBack},
    {Any,      Any,      Always,                   Move},
};

// Barred is split by target: trade, stall and table send the goods back, other containers leave
// them in the hand, so those three rows must come before the general one. Belt goods clicked onto
// a bag cell with a sword aren't barred, but the sword doesn't fit back into the belt, so Swap is
// passed over; then a full bag means Keep, one with room Displace. Occupied cells that no row
// covers, such as those of the reserve with goods that don't fit back, end in the fallback Keep.
constexpr Rule classicClickRules[] = {
    {Gold,     Ground,   Always,                   ThrowGold},
    {Gold,     Any,      Always,                   PutBack},
    {Any,      Any,      GoldField,                Keep},
    {Any,      Any,      SameCell,                 PutBack},
    {Bag,      Ground,   Always,                   Throw},
    {Belt,     Ground,   Always,                   Throw},
    {Any,      Trade,    Barred,                   PutBack},
    {Any,      Stall,    Barred,                   PutBack},
    {Any,      Table,    Barred,                   PutBack},
    {Any,      Any,      Barred,                   Keep},
    {Any,      Any,      Closed,                   PutBack},

    {Stall,    Bag,      Always,                   Withdraw},
    {Bag,      Stall,    Always,                   Offer},
    {Bag,      Table,    Always,                   Offer},
    {Bag,      Body,     Always,                   Move},
    {Any,      Any,      Empty,                    Move},
    {Any,      Trade,    Always,                   PutBack},
    {Any,      Store,    Full,                     Keep},
    {Any,      Store,    Always,                   Move},
    {Any,      Any,      HoldsSame,                Move},
    {Any,      Any,      FitsBack,                 Swap},
    {Any,      Bag,      Full,                     Keep},
    {Any,      Bag,      Always,                   Displace},
};
// clang-format on

constexpr unsigned setOf(auto... containers) { return ((1u << containers) | ...); }

// A set has one bit for each container, at the position of its number: container 3 is 1 << 3, or
// 8. The numbers therefore have to stay below the width of an unsigned.
constexpr unsigned kept = setOf(Bag, Body, Belt, Store, Reserve, Platform);
// One row for each source, with all its targets. A source without a row, such as gold, can go
// nowhere. A new container needs a row of its own and a place in the sets of those that may reach
// it.
constexpr struct {
  int from;
  unsigned to;
} classicWays[] = {{Bag, kept | setOf(Table, Stall, Trade)},
                   {Body, setOf(Bag)},
                   {Belt, kept},
                   {Store, kept & ~setOf(Body)},
                   {Reserve, kept},
                   {Table, setOf(Bag)},
                   {Stall, setOf(Bag)},
                   {Trade, kept},
                   {Platform, kept}};

// The ban is only one more fact, not an answer, so the tables can still let rows above it win.
Facts barredOr(Facts facts, int source, int target) { return canMoveTo(source, target) ? facts : facts | Barred; }

// Rows further down are never seen once one matches. A stack dragged from the store to a full bag
// has both Full and Stacking; Full stands higher, so it is put back and no amount is moved.
Action lookUp(std::span<const Rule> rules, int source, int target, Facts facts, Action otherwise) {
  for (const Rule& rule : rules) {
    const bool isMeant = (rule.source == source || rule.source == Any) && (rule.target == target || rule.target == Any);
    // All bits of the row have to be there, and further facts don't disturb: SameCell | Tapped
    // needs both, so a belt cell that was merely dragged onto itself falls through to the row for
    // SameCell.
    if (isMeant && (facts & rule.when) == rule.when) return rule.action;
  }
  return otherwise;
}

}  // namespace

Action ofDrag(int source, int target, Facts facts) { return lookUp(dragRules, source, target, facts, PutBack); }
Action ofClick(int source, int target, Facts facts) { return lookUp(clickRules, source, target, facts, Keep); }

// Facts from the caller come in without Barred; it is added here, so both classic functions judge
// a way alike.
Action ofClassicDrag(int source, int target, Facts facts) {
  return lookUp(classicDragRules, source, target, barredOr(facts, source, target), PutBack);
}
Action ofClassicClick(int source, int target, Facts facts) {
  return lookUp(classicClickRules, source, target, barredOr(facts, source, target), Keep);
}

bool canMoveTo(int source, int target) {
  // Has to come before setOf(): shifting by a negative number is undefined. It also takes Platform
  // for the highest container number, and a container numbered above it would be refused as a
  // target.
  if (target < 0 || target > Platform) return false;
  // The bitwise & binds more tightly than &&, so the set is tested first and its result is then
  // joined with the source.
  return std::ranges::any_of(classicWays, [=](auto& ways) { return ways.from == source && ways.to & setOf(target); });
}

}  // namespace GGAME::goodsRules
