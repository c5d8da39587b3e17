/*
 * Drags, taps and looks at goods, skills and signs in the character window and checks what the
 * client then asks of the server. Bag, body and reserve are filled directly with put, a gesture
 * follows, and moved() gives the request as source container, source cell, target container and
 * target cell. In these numbers 0 is the bag, 1 the body and 4 the reserve. The server's answer
 * isn't played, so goods stay where put left them even after a move was asked for.
 */
#include "support/game/ClassicGoodsStage.h"
#include "ui/classic/character/PropertyBase.h"
#include "ui/classic/character/ZodiacBase.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using namespace GCORE;
using screen::named;
using screen::shows;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
namespace Ask = GNET::ExtRequestId;

namespace {

struct Character : ClassicGoodsBoth {
  // The requests that opening the window sends are forgotten, so that a test sees just its own.
  Character() { root().getProperty()->show(), forgetSent(); }
  static Target worn(int position) { return cell(position, "character"); }
  // Ends a drag whose drop moved nothing; otherwise the goods would still be in hand when the next
  // drag begins.
  void letsGo() { hand().stopDrag(true); }
};
FOR_BOTH_CLASSIC(Character);

TEST_P(Character, GoodsAreWornWhereTheyFitAndComeOffIntoTheBag) {
  put(hero.bag, 0, Band), put(hero.bag, 1, Hat), put(hero.body, 0, Sword);
  brings(cell(0), worn(3)), letsGo();
  EXPECT_THAT(moved(), IsEmpty());
  brings(cell(0), worn(6));
  EXPECT_THAT(moved(), ElementsAre(0, 0, 1, 6));
  // The hat is dropped on cell 2 but goes to position 13, which is LocHat: hat and helmet share a
  // cell on the screen, not a position on the body.
  brings(cell(1), worn(2));
  EXPECT_THAT(moved(), ElementsAre(0, 1, 1, 13));

  // What is worn can't be thrown away straight from the body, it has to go into the bag first.
  brings(worn(0), ground), letsGo();
  EXPECT_THAT(took(Ask::ThrowGoods, 2), IsEmpty());
  brings(worn(0), cell(9));
  EXPECT_THAT(moved(), ElementsAre(1, 0, 0, 9));
}

TEST_P(Character, TheHatHidesTheHelmetAndComesOffFirst) {
  put(hero.body, 2, Helmet), put(hero.body, LocHat, Hat);
  EXPECT_FALSE(showsGoods(CarryBody, 2));
  // With both worn, cell 2 stands for the hat, so the drag starts from 13 and not from 2.
  brings(worn(2), cell(4));
  EXPECT_THAT(moved(), ElementsAre(1, 13, 0, 4));
  EXPECT_TRUE(showsGoods(CarryBody, 2) && !showsGoods(CarryBody, LocHat));
}

using TouchedCharacter = ClassicGoodsTouch;

TEST_F(TouchedCharacter, ASecondTapTakesOffIntoTheBagOrElseTheReserve) {
  root().getProperty()->show();
  put(hero.body, 5, Band);
  uses(cell(5, "character"));
  EXPECT_THAT(moved(), ElementsAre(1, 5, 0, 0));
  // With the bag full the first free cell of the reserve is taken instead, and with both full
  // nothing is asked. The band is still at 5 each time, since no answer has removed it.
  for (int number = 0; number < GBagCarry::MaxSize; ++number) put(hero.bag, number, Stone);
  uses(cell(5, "character"));
  EXPECT_THAT(moved(), ElementsAre(1, 5, 4, 0));
  for (int number = 0; number < GReserveCarry::MaxSize; ++number) put(hero.reserve, number, Stone);
  uses(cell(5, "character"));
  EXPECT_THAT(moved(), IsEmpty());
}

TEST_P(Character, PagesGoRoundAndFollowThePlayersNumbers) {
  hero.attributes[4] = 11, hero.attributes[5] = 23, hero.attributes[GPlayerHost::bagLimitSlot] = 50;
  taps(named("page_down"));
  EXPECT_TRUE(shows("11-23") && !shows(worn(3)));
  // The numbers are refreshed as time passes, hence the wait before looking.
  hero.setHPMax(90), hero.setHP(41), pass(0.3f);
  EXPECT_TRUE(shows(Target("41-90").in("character")));

  taps(named("page_down"));
  put(hero.bag, 0, Sword), pass(0.3f);
  EXPECT_TRUE(shows(Target("9/50").in("character")));
  // Four steps down in all lead back to the page with the worn goods.
  taps(named("page_down")), taps(named("page_down"));
  EXPECT_TRUE(shows(worn(3)));

  root().getProperty()->toggle();
  EXPECT_THAT(sent(), testing::IsSupersetOf({Ask::SkillExpNotify, Ask::CloseGoodsDuration}));
}

TEST_P(Character, SkillsAreListedSixAtATime) {
  auto& skills = *GSkillMgr::getInstance();
  // Seven skills make one full page, entry0 to entry5, and a second page with entry0 alone.
  for (const int id : {2, 3, 4, 5, 6, 21, 24}) skills.addSkill(id, 1, 0, 0);
  taps(named("page_up"));
  EXPECT_TRUE(shows(named("character/entry5")));
  // The second tap finds no further page and has to stay on the last one.
  taps(named("skills/down")), taps(named("skills/down"));
  EXPECT_TRUE(shows(named("character/entry0")) && !shows(named("character/entry1")));
  skills.deleteSkill(24), root().onSkillsChanged();
  EXPECT_TRUE(shows(named("character/entry5"))) << "the page that has become empty is left";
}

using ClickedCharacter = ClassicGoodsDesktop;

TEST_F(ClickedCharacter, ASkillShowsTheKeyThatItWasGiven) {
  GSkillMgr::getInstance()->addSkill(4, 1, 0, 0);
  hits(engine::key::F11);
  EXPECT_FALSE(shows(named("entry0/shortcut")));
  taps(named("entry0/skillButton")), taps(named("skillKeys/f2")), taps(named("skillKeys/confirm"));
  EXPECT_TRUE(shows(named("entry0/shortcut")));
  taps(named("entry0/skillButton"));
  EXPECT_TRUE(shows(named("skillKeys/confirm"))) << "its button works again";
}

TEST_P(Character, ASignGoesToItsOwnPositionAndNothingElseDoes) {
  put(hero.bag, 0, Sign), put(hero.bag, 1, Band);
  taps(named("character/signs"));
  brings(cell(1), cell(14, "zodiac")), letsGo();
  EXPECT_THAT(moved(), IsEmpty());
  // The sign is dropped on cell 25 and still goes to 16, its own position.
  brings(cell(0), cell(25, "zodiac"));
  EXPECT_THAT(moved(), ElementsAre(0, 0, 1, 16));

  put(hero.body, 16, Sign);
  looksAt(cell(16, "zodiac"));
  EXPECT_THAT(cards(), ElementsAre("Sign/"));
  taps(named("zodiac/close"));
  EXPECT_FALSE(root().getZodiac()->isVisible());
}

TEST_P(Character, AnotherPlayerIsOnlyLookedAt) {
  addPlayer(7, {22, 20}, "Lan")->setGuildName("Wolves");
  // Position 5 is claimed twice, and among the rest are a bare number, a negative position and one
  // of 900. These must neither stop the reading nor keep the usable entries from being shown.
  root().onLookEquip(7, "Lan", "Scout", R"([{"pos":5,"id":1},{"pos":5,"id":2},3,{"pos":-4,"id":2},{"pos":6,"id":999},
                                            {"pos":16,"id":6},{"pos":900,"id":6}])");
  EXPECT_TRUE(shows("Wolves Scout"));
  looksAt(cell(5, "other"));
  EXPECT_THAT(cards(), ElementsAre("Band/"));
  uses(cell(5, "other")), brings(cell(5, "other"), cell(0));
  taps(named("other/page_down"));
  EXPECT_THAT(sent(), IsEmpty());

  taps(named("other/signs"));
  looksAt(cell(16, "otherZodiac"));
  EXPECT_THAT(cards(), ElementsAre("Sign/"));

  // A list that can't be read must not leave the goods of the one before on show.
  root().onLookEquip(7, "Lan", "", "[{broken");
  taps(named("other/signs"));
  EXPECT_THAT(cards(), IsEmpty());
  EXPECT_FALSE(root().getRemoteZodiac()->isVisible() || showsGoods(TipRemoteBody, 5));
  // Nobody with the id 8 was added, so there is no one to look at and the window closes.
  root().onLookEquip(8, "Gone", "", "[]");
  EXPECT_FALSE(root().getRemoteProperty()->isVisible());
}

}  // namespace
