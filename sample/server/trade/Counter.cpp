/*
 * Keeps the offers of a stall in numbered cells and carries out a sale against a buyer's money and
 * bag. Offers are found by their cell, and a cell without goods counts as free. The takings add up
 * in the counter until its user collects them.
 */
#include "sample/server/trade/Counter.h"

#include <algorithm>

#include "sample/server/hero/Hero.h"

namespace sample {

engine::Json Offer::json(int cell) const {
  engine::Json record = goods.json(cell);
  record.set("gold", gold);
  record.set("gem", gem);
  return record;
}

Message Offer::sale(ExtNotifyId::Id id, const Hero& buyer, int cell) const {
  return Message(id).u16(buyer.id).s8(buyer.name).u32(gold).u32(gem).u8(cell).u16(goods.id);
}

void Counter::stock(const engine::Json& entry) {
  name = entry.value("stall", "");
  // Must be set before the offers, as freeCell() counts on it: 5 extra cells allow 0 to 14. One
  // offer too many makes the cell -1, and at() throws.
  extraCells = entry.value("cells", 0);
  each(entry, "offers", [this](const engine::Json& offer) {
    offers.at(size_t(freeCell())) = {Goods::from(offer), offer.value("gold", 0u), offer.value("gem", 0u)};
  });
}

const Offer& Counter::offerAt(int cell) const {
  static const Offer none;
  // A negative cell becomes a huge number, so one comparison covers both ends.
  return size_t(cell) < offers.size() ? offers[size_t(cell)] : none;
}

int Counter::freeCell() const {
  for (int cell = 0; cell < baseCells + extraCells; ++cell)
    if (!offerAt(cell).goods) return cell;
  return -1;
}

int Counter::cheapCell(uint32_t atMost) const {
  // An offer at 500 gold and 0 gems passes with a limit of 600, since the higher of the two prices
  // decides.
  for (int cell = 0; cell < allCells; ++cell)
    if (const Offer& offer = offerAt(cell); offer.goods && std::max(offer.gold, offer.gem) <= atMost) return cell;
  return -1;
}

bool Counter::isEmpty() const {
  return std::ranges::none_of(offers, [](const Offer& offer) { return bool(offer.goods); });
}

std::string Counter::list() const {
  engine::Json records("[]");
  for (int cell = 0; cell < allCells; ++cell)
    if (offerAt(cell).goods) records.append(offerAt(cell).json(cell));
  return records.print();
}

// Every refusal leaves both sides as they were. Both balances are checked first and the goods are
// given next, because a full bag can still stop the sale; money moves last.
Result Counter::sell(Hero& buyer, int cell) {
  const Offer offer = offerAt(cell);
  if (!offer.goods) return NoSuchGoods;
  if (buyer.gold < offer.gold) return NoGold;
  if (buyer.gems < offer.gem) return NoGems;
  if (!buyer.give(offer.goods)) return BagFull;
  buyer.addGold(-int64_t(offer.gold));
  buyer.addGems(-int64_t(offer.gem));
  gold += offer.gold;
  gems += offer.gem;
  offers[size_t(cell)] = {};
  return Done;
}

void Counter::showTo(Hero& hero) const {
  constexpr int facingDown = 4;
  Message message(ExtNotifyId::TGStallOnline);
  message.u16(id).s8(ownerName).s8(name).cell(cell).u8(facingDown);
  hero.tell(message.u16(0).u16(armour).u16(0).u8(0).u8(sex));
}

}  // namespace sample
