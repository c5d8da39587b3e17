/*
 * Checks which text lines a player's name plate shows, in which colour, and how the speech bubble
 * wraps and expires. The tests change the other player through its setters and then read the
 * visible labels from top to bottom. PlayerStage has switched show_name_all on beforehand, so a
 * test that wants the short plate has to switch it off.
 */
#include "PlayerStage.h"

using namespace GCORE;
using namespace testing;
using engine::Color4B;
namespace color = engine::color;

namespace {

struct ANamePlate : PlayerStage {
  PlayerName& plate = other.figure()->plate();
};

TEST_F(ANamePlate, StacksTheLinesThatSaySomething) {
  // The tally is shown even at zero, while guild, rebirth and the levels add a line only once they
  // are set.
  EXPECT_THAT(plateOf(other), ElementsAre("Rank: Traveller", "Beat (0) players, fell (0) times", "Wen"));
  other.setGuildName("Lanterns");
  other.setTransmigration(2), other.setXiantianLv(3), other.setXuelongLv(4), other.setOfficial(1);
  other.setDashenmoLv(12), other.setXiaoshenmoLv(9), other.setKiller(5), other.setDeader(6);
  EXPECT_THAT(plateOf(other), ElementsAre("Reborn Lv2", "Inborn Lv3", "Dragon blood Lv4", "Rank: Recruit",
                                          "Great spirit, ", "Beat (5) players, fell (6) times", "Lanterns", "Wen"));
}

TEST_F(ANamePlate, ShowsWhatTheOptionsAskForAndAllUnderTheMouse) {
  set(EventSMType::show_name_all, false);
  EXPECT_THAT(plateOf(other), ElementsAre("Wen"));
  EXPECT_EQ(addPlayer(8, {25, 20})->figure()->plate().childCount(), 1);  // no labels for the other lines
  set(EventSMType::display_name, false);
  EXPECT_THAT(plateOf(other), IsEmpty());
  // The highlight overrides both options, so the same three lines as on a fresh plate return.
  other.setHighlight(true);
  EXPECT_THAT(plateOf(other), SizeIs(3));
}

TEST_F(ANamePlate, OfTheDeadShowsOnlyUnderTheMouse) {
  other.recvSkillHurt(SKILL_ATTACK, 100, 0, false, false);
  EXPECT_THAT(plateOf(other), IsEmpty());
  other.setHighlight(true);
  EXPECT_THAT(plateOf(other), Contains("Wen"));
}

TEST_F(ANamePlate, TellsCrimesBeforeMarks) {
  // Crimes win over icons: pk 100 with icon 5 is yellow and pk 201 with icon 2 is red. At pk 0 the
  // icons decide, and icon 2 beats icon 5 when both are there.
  const struct {
    uint16_t pk;
    uint8_t grey;
    std::vector<uint8_t> icons;
    Color4B color;
  } cases[] = {{99, 0, {}, color::white}, {100, 0, {5}, color::yellow}, {200, 1, {}, {165, 96, 56}},
               {201, 1, {2}, color::red}, {0, 0, {5}, {0, 255, 255}},   {0, 0, {5, 2}, {176, 26, 1}}};
  for (const auto& c : cases) {
    GPlayer& player = *addPlayer(8, {25, 20});
    player.setStartLBuffers(c.icons), player.setPKVal(c.pk), player.setGreyVal(c.grey);
    EXPECT_EQ(player.figure()->plate().getTextColor(), c.color) << c.pk;
  }
}

TEST_F(ANamePlate, OfTheRebornChangesColourUntilItHasSomethingToTell) {
  // Counts the different colours seen over that many updates. The set drops repeats, so 5 colours
  // in 12 updates mean that they come round again.
  const auto colorsIn = [&](int turns) {
    std::set<std::tuple<int, int, int>> seen;
    while (turns--) {
      other.update(2);
      seen.emplace(plate.getTextColor().r, plate.getTextColor().g, plate.getTextColor().b);
    }
    return seen.size();
  };
  other.setTransmigration(1);
  EXPECT_EQ(colorsIn(12), 5u);
  other.setTransmigration(200);
  EXPECT_EQ(colorsIn(12), 10u);
  other.setPKVal(250);
  EXPECT_EQ(colorsIn(3), 1u);
  EXPECT_EQ(plate.getTextColor(), Color4B(color::red));
}

TEST_F(ANamePlate, HasABubbleAboveItThatBreaksAtBlanksOrByCharactersAndStaysFiveSeconds) {
  const auto said = [&] {
    for (const auto& node : scene().objLayer->children())
      if (dynamic_cast<PlayerSay*>(node.get())) return linesOf(*node);
    return Texts{};
  };
  other.say("");
  EXPECT_THAT(said(), IsEmpty());
  other.say("一二三四五六七八九十一二三四五");
  // The first line holds 18 characters, "Wen:" included. In the English sentence the next word
  // would make 19, so that line ends at the blank before it.
  EXPECT_THAT(said(), ElementsAre("Wen:一二三四五六七八九十一二三四", "五"));
  other.say("A spear keeps a boar polite.");
  EXPECT_THAT(said(), ElementsAre("Wen:A spear keeps", "a boar polite."));
  pass(4);
  other.say("Again");
  pass(4);
  // Eight seconds after the first words and four after these, the bubble is still there, since new
  // words start the time afresh.
  EXPECT_THAT(said(), ElementsAre("Wen:Again"));
  pass(1.1f);
  EXPECT_THAT(said(), IsEmpty());
}

}  // namespace
