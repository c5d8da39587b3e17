/*
 * A fixed table of how each skill is aimed, searched by id. The rows are grouped by kind and not
 * sorted, so the search runs from the front and a second row with the same id would never be
 * found.
 */
#include "world/skills/SkillRules.h"

#include <algorithm>

namespace GCORE {
namespace {

using enum SkillKind;
using enum SkillRule::Trait;

// clang-format off
constexpr SkillRule rules[] = {
    {1, Atk}, {2, Atk}, {3, Atk, Track}, {4, Atk, Track}, {72, Atk}, {100, Atk, Track}, {106, Atk}, {200, Atk},
    {5, SavageBump},
    {6, AtkFire, Track}, {7, AtkFire, Track}, {8, AtkFire, Track},
    {21, TraceTarget, Lockable}, {26, TraceTarget, Lockable}, {74, TraceTarget, Lockable | NotSelf},
    {22, Direct}, {27, Direct}, {31, Direct}, {32, Direct}, {51, Direct, Passive}, {75, Direct}, {76, Direct},
    {83, Direct}, {99, Direct},
    {23, Target, Lockable}, {25, Target, Lockable}, {33, Target}, {71, Target, Buffer}, {73, Target, Lockable},
    {80, Target},
    {24, Direction, HangUp}, {30, Direction, HangUp},
    {28, Aoe, HangUp}, {29, Aoe, HangUp}, {34, Aoe, HangUp}, {35, Aoe, HangUp}, {84, Aoe, HangUp}, {85, Aoe, HangUp},
    {77, Aoe, Buffer}, {78, Aoe, Buffer}, {79, Aoe, Buffer}, {81, Aoe}, {82, Aoe, Buffer},
};
// clang-format on

}  // namespace

// The pointer leads into static data and stays good for the whole run. Traits are bits: id 74
// yields 4 | 16 = 20, and a row that names none has 0.
const SkillRule* findSkillRule(unsigned short id) {
  const auto* found = std::ranges::find(rules, id, &SkillRule::id);
  return found == std::end(rules) ? nullptr : found;
}

}  // namespace GCORE
