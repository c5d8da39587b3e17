/*
 * Tests the two role lists of a manager, active and deleted, filled from a network message or by
 * single calls. The manager is one instance that outlives a test, so the fixture clears it at the
 * end. write() lays down a role in the order in which Reset() reads it, and a role with a deletion
 * text goes to the deleted list.
 */
#include "world/GChoiceRoleMgr.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "net/Read.h"

using GASSIST::GChoiceRoleMgr;
using testing::ElementsAre;

namespace {

struct ChoiceRoles : testing::Test {
  ~ChoiceRoles() override { roles.Clear(); }

  static std::vector<std::string> names(const std::vector<GASSIST::GChoiceRole*>& list) {
    std::vector<std::string> found;
    for (auto* role : list) found.push_back(role->name);
    return found;
  }
  std::vector<std::string> active() const { return names(roles.roles); }
  std::vector<std::string> deleted() const { return names(roles.deletedRoles); }
  bool add(const std::string& name, const std::string& whenDeleted = "") {
    return roles.roleAdd(name, 1, 1, 1, "", whenDeleted, "");
  }

  GChoiceRoleMgr& roles = *GChoiceRoleMgr::getInstance();
};

void write(GNET::GMsg& msg, const std::string& name, const std::string& whenDeleted) {
  msg.writeString8(name);
  msg.writeChar16(300);
  msg.writeChar8(3);
  msg.writeChar8(2);
  msg.writeString8("");
  msg.writeString8(whenDeleted);
  msg.writeString8("");
}

}  // namespace

TEST_F(ChoiceRoles, ReadsTheListWithRoomForTwoActiveRoles) {
  add("old");
  GNET::GMsg msg(0);
  msg.writeChar8(5);
  for (auto name : {"a", "b", "c"}) write(msg, name, "");
  for (auto name : {"x", "y"}) write(msg, name, "yesterday");
  msg.writeString8("b");
  msg.writeFinish();

  msg.nextFrame();
  msg.readChar8();
  roles.Reset(&msg);
  // The count of 5 covers both kinds. With room for two active roles c is read and dropped, and
  // the deleted ones after it are still found. The role old is gone, as the message replaces what
  // was there.
  EXPECT_THAT(active(), ElementsAre("a", "b"));
  EXPECT_THAT(deleted(), ElementsAre("x", "y"));
  EXPECT_EQ(roles.recentName, "b");
  EXPECT_EQ(roles.getRolePos("b"), 1);
  EXPECT_EQ(roles.getRole(1)->level, 300);
  EXPECT_EQ(roles.getRole(1)->occupation, 3);
  EXPECT_EQ(roles.getRole(1)->sex, 2);
  EXPECT_EQ(roles.getRole(2), nullptr);
  EXPECT_EQ(roles.getRole(-1), nullptr);
}

TEST_F(ChoiceRoles, AListThatIsCutShortChangesNothing) {
  add("old");
  GNET::GMsg msg(0);
  // Three roles are announced, but the message ends after the name of the second. Reset() has to
  // read everything before it touches the lists.
  msg.writeChar8(3);
  write(msg, "a", "");
  msg.writeString8("b");
  msg.writeFinish();
  msg.nextFrame();
  msg.readChar8();
  EXPECT_THROW(roles.Reset(&msg), GNET::CutShort);
  EXPECT_THAT(active(), ElementsAre("old"));
}

TEST_F(ChoiceRoles, MovesRolesBetweenTheLists) {
  add("a");
  add("b");
  EXPECT_FALSE(add("c"));
  roles.roleDelete("a");
  roles.roleDelete("b");
  EXPECT_THAT(deleted(), ElementsAre("b", "a")) << "the last deleted comes first";

  add("c");
  roles.roleRestore("a");
  EXPECT_THAT(active(), ElementsAre("c", "a"));
  // The role b is taken from the deleted list although it finds no place, and is then in neither.
  roles.roleRestore("b");
  EXPECT_THAT(active(), ElementsAre("c", "a")) << "there was no room";
  EXPECT_THAT(deleted(), ElementsAre());

  roles.roleDelete("a");
  roles.roleDeleteReal("c");  // an active one stays
  roles.roleDeleteReal("a");
  EXPECT_THAT(active(), ElementsAre("c"));
  EXPECT_THAT(deleted(), ElementsAre());
}
