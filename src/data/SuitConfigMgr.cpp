/*
 * Groups the rows by suit number and finds a suit by the name of one of its pieces. A row passes
 * through addConfig, which fills both the suit and the index from goods to suits. Attributes are
 * parsed right then, with the packaged percent text as marker, so StringConfigMgr::read() must run
 * before.
 */
#include "data/SuitConfigMgr.h"

#include "base/GString.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "data/Table.h"

namespace GSET {

namespace {

using Row = SuitConfig;

constexpr Column<Row> columns[] = {
    {"suitId", into<&Row::suitId>},
    {"suitname", into<&Row::suitname>},
    {"goodsName", into<&Row::goodsName>},
    {"attrs", into<&Row::attrs>},
};

// With "%" as marker, "crit%:10/hp:5" gives crit with 10 as a percentage and hp with a plain 5.
std::vector<AttrValue> readAttributes(const std::string& text) {
  const std::string percent = StringConfigMgr::getInstance()->getPreString(TextKey::str_percent);
  std::vector<AttrValue> attributes;
  GBASE::GString list(text);
  list.split('/');
  for (auto& part : list.parts) {
    GBASE::GString pair(part);
    pair.split(':');
    if (part.size() < 3 || pair.splitCount() < 2) continue;
    AttrValue attribute{false, pair.splitGet(0), 0};
    set(attribute.value, pair.splitGet(1));
    // An empty marker would be found at the start of any name and cut it to nothing, so it counts
    // as not found.
    const size_t marker = percent.empty() ? std::string::npos : attribute.name.find(percent);
    if (marker != std::string::npos) {
      attribute.percent = true;
      attribute.name.resize(marker);
    }
    attributes.push_back(std::move(attribute));
  }
  return attributes;
}

}  // namespace

void SuitGroup::addConfig(const SuitConfig* row) {
  if (!row) return;
  // Tested before the push below, so it holds for the first row alone.
  if (goodsNames.empty()) name = row->suitname;
  goodsNames.push_back(row->goodsName);
  // When goods repeat, their first attributes stay, though goodsNames lists them again.
  attributes_.emplace(row->goodsName, readAttributes(row->attrs));
}

unsigned short SuitGroup::attrCount() const {
  return attributes_.empty() ? 0 : static_cast<unsigned short>(attributes_.begin()->second.size());
}

void SuitGroup::getAttrValueGroup(std::vector<AttrValue>& out) const {
  out = attributes_.empty() ? std::vector<AttrValue>() : attributes_.begin()->second;
}

void SuitConfigMgr::Read(const char* data, int len) {
  for (auto& row : readRows("cfg_suit.json", data, len, columns)) addConfig(&row);
}

void SuitConfigMgr::Clear() {
  suits_.clear();
  suitOfGoods_.clear();
}

void SuitConfigMgr::addConfig(const SuitConfig* row) {
  if (!row) return;
  auto& suit = suits_[row->suitId];
  suit.suitId = row->suitId;
  suit.addConfig(row);
  suitOfGoods_.emplace(row->goodsName, row->suitId);
}

const SuitGroup* SuitConfigMgr::getSuit(const std::string& goodsName) const {
  const auto suit = suitOfGoods_.find(goodsName);
  // at() finds the suit because addConfig creates it before it indexes the goods, and Clear
  // empties both maps.
  return suit == suitOfGoods_.end() ? nullptr : &suits_.at(suit->second);
}

}  // namespace GSET
