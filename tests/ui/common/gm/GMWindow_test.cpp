/*
 * Drives the panel of game master commands as a player would: fill the fields of a row, tap its
 * button, then read the request that went out. A row is addressed by its node name, its fields by
 * number, and the bytes of the request are read back in the order in which they were written. The
 * window is opened anew for each test.
 */
#include "data/GPropertyConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "sample/server/Message.h"
#include "support/game/FormStage.h"
#include "ui/touch/gm/GMViewMobile.h"

using namespace GNET::ExtRequestId;
using screen::named;

namespace {

struct GMPanel : FormStage {
  GMPanel() {
    // The name is set before the window opens; rows whose first field is left alone then send
    // "Me".
    hero.setRoleName("Me");
    open<GGAME::GMViewMobile>();
  }

  /// Null leaves a field as it is.
  void commands(const std::string& row, const std::vector<const char*>& typed) {
    forgetSent();
    for (size_t field = 0; field < typed.size(); ++field)
      if (typed[field]) fills(row + "/field" + std::to_string(field + 1), typed[field]);
    taps(named(row + "/sure"));
  }

  /// `shape` has 's' for a text, or the bytes of a number.
  std::string fieldsSent(int id, std::string_view shape) const {
    const auto msg = lastSent(id);
    std::string all;
    for (const char kind : shape) {
      all += kind == 's'   ? msg->readString8()
             : kind == '1' ? std::to_string(uint8_t(msg->readChar8()))
             : kind == '2' ? std::to_string(uint16_t(msg->readChar16()))
                           : std::to_string(msg->readChar32());
      all += '|';
    }
    return all;
  }

  const std::vector<std::string> skills = GSET::GSkillConfigMgr::getInstance()->names();
};

TEST_F(GMPanel, EachRowSendsItsCommand) {
  // Numbers too large for their field stop at its limit instead of wrapping: 65537 becomes 65535
  // in two bytes, and 256 becomes 255 in one. "012" is read as 12. Where a choice is left alone,
  // the one already shown is sent, such as the second skill.
  const struct {
    const char* row;
    std::vector<const char*> typed;
    int id;
    const char* shape;
    std::string fields;
  } cases[] = {{"gm_subpoena_player", {"Lan"}, GMSummonPlayer, "s", "Lan|"},
               {"gm_tailafter_player", {"Wu"}, GMTrackPlayer, "s", "Wu|"},
               {"gm_change_coin_num", {nullptr, "99999"}, GMAddGold, "s4", "Me|99999|"},
               {"gm_change_ingot_num", {"Wu", "012"}, GMAddGem, "s4", "Wu|12|"},
               {"gm_creater_monster", {"Boar", "65537"}, GMAddMonster, "ss2", "Me|Boar|65535|"},
               {"gm_change_level", {nullptr, "30"}, GMSetLevel, "s2", "Me|30|"},
               {"gm_transfer_map", {"Keep", "3", "4"}, GMTransmit, "ss22", "Me|Keep|3|4|"},
               {"gm_change_skill", {nullptr, nullptr, "256"}, GMAddSkill, "ss1", "Me|" + skills[1] + "|255|"},
               {"gm_change_property", {"Wu", nullptr, "9"}, GMSetAttribute, "ss2", "Wu|Mana|9|"},
               {"gm_clear_bag", {}, GMClearBag, "s", "Me|"}};
  for (const auto& [row, typed, id, shape, fields] : cases) {
    commands(row, typed);
    EXPECT_EQ(fieldsSent(id, shape), fields) << row;
  }
}

TEST_F(GMPanel, NothingIsSentWhileAFieldIsEmpty) {
  // An empty table leaves the property list without a choice. The window must be opened again, as
  // the first one was built before this.
  GSET::GPropertyConfigMgr::getInstance()->Read("[]", 2);
  open<GGAME::GMViewMobile>();
  const std::pair<const char*, std::vector<const char*>> cases[] = {{"gm_tailafter_player", {}},
                                                                    {"gm_change_coin_num", {"Wu"}},
                                                                    {"gm_transfer_map", {"Keep", "3"}},
                                                                    {"gm_change_property", {"Wu", nullptr, "9"}}};
  for (const auto& [row, typed] : cases) {
    commands(row, typed);
    EXPECT_THAT(sent(), testing::IsEmpty()) << row;
  }
}

TEST_F(GMPanel, EachListKeepsItsOwnChoiceAndATapBesideItOnlyClosesIt) {
  taps(named("gm_change_del_skill/field2"));
  // This button sends a command when no list is open; here the tap is used up by closing the list.
  taps(named("gm_clear_bag/sure"));
  EXPECT_THAT(sent(), testing::IsEmpty());
  taps(named("gm_change_del_skill/field2"));
  taps(skills[3]);
  commands("gm_change_del_skill", {});
  EXPECT_EQ(fieldsSent(GMDecSkill, "ss"), "Me|" + skills[3] + "|");
  commands("gm_change_skill", {nullptr, nullptr, "1"});
  EXPECT_EQ(fieldsSent(GMAddSkill, "ss"), "Me|" + skills[1] + "|");
}

}  // namespace
