#include "world/effects/GBloodStrip.h"

#include "base/Pending.h"

namespace CE {

void GBloodStrip::create(engine::Node*, engine::Vec2, float, int) { PENDING(); }
void GBloodStrip::destroy() { PENDING(); }
void GBloodStrip::setPosition(engine::Vec2) { PENDING(); }
void GBloodStrip::setHP(int, int) { PENDING(); }
void GBloodStrip::setEmeny() { PENDING(); }
void GBloodStrip::setFriend() { PENDING(); }
void GBloodStrip::showBloodNumber() { PENDING(); }
void GBloodStrip::hideStrip() { PENDING(); }

}  // namespace CE
