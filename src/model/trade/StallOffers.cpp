/*
 * Turns the server's JSON lists into goods with a cell and a price, and prices into the text that
 * players see.
 */
#include "model/trade/StallOffers.h"

#include "base/StringTool.h"
#include "data/Money.h"
#include "world/goods/GoodsEntry.h"

namespace GMODEL::stall {

Offer offerOf(const engine::Json& record) {
  auto offer = GCORE::goodsOf<GCORE::StallGoods>(record);
  // A field that is absent becomes 0. A record without "gem" is thus priced in gold.
  offer->stallPos = record.value("pos", 0);
  offer->goldPrice = record.value("gold", 0);
  offer->gemPrice = record.value("gem", 0);
  return offer;
}

std::vector<Offer> offersOf(const std::string& list) {
  const engine::Json records(list);
  std::vector<Offer> offers;
  engine::Json record;
  // The first index without a record ends the list.
  for (int i = 0; records.Get(i, record); ++i) offers.push_back(offerOf(record));
  return offers;
}

std::string Price::number() const { return GASSIST::StringTool::i2money(amount); }
std::string Price::text() const { return inGems ? GSET::inGems(amount) : GSET::inCoins(amount); }

}  // namespace GMODEL::stall
