#include "world/map/GMap.h"

#include "base/Pending.h"

namespace GCORE {

auto GMap::loadMap(const std::string&) -> bool {
  PENDING();
  return {};
}
auto GMap::getResLoaded() -> bool {
  PENDING();
  return {};
}
void GMap::reset() { PENDING(); }
auto GMap::getWidth() const -> int {
  PENDING();
  return {};
}
auto GMap::getHeight() const -> int {
  PENDING();
  return {};
}
auto GMap::getNodeLength() const -> int {
  PENDING();
  return {};
}
auto GMap::GetMapNode(int, int) -> SMapNode* {
  PENDING();
  return {};
}
auto GMap::getMapNodeCanCross(int, int) const -> bool {
  PENDING();
  return {};
}
auto GMap::getNodeArrayId(int, int) const -> int {
  PENDING();
  return {};
}
void GMap::getNodeFromArrayId(int, int&, int&) const { PENDING(); }
auto GMap::getBlock(int, int) const -> GMapBlock* {
  PENDING();
  return {};
}
auto GMap::getMapNodeResourceLoaded(int, int) const -> bool {
  PENDING();
  return {};
}

}  // namespace GCORE
