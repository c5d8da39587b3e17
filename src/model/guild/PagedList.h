// Rows that are shown seven at a time.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

namespace GMODEL {

// Pages count from 1. After rows shrink, keepPageInRange must run before showIn, or the first row
// would lie past the end.
template <class Row>
struct PagedList {
  static constexpr int pageSize = 7;

  // Rounds up: 14 rows make 2 pages, 15 make 3, none make 0.
  int pageCount() const { return (int(rows.size()) + pageSize - 1) / pageSize; }
  /// False when there is no such page.
  bool turn(bool forward) {
    const int before = std::exchange(page, page + (forward ? 1 : -1));
    keepPageInRange();
    return page != before;
  }
  void keepPageInRange() { page = std::clamp(page, 1, std::max(pageCount(), 1)); }

  template <class View>
  void showIn(const View& view) const {
    if (!view) return;
    if (rows.empty()) return view->updateDisplay({}, "-/-");
    const auto first = rows.begin() + (page - 1) * pageSize;
    // With 15 rows, page 3 starts at row 14 and holds min(7, 1) = 1 row.
    view->updateDisplay({first, first + std::min<ptrdiff_t>(pageSize, rows.end() - first)},
                        std::to_string(page) + "/" + std::to_string(pageCount()));
  }

  std::vector<Row> rows;
  int page = 1;
};

}  // namespace GMODEL
