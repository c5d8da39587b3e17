/*
 * Sends monsters through moves, blows, death, fading and changes of kind, and checks their states,
 * pictures, name, life bar and place in the grid. The fixture puts one boar with id 5 on its lair,
 * and its watch method records the states that the boar passes through. What is asked of a boar
 * while it is busy waits in a row, so many tests give several orders at once and then look at the
 * sequence. The grid and the hub's locked and hovered roles are checked right after the call,
 * without a frame in between.
 */
#include "widget/text/GLableOutline.h"
#include "world/Depth.h"
#include "world/actors/hero/HeroStage.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/map/GBattleNodeMgr.h"

using namespace GCORE;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr GCell lair{24, 20};
constexpr unsigned short boarKind = 221, wispKind = 222;

struct Monsters : HeroStage {
  // The members are set up before this body runs, so the boar is already there for this first
  // frame.
  Monsters() { frame(); }

  /// The states that the boar goes through until it has rested for a while.
  std::vector<GStateType> watch() {
    std::vector<GStateType> seen;
    // This runs through its 400 frames without stopping at rest. A state is noted when it differs
    // from the last one, so two equal ones in a row count once.
    for (int frames = 0; frames < 400; ++frames, frame()) {
      if (seen.empty() || seen.back() != state()) seen.push_back(state());
    }
    return seen;
  }
  GStateType state() const { return *boar->stateMachine.getStateType(); }
  // What is left decides: with 0 the boar dies, whatever the damage says.
  void hit(unsigned left) { boar->recvSkillHurt(SKILL_ATTACK, 10, left, false, false); }
  bool isDrawn() const { return !shown("Monster/boar").empty(); }
  static int livingOn(GCell cell) { return GBattleNodeMgr::getInstance()->getMonsterCount(cell.x, cell.y, false); }

  GMonsterMgr& monsters = *GMonsterMgr::getInstance();
  GMonster* boar = addMonster(5, lair, boarKind, 90);
};

}  // namespace

using enum GStateType;

TEST_F(Monsters, ShowWhatTheyDidOneThingAfterTheOther) {
  monsters.monsterMove(5, 25, 20, Up);
  // If the row waited for this turn to finish, the attack and the push behind it would not come.
  boar->goTurn(Left);  // never ends by itself
  boar->goCast(SKILL_ATTACK, GCell(25, 21));
  monsters.monsterMoveReverse(5, 25, 18, Down);
  EXPECT_EQ(boar->getDirection(), Right) << "it faces where it goes, whatever the message says";
  EXPECT_EQ(livingOn({25, 18}), 1) << "the grid knows at once";

  auto seen = watch();
  // Pauses between the behaviours are of no interest here, and neither is the state between attack
  // and stagger.
  std::erase(seen, Idle);
  EXPECT_THAT(seen, ElementsAre(Walk, Attack, testing::_, Stiff));
  EXPECT_EQ(boar->getPosition(), GCell(25, 18));
  EXPECT_FALSE(boar->inTransit);
}

TEST_F(Monsters, StopFlinchingWhenTheyFallBehind) {
  boar->goCast(SKILL_ATTACK, GDirection(Left));
  hit(80);
  EXPECT_EQ(boar->getBufferingBehaviorCount(), 0) << "one that waits is no reason to hurry";
  // Ten hits now came during one cast, but the count stays at 4: with a backlog, further flinches
  // are left out.
  for (int i = 0; i < 9; ++i) hit(70);
  EXPECT_EQ(boar->getBufferingBehaviorCount(), 4);
}

TEST_F(Monsters, ThatDieAreNobodysTargetAndComeBackWithHalfTheirLife) {
  options.emitMessageState(EventSMType::hide_body, 1);
  hub.setLockRole(boar);
  hit(0);
  EXPECT_EQ(hub.getLockRole(), nullptr);
  EXPECT_EQ(livingOn(lair), 0);
  // With the option on, the body goes too, though not in the moment of death.
  EXPECT_TRUE(until([&] { return !isDrawn(); }));

  boar->goReborn();
  EXPECT_THAT(watch(), ElementsAre(Reborn, Idle));
  EXPECT_TRUE(isDrawn());
  // The boar entered with 90, and both its life and its maximum come back as 45.
  EXPECT_EQ(std::pair(boar->hp, boar->hpMax), std::pair(45, 45));
  EXPECT_EQ(hub.getLockRole(), nullptr) << "it was let go";
  EXPECT_EQ(livingOn(lair), 1);
}

TEST_F(Monsters, ThatLayThereBeforeAreHiddenLikeAnyBody) {
  // The boar of the fixture makes room for its id. Its pointer is not used from here on, as the
  // checks go by pictures.
  GMonsterMgr::getInstance()->monsterExit(5);
  for (int hides : {0, 1}) {
    options.emitMessageState(EventSMType::hide_body, hides);
    monsters.monsterEnter(5, boarKind, lair.x, lair.y, Left, 0, GMonster::Dead, 0);
    frame();
    EXPECT_EQ(isDrawn(), !hides);
    // The option is turned over while the body lies there, so it has to count both on entering and
    // afterwards.
    options.emitMessageState(EventSMType::hide_body, !hides);
    EXPECT_EQ(isDrawn(), bool(hides));
    monsters.monsterExit(5);
  }
}

TEST_F(Monsters, FadeAndAppearAlsoWhenBothWereToldAtOnce) {
  boar->addBuffer(BUF_INVISIBLE);
  EXPECT_TRUE(until([&] { return !isDrawn(); }));
  EXPECT_TRUE(boar->isIgnore());
  boar->deleteBuffer(BUF_INVISIBLE);
  boar->goFade();
  boar->goAppear();
  // The first Appear comes from the effect that was taken away, the other two states from the
  // calls behind it.
  EXPECT_THAT(watch(), ElementsAre(Appear, Fade, Appear, Idle));
  EXPECT_TRUE(isDrawn());
}

TEST_F(Monsters, ThatAreHiddenShowNeitherNameNorBar) {
  const auto shownOver = [this] {  // besides the hero's own
    int count = 0;
    for (const auto& node : hub.getObjLayer()->children())
      count += node->isVisible() && (node->localZOrder() == depth::bloodStrip || node->localZOrder() == depth::name);
    return count;
  };
  const int known = shownOver();
  boar->addBuffer(BUF_INVISIBLE);
  ASSERT_TRUE(until([&] { return !isDrawn(); }));
  const int without = shownOver();
  EXPECT_EQ(known - without, 3) << "the name, and the bar with its ground";
  // A hit, a new owner and a refreshed bar each touch the hidden nodes, and none of them may bring
  // one back into view.
  hit(80);
  boar->setOwner("Lan");
  boar->updateBlood();
  EXPECT_EQ(shownOver(), without);
  boar->deleteBuffer(BUF_INVISIBLE);
  watch();
  EXPECT_EQ(shownOver(), known);
}

TEST_F(Monsters, WearTheColourOfTheirNameAgainWhenAnEffectEnds) {
  const auto color = [this] {
    for (const auto& node : hub.getObjLayer()->children())
      if (auto* label = dynamic_cast<CE::GLableOutline*>(node.get()); label && label->getString() == boar->getName())
        return label->label()->textColor();
    return engine::Color4B{};
  };
  // Read before the effects come, so the test does not depend on which colour it is.
  const auto own = color();
  // The first pair gives the list its type, so the second can do with bare braces.
  for (const auto& [effect, shown] :
       {std::pair{BUF_NAME_YELLOW, engine::color::yellow}, {BUF_NAME_RED, engine::color::red}}) {
    boar->addBuffer(effect);
    EXPECT_EQ(color(), engine::Color4B(shown));
    boar->deleteBuffer(effect);
    EXPECT_EQ(color(), own);
  }
}

TEST_F(Monsters, TakeTheLookNameAndLifeOfTheKindTheySwitchTo) {
  boar->setOwner("Lan");
  EXPECT_EQ(boar->getName(), "Ridge Boar(Lan)");
  boar->goSwitch(wispKind);
  watch();
  EXPECT_EQ(boar->getName(), "Ash Wisp(Lan)");
  EXPECT_EQ(boar->hpMax, 180);
  // One check for both halves: the old picture is gone and the new one is there.
  EXPECT_FALSE(isDrawn() || shown("Monster/wisp").empty());
}

TEST_F(Monsters, ChangeTheirLookWhileTheyStandWhenAllAreToLookAlike) {
  options.emitMessageState(EventSMType::simple_monster, 1);
  pass(0.5f);
  EXPECT_FALSE(isDrawn() || shown("Monster/clay").empty());
}

TEST_F(Monsters, AreTintedByWhatLiesOnThem) {
  const auto tint = [&] { return sprites("Monster/boar").at(0)->color(); };
  boar->addBuffer(BUF_POISON_GREEN);
  EXPECT_EQ(tint(), engine::color::green);
  boar->goCell({25, 20});
  boar->addBuffer(BUF_FROZEN);
  // Poison tinted it at once because it stood. The frost came during a step and waits, then wins
  // over the poison that still lies on it.
  EXPECT_EQ(tint(), engine::color::green) << "it finishes its step first";
  watch();
  EXPECT_EQ(tint(), engine::color::blue);
}

TEST_F(Monsters, ThatEnterTwiceOrLeaveTwiceLeaveNothingBehind) {
  hub.setHoverRole(boar);
  // The same id enters again, so the first boar is replaced and must be gone from its cell and
  // from the hub.
  addMonster(5, {26, 22});
  EXPECT_EQ(livingOn(lair), 0);
  EXPECT_EQ(hub.getHoverRole(), nullptr);
  monsters.monsterExit(5);
  monsters.monsterExit(5);
  // By now nobody has the id 5, and a late move must not put anyone on the map.
  monsters.monsterMove(5, 1, 1, Up);
  frame();
  EXPECT_THAT(shown("Monster/"), IsEmpty());
  EXPECT_EQ(livingOn({26, 22}), 0);
}

TEST_F(MouseWorldStage, AClickAttacksAMonsterButAPetOnlyWithShift) {
  GGAME::GControllerSettingMenu::getInstance()->emitMessageState(EventSMType::exempt_shift, 0);
  GMonster* boar = addMonster(5, lair);
  const auto clickAttacks = [&] {
    // A track left by the click before would otherwise pass for an attack.
    hero.trackClear();
    pass(0.1f);
    press(lair), release();
    return hero.tracker.getKind() == GTrackMgr::Monster;
  };
  hero.controlled = true;  // it stays where it is
  EXPECT_TRUE(clickAttacks());
  EXPECT_EQ(hub.getHoverRole(), boar);
  boar->setOwner("Lan");
  EXPECT_FALSE(clickAttacks());
  keyDown(engine::key::LeftShift);
  EXPECT_TRUE(clickAttacks());
  keyUp(engine::key::LeftShift);
}

TEST_F(Monsters, CarryTheirLifeBarAsHighAsTheKindTheySwitchTo) {
  const auto barHeight = [this] {  // the boar stands higher on the screen than the hero
    float top = 0;
    for (const auto& node : hub.getObjLayer()->children())
      if (node->isVisible() && node->localZOrder() == depth::bloodStrip) top = std::max(top, node->position().y);
    return top;
  };
  // The highest bar is the one measured, so the boar goes four rows up, above the hero's.
  boar->goTransfer({24, 16}, 0, Down);
  const float before = barHeight();
  boar->goSwitch(wispKind);
  watch();
  EXPECT_FLOAT_EQ(barHeight() - before, 70 - 50);
}
