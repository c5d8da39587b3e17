#include "world/actors/fixed/GMapGoods.h"

#include "base/Pending.h"

namespace GCORE {

auto GMapGoods::getGoodsDisplayName() const -> std::string {
  PENDING();
  return {};
}
void GMapGoods::update(float) { PENDING(); }

}  // namespace GCORE
