/*
 * Makes units on demand and deletes them once they have been idle for long enough; they lie on the
 * heap, so pointers to one stay valid while others come and go.
 */
#include "res/GResGroup.h"

#include <algorithm>

#include "base/GTime.h"

namespace GRES {

GResUnit* GResGroup::getResUnit(const std::string& name) {
  auto& unit = units_[name];
  if (!unit) unit = std::make_unique<GResUnit>(name);
  return unit.get();
}

// True for a group without units; one failed unit makes it false.
bool GResGroup::getResLoadedAll() const {
  return std::ranges::all_of(units_, [](auto& entry) { return entry.second->state == GResState::Loaded; });
}

void GResGroup::update(float /*dt*/) {
  if (type_ == GResGroupType::Common) return;
  constexpr int64_t patience = 300'000;
  const int64_t now = GBASE::GTime::getCurrentTick();
  std::erase_if(units_, [now](auto& entry) {
    const GResUnit& unit = *entry.second;
    return unit.isAtRest() && !unit.isAwaited() && unit.references < 1 && unit.spareMap.empty() &&
           now - unit.idleSince > patience;
  });
}

}  // namespace GRES
