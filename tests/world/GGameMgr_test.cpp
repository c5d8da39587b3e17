/*
 * Checks how the game hub keeps the hovered, selected and locked roles, and how TargetMgr keeps
 * the touched role, its cell and the last tapped ground. Both are singletons that outlive a test,
 * so the fixture clears them when it ends. Roles are handed over as plain pointers, and the tests
 * tell the managers about moves and departures by hand.
 */
#include "world/GGameMgr.h"

#include <gtest/gtest.h>

#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"

using GASSIST::TargetMgr;
using GGAME::GGameMgr;

namespace {

struct Monster : GCORE::GMonster {
  explicit Monster(unsigned short id = 7) : GMonster(id, 0), id(id) {}
  unsigned short getID() const override { return id; }
  void setHighlight(bool on) override { highlighted = on; }

  unsigned short id;
  bool highlighted = false;
};

struct Hub : testing::Test {
  // The body runs before the members are destroyed, so the singletons let go of monster and other
  // while both still exist.
  ~Hub() override {
    hub.setGameRunning(false);
    targets.releaseAll();
  }
  GGameMgr& hub = *GGameMgr::getInstance();
  TargetMgr& targets = *TargetMgr::getInstance();
  Monster monster, other{8};
};

}  // namespace

TEST_F(Hub, SelectsTheRoleUnderThePointerUnlessItIsDead) {
  hub.setHoverRole(&monster);
  EXPECT_TRUE(monster.highlighted);
  EXPECT_EQ(hub.getSelectedRole(), &monster);

  // A dead role still lights up under the pointer, but the selection stays with the living one
  // chosen before.
  other.dead = true;
  hub.setHoverRole(&other);
  EXPECT_FALSE(monster.highlighted);
  EXPECT_TRUE(other.highlighted);
  EXPECT_EQ(hub.getSelectedRole(), &monster);

  hub.setHoverRole(nullptr);
  EXPECT_FALSE(other.highlighted);
  EXPECT_EQ(hub.getSelectedRole(), nullptr);
}

TEST_F(Hub, LocksPlayersAndMonstersButNotThePlayerAtTheScreen) {
  GCORE::GPlayer player;
  GCORE::GRole npc;
  // The second and third calls are refused and leave the first lock in place, rather than clearing
  // it.
  hub.setLockRole(&player);
  hub.setLockRole(GCORE::GPlayerHost::getInstance());
  hub.setLockRole(&npc);
  EXPECT_EQ(hub.getLockRole(), &player);
  // Nobody tells the hub about this death; getLockRole notices it when asked.
  player.dead = true;
  EXPECT_EQ(hub.getLockRole(), nullptr);
}

TEST_F(Hub, ForgetsRolesThatLeaveAndAllOfThemWithTheMap) {
  hub.setHoverRole(&monster);
  hub.setLockRole(&other);
  hub.onRoleLeave(&monster);
  EXPECT_EQ(hub.getHoverRole(), nullptr);
  EXPECT_EQ(hub.getSelectedRole(), nullptr);
  EXPECT_EQ(hub.getLockRole(), &other);

  // Ending the game drops the lock and autoFight but keeps shopChanged, which the exchange below
  // reads and resets so that it doesn't leak into later tests.
  hub.autoFight = hub.shopChanged = true;
  hub.setGameRunning(false);
  EXPECT_EQ(hub.getLockRole(), nullptr);
  EXPECT_FALSE(hub.autoFight);
  EXPECT_TRUE(std::exchange(hub.shopChanged, false)) << "the shop hasn't asked yet";
}

TEST_F(Hub, KnowsThePlayerByKindAndId) {
  auto* host = GCORE::GPlayerHost::getInstance();
  host->setID(300);
  EXPECT_EQ(hub.findRole(MAP_OBJ_PLAYER, 300), host);
  EXPECT_EQ(hub.findRole(MAP_OBJ_NPC, 300), nullptr);
}

TEST_F(Hub, TargetKeepsItsPlaceWhileItIsOutOfSight) {
  monster.setPosition(5, 6);
  targets.setTouchRole(&monster);
  EXPECT_TRUE(monster.highlighted);
  EXPECT_EQ(targets.getTargetRoleCell(), (GCORE::GCell{5, 6}));

  monster.setPosition(6, 6);
  targets.onTargetMove(&monster);
  // The move of a role that isn't the target must not overwrite the cell. Releasing the target
  // then drops the role but keeps its last cell, (6, 6), while onRoleDelete further down forgets
  // both.
  targets.onTargetMove(&other);
  targets.releaseTargetRole();
  EXPECT_EQ(targets.getTouchRole(), nullptr);
  EXPECT_EQ(targets.getTargetRoleCell(), (GCORE::GCell{6, 6}));

  targets.setTouchRole(&monster);
  targets.onTargetLeave(other.id, MAP_OBJ_MONSTER);
  EXPECT_EQ(targets.getTouchRole(), &monster);
  targets.onRoleDelete(&monster);
  EXPECT_FALSE(monster.highlighted);
  EXPECT_EQ(targets.getTouchRole(), nullptr);
  EXPECT_EQ(targets.getTargetRoleCell(), GCORE::GCell::CellNull);
}

TEST_F(Hub, TappedGroundIsForgottenWithANewTargetAndWhenThePlayerStandsThere) {
  auto* host = GCORE::GPlayerHost::getInstance();
  host->setHostPosition({4, 4});
  // The order matters: the second case leaves the player on (7, 7), which the third needs, as it
  // taps the ground under the player's feet.
  const std::function<void()> ends[] = {[&] { targets.setTouchRole(&monster); },
                                        [&] {
                                          host->setHostPosition({7, 7});
                                        },
                                        [&] {
                                          targets.tapGround({7, 7});
                                        }};
  for (const auto& end : ends) {
    targets.tapGround({7, 7});
    end();
    EXPECT_EQ(targets.getTappedCell(), GCORE::GCell::CellNull) << &end - ends;
  }
}

TEST_F(Hub, APlayerWithTheIdOfTheTargetedMonsterIsSomebodyElse) {
  GCORE::GPlayer player;
  // Both have id 7, so only the kind of role tells them apart.
  player.setID(monster.id);
  player.setPosition(9, 9);
  monster.setPosition(5, 6);
  targets.setTouchRole(&monster);
  targets.onTargetMove(&player);
  targets.onTargetLeave(monster.id, MAP_OBJ_PLAYER);
  targets.onRoleDelete(&player);
  EXPECT_EQ(targets.getTouchRole(), &monster);
  EXPECT_EQ(targets.getTargetRoleCell(), (GCORE::GCell{5, 6}));
}

TEST_F(Hub, TargetIsOutOfRangeBehindElevenCells) {
  GCORE::GPlayerHost::getInstance()->setPosition(20, 20);
  // Each axis counts by itself: from (20, 20), (31, 9) is 11 away on both and still in range,
  // while (32, 20) is 12 away on one.
  EXPECT_FALSE(TargetMgr::targetOutRange({31, 9}));
  EXPECT_TRUE(TargetMgr::targetOutRange({32, 20}));
}
