/*
 * Checks which requests the bag model sends when the player sorts, throws, moves or uses goods,
 * and when it sends none. The fixture is the stage with the hero, the dialogs and the bag's view,
 * so a test calls the model, types a number or says yes, and then looks at what was sent. Between
 * question and answer a test may change the bag, because the model has to judge the goods again
 * before it sends.
 */
#include "model/goods/BagModel.h"

#include "model/ModelManager.h"
#include "support/Texts.h"
#include "support/game/SaidDialogs.h"
#include "support/game/WorldStage.h"
#include "world/goods/GoodsUnderWay.h"

namespace {

namespace Ask = GNET::ExtRequestId;
using GCORE::CarryBag;
using testing::ElementsAre;
using testing::IsEmpty;

struct Bag : WorldStage, SaidDialogs, GMODEL::BagNotify {
  Bag() {
    readSampleTexts();
    model.notify = this;
    // Cell 0 holds a stack, which leads to a question about the number, and cell 1 a single piece,
    // which goes without one.
    put(0, 14, 5);
    put(1, 14, 1);
    forgetSent();
  }
  GCORE::GGoods& put(int cell, unsigned short id, unsigned short count) {
    hero.bag.setGoods(cell, std::make_unique<GCORE::GGoods>(id, count, ""));
    return *hero.bag.getGoods(cell);
  }
  int sorts() const { return int(std::ranges::count(sent(), Ask::SortBag)); }

  GMODEL::BagModel& model = *GMODEL::models()->getBagModel();
};

TEST_F(Bag, IsSortedOnceInTenSecondsAndNotWithGoodsOnTheStall) {
  auto offer = std::make_unique<GCORE::StallGoods>(14, 1, "");
  offer->bagPos = 1;
  hero.stall.setGoods(0, std::move(offer));
  model.sortBag();
  hero.stall.deleteGoods(0);
  // After 9.5 seconds sorting is still too early; one second more makes 10.5, which is enough.
  pass(9.5f);
  model.sortBag();
  EXPECT_EQ(sorts(), 0);
  pass(1);
  model.sortBag();
  EXPECT_EQ(sorts(), 1);
}

TEST_F(Bag, AsksHowManyOfAStackAndSendsOnlyWhatThePlayerMeant) {
  model.throwGoods(CarryBag, 0);
  EXPECT_EQ(proposed, "5");
  for (const char* typed : {"", "0", "2x", "-2"}) type(typed);
  EXPECT_THAT(sent(), IsEmpty());
  // More than the stack holds becomes the whole stack of 5. Cut to 16 bits, 65537 would turn into
  // 1, and the last number is too large even for 64 bits.
  for (const char* typed : {"2", "53", "65537", "99999999999999999999999"}) {
    type(typed);
    const auto request = lastSent(Ask::ThrowGoodsSplit);
    request->readChar16();
    EXPECT_EQ(request->readChar16(), typed == std::string("2") ? 2 : 5) << typed;
    GCORE::GoodsUnderWay::getInstance()->remove(CarryBag, 0);  // the server has answered
  }

  forgetSent();
  type("2");
  GCORE::GoodsUnderWay::getInstance()->remove(CarryBag, 0);
  model.throwGoods(CarryBag, 1);
  model.moveGoods(CarryBag, 0, CarryBag, 7);
  type("3");
  // Other goods now lie in the cell that the question was about, so the second "3" must send
  // nothing.
  put(0, 24, 5);
  type("3");
  EXPECT_THAT(sent(), ElementsAre(Ask::ThrowGoodsSplit, Ask::ThrowGoods, Ask::MoveGoodsSplit));
}

TEST_F(Bag, FindsAnotherCellForWhatIsCountedWhenOthersHaveTakenIts) {
  const auto store = [this](int cell) {
    hero.store.setGoods(cell, std::make_unique<GCORE::GGoods>(14, 5, ""));
    return cell;
  };
  model.moveGoods(GCORE::CarryStore, store(0), CarryBag, 2);
  // The chosen cell 2 is taken while the question is open, so the goods go to 3, the next free
  // one.
  put(2, 24, 1);
  type("3");
  const auto request = lastSent(Ask::MoveGoodsSplit);
  request->readChar16(), request->readChar8();
  EXPECT_EQ(request->readChar8(), 3);

  forgetSent();
  // With the bag full there is no cell to turn to, and nothing is sent.
  for (int cell = 3; cell < GCORE::GBagCarry::MaxSize; ++cell) put(cell, 24, 1);
  type("3");
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Bag, ThrowsGoldUpToALimit) {
  model.throwGold();
  // Zero, one above the limit and a word are refused with the allowed range; the limit itself
  // passes below.
  for (const char* typed : {"0", "1500000001", "much"}) {
    type(typed);
    EXPECT_THAT(std::exchange(said, ""), testing::HasSubstr("from 1 to")) << typed;
  }
  type("1500000000");
  EXPECT_THAT(sent(), ElementsAre(Ask::ThrowGold));
}

TEST_F(Bag, IsNotEmptiedInASafeAreaWhereOnlyTheClassicInterfacesAskTheServer) {
  enterMap({.name = "Cloud Pass"}, {32, 19});
  ASSERT_TRUE(hero.inSafeArea());
  forgetSent();
  model.throwGoods(CarryBag, 1);
  model.throwGold();
  EXPECT_EQ(said, "");
  EXPECT_THAT(sent(), IsEmpty());
  // With true the model asks for the amount even here and leaves the decision to the server.
  model.throwGold(true);
  type("70");
  EXPECT_THAT(sent(), ElementsAre(Ask::ThrowGold));
}

TEST_F(Bag, UsesABookOnlyAfterAQuestionAndRawStuffNever) {
  put(2, 200, 1);
  model.useGoods(2);
  // The type is set by hand to make these goods a book.
  put(3, 203, 1).type = GCORE::GoodsBook;
  model.useGoods(3);
  EXPECT_EQ(said, "Study \"Old Key\"?");
  EXPECT_THAT(sent(), IsEmpty());
  yes();
  EXPECT_THAT(sent(), ElementsAre(Ask::UseGoods));
}

}  // namespace
