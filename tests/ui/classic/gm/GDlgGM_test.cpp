/*
 * Fills the rows of the game master's window, presses their buttons and reads the requests back. A
 * row may have typed fields and a field that is chosen from a list read from the skill or property
 * table, and a request goes out only when the row has what it needs. Requests are read in the
 * order they were written, so a string that isn't wanted must be read as well to reach the next
 * one.
 */
#include "ui/classic/gm/GDlgGM.h"

#include "data/GPropertyConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "support/game/ClassicFormStage.h"

using namespace GNET::ExtRequestId;
using screen::named;
using screen::shows;
using screen::Target;

namespace {

// The hero's name is set because it is what the requests carry when no other name is typed.
struct GMTool : ClassicFormStage {
  GMTool() { hero.setRoleName("Me"); }
  void opens() { root().getDlgGM()->openGM(), frame(); }

  /// Null leaves a field as it is.
  void commands(const std::string& row, const std::vector<const char*>& typed = {}) {
    // Only what the button sends should be counted, and fields are numbered from 1 in the window
    // but from 0 here.
    forgetSent();
    for (size_t field = 0; field < typed.size(); ++field)
      if (typed[field]) fills(row + "/field" + std::to_string(field + 1), typed[field]);
    taps(named(row + "/gm_name_sure"));
  }
  std::string secondTextOf(int id) const {
    const auto request = lastSent(id);
    request->readString8();
    return request->readString8();
  }
};
FOR_BOTH_CLASSIC(GMTool);

TEST_P(GMTool, EachRowSendsItsCommandOnceItsFieldsAreFilled) {
  // The order matters, because what was typed stays in the window: gm_transfer_map sends nothing
  // with 3 and 4 alone, then needs only a name in the next case. That name looks like a format and
  // must be taken as plain text.
  const struct {
    const char* row;
    std::vector<const char*> typed;
    std::vector<int> ids;
  } cases[] = {{"gm_subpoena_player", {}, {}},
               {"gm_subpoena_player", {"Lan"}, {GMSummonPlayer}},
               {"gm_tailafter_player", {"Wu"}, {GMTrackPlayer}},
               {"gm_change_coin_num", {nullptr, "012"}, {GMAddGold}},
               {"gm_change_ingot_num", {"Wu", "5"}, {GMAddGem}},
               {"gm_creater_monster", {"Boar", "2"}, {GMAddMonster}},
               {"gm_change_level", {nullptr, "30"}, {GMSetLevel}},
               {"gm_make_goods", {nullptr, "1"}, {GMGiveGoods}},
               {"gm_transfer_map", {nullptr, "3", "4"}, {}},
               {"gm_transfer_map", {"%s%d"}, {GMTransmit}},
               {"gm_change_skill", {nullptr, nullptr, "2"}, {GMAddSkill}},
               {"gm_change_property", {"Wu", nullptr, "9"}, {GMSetAttribute}},
               {"gm_change_del_skill", {}, {GMDecSkill}},
               {"gm_clear_bag", {}, {GMClearBag}},
               {"gm_make_goods2", {nullptr, "12ab"}, {GMGiveGoods}}};
  opens();
  for (const auto& [row, typed, ids] : cases) {
    commands(row, typed);
    EXPECT_EQ(sent(), ids) << row;
  }
  // This is the request of the last case, where "12ab" was typed and 12 arrives.
  const auto request = lastSent(GMGiveGoods);
  EXPECT_EQ(std::string(request->readString8()), "Me");
  EXPECT_TRUE(shows(Target(request->readString8()).in("gm_make_goods2")));
  EXPECT_EQ(request->readChar16(), 12);
}

TEST_P(GMTool, EachListKeepsItsOwnChoiceAndPlace) {
  // Sixty skills, 101 to 160, are more than the list can show at once, so it has to be scrolled.
  std::string table = "[";
  for (int id = 101; id <= 160; ++id)
    table +=
        R"({"id":")" + std::to_string(id) + R"(","name":"Art )" + std::to_string(id) + (id < 160 ? "\"}," : "\"}]");
  GSET::GSkillConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  const auto skills = GSET::GSkillConfigMgr::getInstance()->names();
  const auto listed = [](const std::string& name) { return Target(name).in("gm/list"); };
  opens();
  taps(named("gm_change_skill/field2"));
  scrolls(listed(skills[15]), 60);
  taps(listed(skills[21]));
  taps(named("gm_change_del_skill/field2"));
  // The other row's list was scrolled away from its start; this one still begins with the first
  // name.
  EXPECT_TRUE(shows(listed(skills[0])));
  taps("Set level");
  EXPECT_FALSE(shows(named("gm/list")));
  commands("gm_change_del_skill");
  // Nothing was chosen in this row, and then the second name of the list counts.
  EXPECT_EQ(secondTextOf(GMDecSkill), skills[1]);
  commands("gm_change_skill", {nullptr, nullptr, "1"});
  EXPECT_EQ(secondTextOf(GMAddSkill), skills[21]);
  taps(named("gm_change_skill/field2"));
  // Opened again, the list is where it was left, so its first name is still out of sight.
  EXPECT_FALSE(shows(listed(skills[0])));
}

TEST_P(GMTool, ShortListsShowWhatTheyHave) {
  // With a single skill there is no second name to start from, and the only one must be taken.
  const std::string one = R"([{"id":"9","name":"Only"}])";
  GSET::GSkillConfigMgr::getInstance()->Read(one.data(), int(one.size()));
  GSET::GPropertyConfigMgr::getInstance()->Read("[]", 2);
  opens();
  commands("gm_change_del_skill");
  EXPECT_EQ(secondTextOf(GMDecSkill), "Only");
  commands("gm_change_property", {"Wu", nullptr, "9"});
  // An empty table leaves nothing to send, and opening its list must do no harm.
  taps(named("gm_change_property/field2"));
  EXPECT_THAT(sent(), testing::IsEmpty());
}

TEST_P(GMTool, AModeIsMarkedWhenTheServerConfirmsIt) {
  const auto isMarked = [](const char* button) {
    return root().getDlgGM()->findByName(button)->childByName("chosen")->isVisible();
  };
  opens();
  taps("Unhurt");
  const auto request = lastSent(GMSetMode);
  EXPECT_EQ(std::string(request->readString8()), "Me");
  EXPECT_EQ(request->readChar8(), 2);
  // The tap only asks. The mark follows the server's answer, and an answer with another number,
  // here 9, takes it away again.
  EXPECT_FALSE(isMarked("gm_invincible_mode"));
  root().onGMMode(2);
  EXPECT_TRUE(isMarked("gm_invincible_mode"));
  root().onGMMode(9);
  EXPECT_FALSE(isMarked("gm_invincible_mode"));
}

}  // namespace
