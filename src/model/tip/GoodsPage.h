// What a tip says about one piece of goods.
#pragma once

#include "engine/base/types.h"

namespace GCORE {
class GGoods;
}
namespace GGAME {
class TipPage;
}

namespace GMODEL {

/// In what the pages of the families differ.
struct TipSizes {
  int width, row, pictureRow, font, nameFont;
  float pictureScale;
  engine::Vec2 weightAt, durationAt;  // beside the picture
};

struct GoodsPage {
  enum Mode { Plain, Compared, Counterpart };  // the last one is worn, and stands beside the compared one

  const GCORE::GGoods* goods;
  bool worn = false;
  Mode mode = Plain;
  int slot = -1;  // on the body, where that tells left from right

  void writeTo(GGAME::TipPage& page, const TipSizes& sizes) const;
};

}  // namespace GMODEL
