/*
 * Checks the tip that describes goods: its text, its place on the screen, the extra cards for worn
 * equipment, and when it goes. Each card is read as one string with "/" after every line. The tip
 * is tied to a container and a cell rather than to a fixed text, so tests change or delete the
 * goods while it is open. Some cards appear only after a few frames, hence the short waits before
 * they are counted.
 */
#include "model/settings/GControllerSettingMenu.h"
#include "support/game/ClassicGoodsStage.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "world/actors/TargetMgr.h"

using namespace GGAME;
using namespace GCORE;
using engine::Vec2;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

struct Tip : ClassicGoodsBoth {
  // The option is a setting outside the stage, so each test begins by switching it off.
  Tip() { compares(false); }
  static void compares(bool on) {
    GControllerSettingMenu::getInstance()->emitMessageState(EventSMType::equip_compare, on);
  }
  GASSIST::AttrMenuMgr& tips = *GASSIST::AttrMenuMgr::getInstance();
};
FOR_BOTH_CLASSIC(Tip);

TEST_P(Tip, ACardSaysWhatTheGoodsHave) {
  const struct {
    uint16_t id, count, most;
    // A most of 0 leaves the limit to the kind of goods. Large values are shown in thousands and
    // cut: 3000 reads 3/5 and 12345 of 15000 reads 12/15, while 900 of 1000 stays in full.
    const char* card;
  } cases[] = {{Sword, 3000, 0, "Sword/Level 30/Weight 9/Durability 3/5/Attack 1-4/Accuracy +5/Old./"},
               {Charm, 900, 0, "Charm/Durability 900/1000/"},
               {Charm, 12345, 15000, "Charm/Durability 12/15/"},
               {Potion, 5, 0, "Potion/Red./"},
               {Hat, 1, 0, "Hat/Pieces worn (/0//1)/Rain/The whole suit gives/a +1/b +2%/c +3/"}};
  for (const auto& [id, count, most, card] : cases) {
    GGoods goods(id, count, "");
    goods.setDurationMax(most);
    // The point lies near the right edge of a screen 1280 wide, so the tip must move back to fit.
    tips.showAttrMenu(&goods, {0, 1}, {1270, 5});
    EXPECT_THAT(cards(), ElementsAre(card));
    const engine::Rect box = root().contrastMenu->boundingBox();
    EXPECT_TRUE(box.y >= 0 && box.x + box.width <= 1280) << "on the screen";
  }
}

TEST_P(Tip, AnOfferNamesItsPriceInGemsIfItHasOne) {
  // The number of gems also serves as the stall cell. The coins stay at 1500 in both rounds, so in
  // the second the 5 gems must win over them.
  for (const auto& [gems, card] : {std::pair{0, "Stone/Price 1,500 Coins/"}, {5, "Stone/Price 5 Gems/"}}) {
    auto offer = std::make_unique<StallGoods>(Stone, 1, "");
    offer->goldPrice = 1500, offer->gemPrice = gems;
    hero.stall.setGoods(gems, std::move(offer));
    tips.showAttrMenu(CarryStall, gems, true);
    EXPECT_THAT(cards(), ElementsAre(card));
  }
}

TEST_P(Tip, EquipmentIsComparedWithWhatIsWornIfTheOptionIsOn) {
  // Position 5 is the right hand and 6 the left, as the cards left after the deletion below show.
  put(hero.bag, 0, Band), put(hero.bag, 1, Band), put(hero.body, 5, Band), put(hero.body, 6, Band);
  looksAt(cell(0));
  EXPECT_THAT(cards(), ElementsAre("Band/"));
  compares(true);
  tips.hideAttrMenu();  // it covers the other cell
  looksAt(cell(1));
  EXPECT_THAT(cards(), ElementsAre("Band/", "(Equipped) (Right)/Band/", "(Equipped) (Left)/Band/"));

  tips.showAttrMenu(CarryBag, 0);
  frame();
  // The tip is open but the cards of the worn pieces come later, so they must look the goods up
  // anew and leave out the one that has gone.
  hero.body.deleteGoods(6);  // before their card is drawn
  pass(0.2f);
  EXPECT_THAT(cards(), ElementsAre("Band/", "(Equipped) (Right)/Band/"));
}

TEST_P(Tip, ItStaysWhileItsGoodsAreUsedUpAndTellsTheNewWear) {
  put(hero.bag, 0, Potion, 5), put(hero.body, 12, Charm, 900);
  for (const auto& [container, cell, card] :
       {std::tuple{CarryBag, 0, "Potion/"}, {CarryBody, 12, "Charm/Durability 899/"}}) {
    tips.showAttrMenu(container, cell);
    // The count is changed in place, without telling the container, so the tip has to notice it by
    // itself on the next frame.
    --hero.getCarry(container)->getGoods(cell)->count;
    frame();
    EXPECT_THAT(cards(), ElementsAre(StartsWith(card)));
  }
}

TEST_P(Tip, TheHeadShowsHelmetAndHat) {
  put(hero.body, LocHat, Hat);
  // Position 2 is the helmet's. With no helmet there the hat is shown in its stead, and with both
  // the helmet comes first.
  tips.showAttrMenu(CarryBody, 2);
  EXPECT_THAT(cards(), ElementsAre(StartsWith("Hat/Pieces worn (/1")));
  tips.hideAttrMenu();
  put(hero.body, 2, Helmet);
  tips.showAttrMenu(CarryBody, 2);
  pass(0.2f);
  EXPECT_THAT(cards(), ElementsAre("Helmet/", StartsWith("Hat/")));
}

TEST_P(Tip, ItLeavesItsGoodsInSightAtTheRightEdge) {
  put(hero.bag, 7, Stone);
  // The bag is flush with the right edge, so the tip has room only on the left, at least 10 short
  // of the cell.
  bag().setPositionX(1280 - bag().boundingBox().width);
  looksAt(cell(7));
  const engine::Rect tip = root().contrastMenu->boundingBox();
  EXPECT_GT(tip.x, 0);
  EXPECT_LE(tip.x + tip.width, placeOf(cell(7)).x - 10);
}

TEST_P(Tip, ItGoesWithThePointerItsGoodsOrItsPanel) {
  // The pointer moves off the cell, other goods take the cell, or the bag closes. Closing comes
  // last because the other rounds need the bag open.
  const std::function<void()> endings[] = {[&] {
                                             looksAt(bag().toWorld({200, 30}));
                                           },
                                           [&] { put(hero.bag, 0, Sword); }, [&] { bag().close(); }};
  for (const auto& end : endings) {
    put(hero.bag, 0, Stone);
    looksAt(cell(0));
    EXPECT_THAT(cards(), ElementsAre("Stone/"));
    end(), frame();
    EXPECT_THAT(cards(), IsEmpty());
  }
}

TEST_F(ClassicGoodsTouch, ATapOnTheTipOnlyClosesIt) {
  put(hero.bag, 0, Sword), put(hero.bag, 1, Stone);
  auto* targets = GASSIST::TargetMgr::getInstance();
  addPlayer(7, {24, 20});
  const Target behind[] = {ground, pointOf({24, 20}), Vec2{170, 200}, cell(1)};  // the third is the stick
  for (const Target& covered : behind) {
    const Vec2 place = placeOf(covered);
    taps(cell(0));
    ASSERT_FALSE(cards().empty());
    // Moves the tip over the place to be tapped, converting from world to parent coordinates, so
    // the tap lands on the tip and not on what is behind it.
    root().contrastMenu->setPosition(root().contrastMenu->parent()->toLocal(place - Vec2{20, 20}));
    forgetSent();
    // The touch is held for half a second and followed by a full one, so that a long press or a
    // delayed action would show up too.
    presses(place), pass(0.5f), releases(place), pass(1);
    EXPECT_THAT(cards(), IsEmpty());
    EXPECT_THAT(sent(), IsEmpty());
    EXPECT_EQ(targets->getTouchRole(), nullptr);
  }
}

}  // namespace
