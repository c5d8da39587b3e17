// Which role a finger or the mouse means.
#pragma once

#include "engine/base/types.h"

namespace GCORE {

class GRole;

namespace pointer {

/// Hands the role what touches its body, or what the mouse does: as the running interface has it, never both.
void listen(GRole& role, engine::Node& body);

/// Whoever stands on the cell under the mouse comes first: monsters, then players, NPCs and goods. Only where nobody of
/// the role's rank or a higher one stands does its picture count.
bool mouseHits(const GRole& role, engine::Sprite* body, engine::MouseEvent* event);
/// Makes the role the hovered one if the mouse hits it, and no window or other role has the mouse.
void hover(GRole& role, engine::Sprite* body, engine::MouseEvent* event);
/// The press is the role's: nobody else hears of it, or of the mouse until it is released.
void capture(engine::Sprite* body, engine::MouseEvent* event);

/// A finger on a player or a monster makes it the target, also of a skill that waits on the pad. False: beside it.
bool touchTarget(GRole& role, engine::Sprite* body, engine::Touch* touch, engine::Event* event);
bool attacksAnybody();  // a click on a player or a pet is meant as an attack

}  // namespace pointer
}  // namespace GCORE
