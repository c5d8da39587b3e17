/*
 * Feeds ranking lists to the window as server messages, turns their pages and reads the visible
 * names back as a string of letters. It also checks when a list is asked for anew, which hangs on
 * the game's clock: the tests let time pass themselves.
 */
#include "ui/classic/ranking/GRankBase.h"

#include "../friends/People.h"
#include "engine/base/clock.h"

using screen::named;

namespace {

struct RankingWindow : People {
  RankingWindow() { window.show(); }

  /// "Hero A", "Hero B" ...; the player is the eleventh.
  void hears(int entries, int announced) {
    const auto list = std::make_unique<GNET::GMsg>(
        GNET::ServerMsgId::Extended, uint16_t(GNET::ExtNotifyId::RanklistMagicResponse), uint16_t(announced));
    for (int i = 0; i < entries; ++i) {
      list->writeString8(i == 10 ? hero.getName() : std::string("Hero ") + char('A' + i));
      list->writeChar16(short(90 - i));
      list->writeChar16(0);
    }
    receive(*list);
  }
  static std::string shown() {
    std::string letters;
    for (char letter = 'A'; letter <= 'Z'; ++letter)
      if (screen::shows(std::string("Hero ") + letter)) letters += letter;
    return letters;
  }

  GGAME::GRankBase& window = *root().getRank();
};
FOR_BOTH_CLASSIC(RankingWindow);

TEST_P(RankingWindow, TurnsPagesOfFiveOrTen) {
  hears(22, 22);
  // The turns build on each other, each starting from the page the one before has left. A second
  // "next" on the last page stays there.
  const std::array<const char*, 3> turns[] = {{"next", "FGHIJ", "LMNOPQRST"}, {"last", "UV", "UV"},
                                              {"next", "UV", "UV"},           {"top", "ABCDE", "ABCDEFGHIJ"},
                                              {"own", "LMNO", "LMNOPQRST"},   {"first", "ABCDE", "ABCDEFGHIJ"}};
  for (const auto& [button, touch, desktop] : turns) {
    taps(named("ranking/" + std::string(button)), 0);
    EXPECT_EQ(shown(), byTouch() ? touch : desktop) << button;
  }
  taps("Hero B");
  EXPECT_TRUE(isTyped("/Hero B "));
}

TEST_P(RankingWindow, AsksOnceASecondAtMostAndKeepsAListForAnHour) {
  taps(named("mages"));
  // This tap follows within a second of the first, so it sends nothing.
  taps(named("taoists"), 1);
  hears(2, 2);
  window.toggle(), window.toggle();
  EXPECT_EQ(shown(), "");
  taps(named("mages"));
  EXPECT_EQ(shown(), "AB");
  EXPECT_THAT(sent(), ElementsAre(Asked::RanklistMagic));

  taps(named("title0"));
  engine::Clock::advance(3'600'000);
  taps(named("mages"));
  EXPECT_EQ(std::ranges::count(sent(), Asked::RanklistMagic), 2);
}

TEST_P(RankingWindow, KeepsItsListWhenTheNextIsCutShort) {
  hears(3, 3);
  // Only two of 60,000 announced entries arrive, so the old list stays. An empty list that
  // announces nothing is whole and does replace it.
  hears(2, 60'000);
  for (const char* button : {"last", "own"}) taps(named(button), 0);
  EXPECT_EQ(shown(), "ABC");
  hears(0, 0);
  for (const char* button : {"next", "last", "own", "first"}) taps(named(button), 0);
  EXPECT_EQ(shown(), "");
}

}  // namespace
