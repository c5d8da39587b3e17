/*
 * Runs roles through their action states one millisecond at a time and compares what they show and
 * report with a written film. A test starts a state with one of the ss_go methods, then moves the
 * clock and updates the state machine, which calls back into the role. Puppet overrides those
 * callbacks and notes each with its time, and Sheet offers just the rows a test needs. Setting a
 * sheet's state to Decoding or Failed plays a picture that is late or lost. The first frame is
 * often noted by the ss_go call itself, before any time has passed.
 */
#include "world/states/GStateMachine.h"

#include "engine/base/clock.h"
#include "res/GResMgr.h"
#include "support/game/WorldStage.h"

using namespace GCORE;
using engine::SpriteFrame;
using engine::Vec2;
using testing::ElementsAre;
using testing::EndsWith;
using testing::StartsWith;

namespace {

constexpr GDirection right = 2;
constexpr GCell here{20, 20}, next{21, 20}, afterNext{22, 20};

/// Has the rows it is given, as {"walk_2", 6}.
struct Sheet : GRES::GResUnit {
  // {"walk_2", 6} becomes walk_2_00.png to walk_2_05.png, where the 2 is the direction. The
  // leading zero is fixed, so a row should not have more than ten frames.
  Sheet(std::initializer_list<std::pair<std::string, int>> rows) : GResUnit("sheet") {
    for (const auto& [row, count] : rows)
      for (int i = 0; i < count; ++i)
        frames[row + "_0" + std::to_string(i) + ".png"] = SpriteFrame::create(nullptr, {0, 0, 10, 10});
    state = GRES::GResState::Loaded;
  }
  // Looks the frame up by its address and cuts off ".png". Null and frames of other sheets, such
  // as the waiting picture, give "-".
  std::string nameOf(const SpriteFrame* frame) const {
    for (const auto& [file, own] : frames)
      if (own.get() == frame) return file.substr(0, file.size() - 4);
    return "-";
  }
};

/// Writes down what its states show and tell, and when.
template <class Role = GRole>
struct Puppet : Role {
  explicit Puppet(Sheet& sheet, auto... arguments) : Role(arguments...), sheet(sheet) {
    this->setPosition(here.x, here.y);
    this->GEntity::setDirection(right);
  }

  /// Updates it every millisecond until it hears of an end: "0:walk_2_00 350:walk_2_01 700:move".
  std::string play(int atMost = 3000) {
    while (!ended && atMost-- > 0) jump(1);
    return std::exchange(notes, "");
  }
  void jump(int ms) {
    engine::Clock::advance(ms);
    // The elapsed time passed in is 0 because the states read the clock themselves. It therefore
    // has to be moved before the update.
    this->stateMachine.update(0);
  }
  void note(const std::string& what) {
    notes += (notes.empty() ? "" : " ") + std::to_string(engine::Clock::now() - born) + ":" + what;
  }
  void end(const std::string& what) { note(what), ended = true; }

  GRES::GResUnit* getResColthes() const override { return &sheet; }
  GRES::GResUnit* getResWeapeon() const override { return weaponSheet; }
  // Pretends that this many actions are queued behind the current one, which makes some states
  // hurry.
  int getBufferingBehaviorCount() const override { return waiting; }
  void updateSpriteFrame_Body(SpriteFrame* frame) override { note(sheet.nameOf(frame)); }
  void updateSpriteFrame_Weapon(SpriteFrame* frame) override { weapon = frame; }
  void updateSpriteFrame_Effect(SpriteFrame* frame) override { effect = frame; }
  void updateSpriteFrame_All(SpriteFrame* frame) override { whole = frame; }
  void updateSpriteFrame_ZaZa(SpriteFrame* frame) override { overlay = sheet.nameOf(frame); }
  void updatePosition(float dx, float dy, int) override {
    // Keeps only changes of the offset, so updates that leave the role in place add nothing.
    if (places.empty() || places.back() != Vec2{dx, dy}) places.push_back({dx, dy});
  }
  void updateMoveEnd(GCell cell) override { end("move" + std::to_string(cell.x)); }
  void updateAttackEnd() override { end("attack"); }
  void updateCastEnd() override { end("cast"); }
  void updateIdleWaitEnd() override { end("wait"); }
  void updateStiffEnd() override { end("stiff"); }
  void updateAppearEnd() override { end("appear"); }
  void updateFadeEnd() override { end("fade"); }
  void updateRebornEnd() override { end("reborn"); }
  void updateSwitchEnd() override { end("switch"); }
  void updateShowEnd() override { end("show"); }
  void updateCollectEnd() override { end("collect"); }
  void updateDeadOver() override { end("dead"); }

  Sheet& sheet;
  Sheet* weaponSheet = nullptr;
  int waiting = 0;
  // Times in the notes count from here, so films don't depend on how far earlier puppets have
  // moved the clock.
  const int64_t born = engine::Clock::now();
  std::string notes, overlay;
  std::vector<Vec2> places;
  SpriteFrame *weapon = nullptr, *effect = nullptr, *whole = nullptr;
  bool ended = false;
};

struct Case {
  std::function<void(GRole&)> start;
  std::string film;
};

// Most states share their time evenly among the frames of their row: a stiff pose of 90 ms with
// two frames changes at 45. The cast has six frames, but the fifth counts four times, which makes
// nine parts of 800 / 9 = 88 ms, rounded down. The last part takes up the remainder, so the blow
// still ends at 800. Attack and cast then hold atkend for another 300 ms and report their end at
// 1100.
const Case endingStates[] = {
    {[](GRole& r) { r.ss_goShow(right); }, "0:play_2_00 1000:play_2_01 2000:show"},
    {[](GRole& r) { r.ss_goAttackIdle(right, 200); }, "0:atkend_2_00 200:wait"},
    {[](GRole& r) { r.ss_goCollect(right); }, "0:collect_2_00 400:collect_2_01 800:collect"},
    {[](GRole& r) { r.ss_goStiff(right, 90); }, "0:atked_2_00 45:atked_2_01 90:stiff"},
    {[](GRole& r) { r.ss_goAppear(right, 300); }, "0:appear_2_00 150:appear_2_01 300:appear"},
    {[](GRole& r) { r.ss_goFade(right, 4); }, "0:fade_2_00 5:fade_2_01 10:fade"},
    {[](GRole& r) { r.ss_goDead(right, ""); }, "0:dead_2_00 250:dead_2_01 500:dead"},
    {[](GRole& r) { r.ss_goReborn(right, ""); }, "0:reborn_2_00 500:reborn_2_01 1000:reborn"},
    {[](GRole& r) { r.ss_goSwitch(right); }, "0:switch_2_00 500:switch_2_01 1000:switch"},
    {[](GRole& r) { r.ss_goAttack(right, ""); }, "0:atk_2_00 400:atk_2_01 800:atkend_2_00 1100:attack"},
    {[](GRole& r) { r.ss_goAttack(right, "mining"); }, "0:atk2_2_00 800:atkend_2_00 1100:attack"},
    {[](GRole& r) { r.ss_goCast(right, ""); },  // the fifth frame lasts four times as long
     "0:cast_2_00 88:cast_2_01 176:cast_2_02 264:cast_2_03 352:cast_2_04 440:cast_2_04 528:cast_2_04 616:cast_2_04 "
     "704:cast_2_05 800:atkend_2_00 1100:cast"},
    {[](GRole& r) { r.ss_goCell(right, next); }, "0:walk_2_00 350:walk_2_01 700:move21"},
    {[](GRole& r) { r.ss_goCell(right, afterNext, 400); },  // only players run
     "0:walk_2_00 100:walk_2_01 200:walk_2_00 300:walk_2_01 400:walk_2_00 400:move22"},
    {[](GRole& r) {
       r.ss_goPush(right, {23, 20}, 400, false);
     },
     "0:walk_2_00 100:walk_2_01 200:walk_2_00 300:walk_2_01 400:move23"},
    {[](GRole& r) { r.ss_goCollision(right, next, 300); }, "0:walk_2_00 300:move21"},
};

struct States : WorldStage {
  States() { GRES::GResMgr::getInstance()->loadBgResource(); }  // the waiting picture is there

  Sheet full{{"idle_2", 2}, {"play_2", 2}, {"atkend_2", 1}, {"collect_2", 2}, {"atked_2", 2}, {"appear_2", 2},
             {"fade_2", 2}, {"dead_2", 2}, {"reborn_2", 2}, {"switch_2", 2},  {"atk_2", 2},   {"atk2_2", 1},
             {"cast_2", 6}, {"walk_2", 2}, {"walk_6", 2},   {"run_2", 2},     {"hollow_2", 2}};
};

}  // namespace

TEST_F(States, PlayTheirFramesAndReportTheirEnd) {
  for (const Case& state : endingStates) {
    // Each case needs a puppet of its own, since time of birth and end are set only once.
    Puppet puppet(full);
    state.start(puppet);
    EXPECT_EQ(puppet.play(), state.film);
  }
}

TEST_F(States, EndByTheirTimeWhenThereIsNothingToDraw) {
  // One sheet is loaded but has no frames, the other could not be loaded at all.
  Sheet bare{}, lost{};
  lost.state = GRES::GResState::Failed;
  for (Sheet* sheet : {&bare, &lost}) {
    for (const Case& state : endingStates) {
      Puppet puppet(*sheet);
      state.start(puppet);
      // Only the last note of the film is compared, such as "2000:show": without frames the end
      // still has to come at the same time.
      EXPECT_THAT(puppet.play(), EndsWith(state.film.substr(state.film.rfind(' ') + 1)));
    }
  }
}

TEST_F(States, ThatRestLoopOrHoldOneFrame) {
  // None of these reports an end, so play stops after 3000 updates. That is why the first film
  // breaks off at 3000, and why a step onto the own cell, lasting 6000 ms, shows just two frames
  // of 3000 each.
  const Case cases[] = {
      {[](GRole& r) { r.ss_goIdle(right); }, "0:idle_2_00 1000:idle_2_01 2000:idle_2_00 3000:idle_2_01"},
      {[](GRole& r) { r.ss_goCell(right, here, 6000); }, "0:idle_2_00 3000:idle_2_01"},
      {[](GRole& r) { r.ss_goDeadEnd(right); }, "0:dead_2_01"},
      {[](GRole& r) { r.ss_goHollow(right); }, "0:hollow_2_01"},
      {[](GRole& r) { r.ss_goFossil(right); }, "0:appear_2_00"},
      {[](GRole& r) { r.ss_goIdle(200); }, ""},
      {[](GRole& r) { r.ss_goCell(right, next), r.ss_goClear(); }, "0:walk_2_00"},
  };
  for (const Case& state : cases) {
    Puppet puppet(full);
    state.start(puppet);
    EXPECT_EQ(puppet.play(), state.film);
    // Although no end was reported, the machine has to count as idle, or the role could not take
    // up its next action.
    EXPECT_TRUE(puppet.stateMachine.getIdle()) << state.film;
  }
}

TEST_F(States, HurryWhileActionsWait) {
  // With three actions waiting, the collection takes a third of its 800 ms and the stiff pose a
  // third of its 9. The step of 150 ms is shortened only to 100, and the show keeps its full time.
  const Case cases[] = {
      {[](GRole& r) { r.ss_goCollect(right); }, "266:collect"},
      {[](GRole& r) { r.ss_goCell(right, next, 150); }, "100:move21"},
      {[](GRole& r) { r.ss_goStiff(right, 9); }, "3:stiff"},
      {[](GRole& r) { r.ss_goShow(right); }, "2000:show"},
      {[](GRole& r) { r.ss_goAttack(right, ""); }, "0:atk_2_01 1:attack"},  // a frame each update, and no stiff pose
  };
  for (const Case& state : cases) {
    Puppet puppet(full);
    puppet.waiting = 3;
    state.start(puppet);
    EXPECT_THAT(puppet.play(), EndsWith(state.film));
  }
}

TEST_F(States, AStepMovesEvenlyAndShowsItsLastFrameBeforeItEnds) {
  Puppet puppet(full);
  puppet.ss_goCell(right, {21, 21});
  EXPECT_TRUE(puppet.stateMachine.getMoving());
  // A quarter of the 700 ms brings a quarter of the way: 12 of 48 to the right and 8 of 32 down,
  // which is negative here.
  puppet.jump(175);
  // Far beyond the end of the step. This update still shows the full offset and the last frame,
  // and only the next one, at 5176, reports the end.
  puppet.jump(5000);
  EXPECT_THAT(puppet.places, ElementsAre(Vec2{0, 0}, Vec2{12, -8}, Vec2{48, -32}));
  EXPECT_EQ(puppet.play(), "0:walk_2_00 5175:walk_2_01 5176:move21");
}

TEST_F(States, PlayersRunForwardAndWalkTwiceBackward) {
  Puppet<GPlayer> forward(full);
  forward.ss_goCell(right, afterNext, 400);
  // Running plays the row once over both cells, 200 ms a frame, whereas walking backward below
  // plays it once for each cell, 100 ms a frame.
  EXPECT_EQ(forward.play(), "0:run_2_00 200:run_2_01 400:run_2_00 400:move22");
  Puppet<GPlayer> backward(full);
  // He faces left, direction 6, while he is moved to the right.
  backward.ss_goPush(6, afterNext, 400, true);
  EXPECT_THAT(backward.play(), StartsWith("0:walk_6_00 100:walk_6_01 200:walk_6_00"));

  Puppet<GMonster> monster(full, 7, 221);
  monster.ss_goCell(right, afterNext, 400);
  EXPECT_EQ(monster.stateMachine.getStateType(), GStateType::Walk);
}

TEST_F(States, ACollisionGoesPartOfTheWayAndFasterWhileTheHeroSteps) {
  Sheet sheet{{"walk_2", 6}};
  Puppet puppet(sheet);
  puppet.ss_goCollision(right, next, 600);
  // Half of the row is shown, three of six frames at 200 ms each. The offset stops at 32 of 48,
  // and the cell changes only with the report of the end.
  EXPECT_EQ(puppet.play(), "0:walk_2_00 200:walk_2_01 400:walk_2_02 600:move21");
  EXPECT_THAT(puppet.places, ElementsAre(Vec2{0, 0}, Vec2{16, 0}, Vec2{32, 0}));

  // Now the same way takes 90 ms instead of 600, still with three frames.
  hero.moveFlag = true;
  Puppet hasty(sheet);
  hasty.ss_goCollision(right, next, 600);
  EXPECT_EQ(hasty.play(), "0:walk_2_00 30:walk_2_01 60:walk_2_02 90:move21");
}

TEST_F(States, WhileASheetIsOnItsWayStepsJumpAndBlowsWait) {
  // The sheet is neither usable nor lost, so the states wait for it in different ways.
  full.state = GRES::GResState::Decoding;
  Puppet walker(full);
  walker.ss_goCell(right, next, 600);
  EXPECT_EQ(walker.play(), "100:- 600:move21");
  // The step advances in jumps of 8, a sixth of the cell's 48, one every 100 ms.
  EXPECT_THAT(walker.places, ElementsAre(Vec2{8, 0}, Vec2{16, 0}, Vec2{24, 0}, Vec2{32, 0}, Vec2{40, 0}));

  Puppet fighter(full);
  fighter.ss_goAttack(right, "");
  // Neither a frame nor an end within 3000 ms: the blow doesn't begin before its sheet is there.
  EXPECT_EQ(fighter.play(), "");

  Puppet idler(full);
  idler.ss_goIdle(right);
  // Standing, he gets the waiting picture after 200 ms, and the real frame in the first update
  // after the sheet has loaded.
  EXPECT_EQ(idler.play(300), "200:-");
  full.state = GRES::GResState::Loaded;
  EXPECT_EQ(idler.play(1), "301:idle_2_00");
}

TEST_F(States, WhoseSheetWasLostStandsAndWalksInTheWaitingPictureUntilItComes) {
  full.state = GRES::GResState::Failed;
  Puppet puppet(full);
  puppet.ss_goCell(right, next, 600);
  puppet.jump(300);
  // Halfway through the time he is halfway across, so with a lost sheet the step glides again
  // instead of jumping.
  EXPECT_THAT(puppet.places, ElementsAre(Vec2{0, 0}, Vec2{24, 0}));
  puppet.ss_goAttack(right, "");
  // The blow starts at 300 and takes its usual 1100 ms although there is nothing to draw.
  EXPECT_EQ(puppet.play(), "0:- 1400:attack");
  puppet.ss_goIdle(right);
  full.state = GRES::GResState::Loaded;
  // The attack has already set ended, so play would not move the clock any more; hence the single
  // jump and the look at the notes.
  puppet.jump(1);
  EXPECT_EQ(puppet.notes, "1400:- 1401:idle_2_00");
}

TEST_F(States, ASkillsFramesGoWithTheBlowUnlessTheyAreLost) {
  Puppet puppet(full);
  puppet.ss_goAttack(right, "blade");
  puppet.jump(400);
  EXPECT_EQ(files.nameOf(puppet.effect), "Skill/blade/cast_21");
  const GRES::GResUnit* blade = GRES::GResMgr::getInstance()->getSkillResource("blade");
  // The running blow holds the skill's frames. Leaving the state has to give them back and also
  // take the effect off the role.
  EXPECT_EQ(blade->references, 1);
  puppet.ss_goIdle(right);
  EXPECT_EQ(puppet.effect, nullptr);
  EXPECT_EQ(blade->references, 0);

  files.withhold("Skill/lost");
  Puppet dying(full);
  dying.ss_goDead(right, "lost");
  // While the skill's frames are still awaited, not even the role's own dying is shown.
  EXPECT_EQ(dying.play(600), "");
  files.giveUp("Skill/lost");
  // Once they are given up, the time already waited counts. The 500 ms of the state are over, so
  // the last frame comes at once and the end one update later.
  EXPECT_EQ(dying.play(), "601:dead_2_01 602:dead");
}

TEST_F(States, MissingDirectionsBorrowFromAnother) {
  struct Npc : GRole {
    MapObjType getObjType() const override { return MAP_OBJ_NPC; }
  };
  // The first frame is noted by ss_goShow itself, so no clock has to run. The notes are returned
  // as a copy because the puppet is a temporary.
  const auto first = [](auto&& puppet, GDirection dir) { return puppet.ss_goShow(dir), puppet.notes; };
  Sheet upAndDown{{"play_0", 1}, {"play_4", 1}}, down{{"play_4", 1}}, townsman{{"idle_3", 1}};
  EXPECT_EQ(first(Puppet(upAndDown), 5), "0:play_0_00");
  EXPECT_EQ(first(Puppet(upAndDown), 4), "0:play_4_00");
  EXPECT_EQ(first(Puppet(down), 1), "0:play_4_00");
  // An NPC doesn't borrow direction 0 or 4 as other roles do. The next line shows that it turns to
  // 3.
  EXPECT_EQ(first(Puppet<Npc>(upAndDown), 5), "");
  EXPECT_EQ(first(Puppet<Npc>(townsman), 5), "0:idle_3_00");  // without a show of its own, too
}

TEST_F(States, LargeMonstersShowTheirDamage) {
  Sheet gate{{"idle_0", 1},  {"idle2_0", 1},  {"idle3_0", 1},  {"idle4_0", 1}, {"dead_0", 1},
             {"atked_0", 1}, {"atked2_0", 1}, {"atked3_0", 1}, {"atked4_0", 1}};
  // The less life is left, the higher the row. From kind 3000 on, an overlay one row behind the
  // body's is added: idle3 goes with atked2. A monster of kind 2500 changes its body only as far
  // as idle3, and 1999 not at all. The huge maximum would overflow 32 bits if it were multiplied,
  // and a maximum of 0 must count as unhurt.
  const struct {
    int kind, hp, max;
    const char *body, *overlay;
  } cases[] = {{3100, 100, 100, "idle_0_00", "-"},
               {3100, 70, 100, "idle2_0_00", "atked_0_00"},
               {3100, 30, 100, "idle3_0_00", "atked2_0_00"},
               {3100, 1, 2'000'000'000, "idle4_0_00", "atked3_0_00"},
               {3100, 5, 0, "idle_0_00", "-"},
               {2500, 10, 100, "idle3_0_00", "-"},
               {1999, 10, 100, "idle_0_00", "-"}};
  for (const auto& expected : cases) {
    Puppet<GMonster> monster(gate, 7, expected.kind);
    // Standing begins with full life and the loss comes afterwards, so the state has to notice it
    // in its next update.
    monster.hp = monster.hpMax = expected.max;
    monster.ss_goIdle(0);
    monster.hp = expected.hp;
    EXPECT_THAT(monster.play(1), EndsWith(expected.body));
    EXPECT_EQ(monster.overlay, expected.overlay);
    monster.ss_goDeadEnd(0);
    EXPECT_EQ(monster.overlay, expected.kind >= 3000 ? "atked4_0_00" : "-");
  }
}

TEST_F(States, TheNextActionMayBeginDuringTheStiffPose) {
  // Counts the milliseconds until the machine would let nextState begin. A result of 1000 means
  // that it did not do so within the limit.
  const auto freeAfter = [&](GRole& role, GStateType nextState) {
    int ms = 0;
    for (; ms < 1000 && !role.stateMachine.getIdleByNextState(nextState); ++ms)
      engine::Clock::advance(1), role.stateMachine.update(0);
    return ms;
  };
  Puppet puppet(full);
  puppet.ss_goAttack(right, "");
  // A new attack may follow as soon as the blow itself is over. Walking after a cast has to wait
  // for half of the 300 ms pose as well, hence 950 below.
  EXPECT_EQ(freeAfter(puppet, GStateType::Attack), 800);
  puppet.ss_goCast(right, "");
  EXPECT_EQ(freeAfter(puppet, GStateType::Walk), 950);
  puppet.ss_goStiff(right, 2000);
  EXPECT_EQ(freeAfter(puppet, GStateType::Walk), 1000);

  hero.ss_goStiff(right, 2000);  // a player may leave it at once, but the hero never repeats a state early
  EXPECT_TRUE(hero.stateMachine.getIdleByNextState(GStateType::Walk));
  EXPECT_FALSE(hero.stateMachine.getIdleByNextState(GStateType::Stiff));
}

TEST_F(States, AChangeOfLooksShowsInTheNextUpdate) {
  Sheet sword{{"dead_2", 2}};
  Puppet puppet(full);
  puppet.ss_goDeadEnd(right);
  puppet.weaponSheet = &sword;
  // The dead pose holds one frame and would not draw again by itself. This call makes the next
  // update fetch the frame from the new weapon sheet.
  puppet.stateMachine.updateWeapeonResource();
  puppet.jump(1);
  EXPECT_EQ(sword.nameOf(puppet.weapon), "dead_2_01");
}

TEST_F(States, OnlyWatchedPlayersGetAComposite) {
  Puppet<GPlayer> player(full);
  player.ss_goIdle(right);
  EXPECT_EQ(player.whole, nullptr);
  hub.setSelectedRole(&player);
  // A standing role changes its frame every 1000 ms, so each of these jumps brings a new one and
  // with it the choice between composite and single layers.
  player.jump(1000);
  EXPECT_NE(player.whole, nullptr);
  hub.setSelectedRole(nullptr);
  player.jump(1000);
  EXPECT_EQ(player.whole, nullptr);
}
