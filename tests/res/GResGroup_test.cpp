#include "res/GResGroup.h"

#include <gtest/gtest.h>

#include "base/GTime.h"

using GRES::GResGroup;
using GRES::GResGroupType;
using GRES::GResState;

TEST(ResourceGroup, DropsWhatNobodyHasUsedForFiveMinutes) {
  const struct {
    GResGroupType group;
    GResState state;
    int idle, references;  // ms
    bool stays;
  } cases[] = {
      {GResGroupType::Role, GResState::Loaded, 301'000, 0, false},
      {GResGroupType::Role, GResState::Failed, 301'000, -1, false},
      {GResGroupType::Role, GResState::Loaded, 299'000, 0, true},
      {GResGroupType::Role, GResState::Loaded, 301'000, 1, true},
      {GResGroupType::Role, GResState::Files, 301'000, 0, true},
      {GResGroupType::Common, GResState::Loaded, 301'000, 0, true},
  };
  for (const auto& one : cases) {
    GResGroup group(one.group);
    GRES::GResUnit* unit = group.getResUnit("x");
    unit->state = one.state;
    unit->references = one.references;
    unit->idleSince = GBASE::GTime::getCurrentTick() - one.idle;
    group.update(0);
    EXPECT_EQ(group.units().size(), size_t(one.stays)) << &one - cases;
  }
}
