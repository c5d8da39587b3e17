// One goods item that somebody carries, sells or trades.
#pragma once

namespace GSET {
struct GGoodsConfig;
}

namespace GCORE {

class GGoods {
 public:
  const GSET::GGoodsConfig* config = nullptr;  // null when the goods table has no such goods
};

}  // namespace GCORE
