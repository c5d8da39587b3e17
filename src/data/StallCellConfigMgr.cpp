/*
 * Reads the cell prices and adds them up over a range. Rows count by position, not by their level,
 * so cell 1 must come first.
 */
#include "data/StallCellConfigMgr.h"

namespace GSET {

namespace {
using Row = StallCellConfig;
constexpr Column<Row> columns[] = {{"level", into<&Row::level>}, {"gem", into<&Row::gem>}};
}  // namespace

void StallCellConfigMgr::Read(const char* data, int len) { rows_ = readRows("cfg_stallcell.json", data, len, columns); }

unsigned int StallCellConfigMgr::getGemPrice(short from, short to) const {
  if (from < 1 || to > static_cast<int>(rows_.size())) return 0;
  unsigned int price = 0;
  // Both ends are included: cells 2 to 4 add rows 1 to 3.
  for (int cell = from; cell <= to; ++cell) price += rows_[cell - 1].gem;
  return price;
}

}  // namespace GSET
