#include "world/goods/GCarry.h"

#include "base/Pending.h"

namespace GCORE {

void GCarry::Clear() { PENDING(); }
auto GCarry::getSize() const -> int {
  PENDING();
  return {};
}
void GCarry::setGoods(int, std::unique_ptr<GGoods>&&) { PENDING(); }
void GCarry::deleteGoods(int) { PENDING(); }
auto GCarry::getGoods(int) const -> GGoods* {
  PENDING();
  return {};
}
auto GCarry::getFirstEmptyPos() const -> int {
  PENDING();
  return {};
}
auto GCarry::getEmptySize() const -> int {
  PENDING();
  return {};
}
auto GCarry::getFullSize() const -> int {
  PENDING();
  return {};
}
void GCarry::loadFromJsonCfg(const std::string&) { PENDING(); }

}  // namespace GCORE
