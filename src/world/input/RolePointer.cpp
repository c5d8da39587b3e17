#include "world/input/RolePointer.h"

#include "base/Pending.h"

namespace GCORE::pointer {

void listen(GRole&, engine::Node&) { PENDING(); }
auto mouseHits(const GRole&, engine::Sprite*, engine::MouseEvent*) -> bool {
  PENDING();
  return {};
}
void hover(GRole&, engine::Sprite*, engine::MouseEvent*) { PENDING(); }
void capture(engine::Sprite*, engine::MouseEvent*) { PENDING(); }
auto touchTarget(GRole&, engine::Sprite*, engine::Touch*, engine::Event*) -> bool {
  PENDING();
  return {};
}
auto attacksAnybody() -> bool {
  PENDING();
  return {};
}

}  // namespace GCORE::pointer
