/*
 * Casts skills by touch and by key and checks whom or what they are aimed at, as told by cast. A
 * touch cast takes its aim from the touched role, the tapped ground or the nearest enemy, a key
 * cast from the cell under the mouse or the enemy it is locked on. Which of these wins depends on
 * the skill, on who was chosen last and on the hero's attack mode. A plain blow sends no spell but
 * sets the hero on a pursuit, so it is judged by his tracker, his position or the Attack requests.
 */
#include "data/StringConfigMgr.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/skills/SkillStage.h"

using namespace GCORE;

namespace {

struct Skills : SkillStage {
  // The three seconds let the cooldown of the cast before run out. Otherwise "nothing" could mean
  // a skill that isn't ready instead of a missing aim.
  std::string touchCast(unsigned short id) {
    pass(3);
    skills.castSkillMobile(id);
    return cast();
  }
  GASSIST::TargetMgr& targets = *GASSIST::TargetMgr::getInstance();
};

struct SkillsByKey : SkillStage {
  SkillsByKey() : SkillStage(Mouse) {}
  // Keys count from 1 in the order in which learn was given the skills, so castBy(2, ...) after
  // learn({25, 28}) casts 28.
  std::string castBy(int key, GCell pointedAt) {
    pass(3);
    hover(pointedAt);
    skills.castSkill(GGAME::SkillKey(key));
    return cast();
  }
};

}  // namespace

TEST_F(Skills, AreThoseOfTheServersListThatAPlayerCanHave) {
  // Of two entries for skill 25 the first one holds, so its level is 2 and not 9. Key 3 is claimed
  // twice and goes to 21, the later one. Skill 230 is dropped, and the plain attack is there
  // without being listed.
  skills.loadFromJsonCfg(
      R"([{"id":25,"lv":2,"shutcut":3},{"id":21,"shutcut":3},{"id":25,"lv":9},{"id":230},{"id":106}])");
  EXPECT_EQ(skills.getSkillLevel(25), 2);
  EXPECT_EQ(skills.getSkill(230), nullptr);
  EXPECT_EQ(skills.getSkillId(GGAME::SkillKey(3)), 21);
  EXPECT_NE(skills.getSkill(SKILL_ATTACK), nullptr);

  std::vector<GSkillBase*> found;
  for (int page : {1, 2, 50}) skills.findSkillByPage(found, page, 1);
  EXPECT_EQ(found, std::vector{skills.getSkill(25)});
}

TEST_F(Skills, FindTheirOwnAimWhenNothingIsTouched) {
  learn({21, 27, 71, 77});
  EXPECT_EQ(touchCast(27), "27");
  EXPECT_EQ(touchCast(71), "71 at 20,20 on 1");
  EXPECT_EQ(touchCast(77), "77 at 20,20");
  // A target of 0 stands for nobody: the spell flies at a cell, here five steps along the
  // diagonal.
  EXPECT_EQ(touchCast(21), "21 at 25,25 on 0") << "toward the middle of the map";
  targets.releaseAll();
  addMonster(5, {23, 18});
  EXPECT_EQ(touchCast(21), "21 at 23,18 on 5");
}

TEST_F(Skills, GoAtTheTouchedEnemyWhileItIsInRange) {
  learn({24, 25, 28});
  // Stands nearer than the touched monster but must not draw any of the spells.
  addMonster(4, {21, 21});
  targets.setTouchRole(addMonster(5, {28, 20}));
  EXPECT_EQ(touchCast(25), "25 at 28,20 on 5");
  EXPECT_EQ(touchCast(24), "24 toward 2");
  EXPECT_EQ(touchCast(28), "28 at 28,20");
  // One step takes the touched monster from 8 cells away to 9, out of range. The cast is then
  // given up and doesn't turn to monster 4, which is still beside the hero.
  GMonsterMgr::getInstance()->monsterMove(5, 29, 20, Right);
  EXPECT_EQ(touchCast(25), "nothing");
  EXPECT_EQ(touchCast(28), "nothing");
}

TEST_F(Skills, StrikeNoFriendInPeaceButTheNearestEnemy) {
  learn({25, 28, 71, 77});
  addMonster(5, {22, 20});
  auto* friendly = addPlayer(7, {18, 20});
  const auto castAt = [&](GRole* touched, unsigned short id) {
    targets.setTouchRole(touched);
    return touchCast(id);
  };
  const auto strikes = [&] {
    pass(3);
    targets.setTouchRole(friendly);
    skills.castSkillMobile(SKILL_ATTACK);
    // The pursuit begins at once, so the tracker already tells whom the blow is meant for. It is
    // cleared afterwards, lest the hero walk off and spoil the positions expected later.
    const auto kind = hero.tracker.getKind();
    hero.trackClear();
    return kind;
  };
  EXPECT_EQ(castAt(friendly, 25), "25 at 22,20 on 5");
  EXPECT_EQ(castAt(friendly, 28), "28 at 22,20");
  EXPECT_EQ(castAt(friendly, 71), "71 at 18,20 on 7");
  EXPECT_EQ(castAt(friendly, 77), "77 at 18,20");
  EXPECT_EQ(strikes(), GTrackMgr::Monster);

  // In this mode the touched player is an enemy too, so both spell and blow go to him instead of
  // the monster.
  hero.atkMode = 1;
  EXPECT_EQ(castAt(friendly, 25), "25 at 18,20 on 7");
  EXPECT_EQ(strikes(), GTrackMgr::Player);

  hero.atkMode = 0;
  // Here the target is passed in directly, and peace has to hold without the search that turned
  // the other casts to the monster.
  skills.getSkill(25)->castQuietly(friendly);
  EXPECT_EQ(cast(), "nothing") << "again and again, either";
}

TEST_F(Skills, NeverStrikeTheOwnPetAndThoseOfOthersOnlyInAFight) {
  learn({25});
  addMonster(5, {22, 20});
  auto* pet = addMonster(6, {18, 20});
  // Whenever the touched pet may not be struck, the spell turns to the wild monster at 22,20. Only
  // another player's pet in mode 1 is hit itself.
  for (const auto& [owner, mode, aim] : {std::tuple{hero.getName(), 1, "25 at 22,20 on 5"},
                                         {"Player 7", 0, "25 at 22,20 on 5"},
                                         {"Player 7", 1, "25 at 18,20 on 6"}}) {
    hero.atkMode = uint8_t(mode);
    pet->setOwner(owner);
    targets.setTouchRole(pet);
    EXPECT_EQ(touchCast(25), aim) << owner << " " << mode;
  }
}

TEST_F(Skills, ThatHelpAreForTheHeroWhenAMonsterIsTouchedButAlsoForPets) {
  learn({71, 77});
  auto* monster = addMonster(5, {22, 20});
  targets.setTouchRole(monster);
  EXPECT_EQ(touchCast(71), "71 at 20,20 on 1");
  EXPECT_EQ(touchCast(77), "77 at 20,20");
  // With a player as its owner, the same monster now receives the help that went to the hero
  // before.
  monster->setOwner("Player 1");
  EXPECT_EQ(touchCast(71), "71 at 22,20 on 5");
}

TEST_F(Skills, AreAimedAtTappedGroundIfTheyAreMeantForItOrThereIsNoEnemy) {
  // With this option off a tap only marks the ground: the hero stays at 20,20, as the aim of 71
  // shows.
  options.emitMessageState(EventSMType::auto_move, 0);
  learn({21, 25, 28, 71});
  tap({23, 23});
  EXPECT_EQ(touchCast(28), "28 at 23,23");
  EXPECT_EQ(touchCast(71), "71 at 20,20 on 1");
  EXPECT_EQ(touchCast(21), "21 at 23,23 on 0");
  addMonster(5, {22, 18});
  // Skill 25 needs an enemy and finds one by itself. That makes the monster the latest choice, so
  // 28 follows it until the next tap, which in turn leaves the aim of 25 alone.
  EXPECT_EQ(touchCast(25), "25 at 22,18 on 5");
  EXPECT_EQ(touchCast(28), "28 at 22,18") << "who was chosen last counts";
  tap({18, 23});
  EXPECT_EQ(touchCast(28), "28 at 18,23");
  EXPECT_EQ(touchCast(25), "25 at 22,18 on 5");
}

TEST_F(Skills, LeadABlowToTappedGroundOnlyOnceAndOnlyWithoutAnEnemy) {
  options.emitMessageState(EventSMType::auto_move, 0);
  serverAgrees = true;
  const auto strike = [&] {
    forgetSent();
    skills.castSkillMobile(SKILL_ATTACK);
    pass(3);
    return std::ranges::count(sent(), GNET::ClientMsgId::Attack) > 0;
  };
  tap({20, 25});
  // The first blow only walks him to the tapped cell and uses the mark up. The second finds no
  // mark and strikes where he stands.
  EXPECT_FALSE(strike());
  EXPECT_EQ(hero.getPosition(), GCell(20, 25));
  EXPECT_TRUE(strike()) << "into the air";
  tap({20, 20});
  // An enemy next to him takes precedence over the fresh mark at 20,20, so he strikes without
  // leaving his place.
  addMonster(5, {21, 25});
  EXPECT_TRUE(strike());
  EXPECT_EQ(hero.getPosition(), GCell(20, 25));
}

TEST_F(Skills, LeadABlowToTheNearestEnemyWhereNoWayLeadsToTheChosenOne) {
  serverAgrees = true;
  constexpr GCell there{24, 20};
  // First the hero himself is shut in by eight monsters, then the chosen one is. The wide map
  // repeats the second case with far more ground for the fruitless search.
  for (const auto& [ringed, width] : {std::pair{start, 64}, {there, 64}, {there, 8000}}) {
    SCOPED_TRACE(std::to_string(ringed.x) + ", " + std::to_string(width));
    enterMap({.width = width});
    auto* chosen = addMonster(5, there, 221, 10000);
    for (uint16_t dir = 0; dir < 8; ++dir) addMonster(uint16_t(10 + dir), ringed.moved(dir), 221, 10000);
    targets.setTouchRole(chosen);
    skills.castSkillMobile(SKILL_ATTACK);
    pass(3);
    // One blow might be chance; more than one shows that he keeps at the substitute while the
    // chosen monster stays touched.
    EXPECT_GT(std::ranges::count(sent(), GNET::ClientMsgId::Attack), 1);
    EXPECT_EQ(targets.getTouchRole(), chosen);
    forgetSent();
  }
}

TEST_F(Skills, LeadNoBlowToGroundThatCannotBeReachedOrWasLeftBehind) {
  options.emitMessageState(EventSMType::auto_move, 0);
  serverAgrees = true;
  const auto map =
      MadeUpMap{}.walls({{16, 24}, {23, 23}, {24, 23}, {25, 23}, {23, 24}, {25, 24}, {23, 25}, {24, 25}, {25, 25}});
  const auto strike = [&] { skills.castSkillMobile(SKILL_ATTACK), pass(3); };
  const std::pair<GCell, std::function<void()>> cases[] = {
      {{16, 24}, strike},  // a house, and a yard without a gate
      {{24, 24}, strike},
      {{20, 26}, [&] { hero.trackClear(); }},  // as the stick does
      {{20, 26}, [&] { enterMap(map); }},
  };
  for (const auto& [cell, happens] : cases) {
    enterMap(map);
    tap(cell);
    happens();
    // From here 20,26 can be reached, so a mark that was still remembered would show as a step
    // away from 20,30.
    hero.setHostPosition({20, 30});
    strike();
    EXPECT_EQ(hero.getPosition(), GCell(20, 30)) << &happens - &cases->second;
  }
}

TEST_F(Skills, CoolDownAlsoAfterTheManaWasLackingWhichIsTold) {
  learn({27});
  // One point short of the 8 that the skill costs. The failed attempt starts the cooldown as well,
  // which is why the skill still isn't ready 1.9 seconds later.
  hero.mp = 7;
  const ClassicTips tips;
  EXPECT_EQ(touchCast(27), "nothing");
  EXPECT_THAT(tips.shown, testing::ElementsAre(GSET::text("skill_no_mp")));
  hero.mp = 8;
  pass(1.9f);
  EXPECT_FALSE(skills.checkSkillCD(27));
  EXPECT_EQ(touchCast(27), "27");
  EXPECT_FALSE(skills.checkSkillCD(27));
}

TEST_F(Skills, OfAWarriorAreChosenForTheBlowByWhoStandsWhere) {
  for (auto option : {EventSMType::skill_bayonet_always, EventSMType::skill_auto_slave})
    options.emitMessageState(option, 0);
  learn({SKILL_SLAY, SKILL_ASSASSINATE, SKILL_SEMICIRCLE, SKILL_FIRE_SWORD});
  addMonster(5, {21, 20});
  EXPECT_EQ(skills.getAtkSkill(Right), SKILL_ATTACK);
  skills.getSkill(SKILL_SLAY)->setHitSlay(true);
  EXPECT_EQ(skills.getAtkSkill(Right), SKILL_SLAY);
  // A second enemy in line behind the first makes the thrust through both worth more than the
  // prepared slay.
  addPlayer(6, {22, 20});
  EXPECT_EQ(skills.getAtkSkill(Right), SKILL_ASSASSINATE);

  options.emitMessageState(EventSMType::skill_auto_slave, 1);
  addMonster(7, {20, 19});
  EXPECT_EQ(skills.getAtkSkill(Right), SKILL_ASSASSINATE) << "the half moon doesn't reach that side";
  // Facing right, the half moon takes in the cell below the hero but not the one above, so only
  // this monster tips the choice. The burning sword then goes before everything chosen by
  // position.
  addMonster(8, {20, 21});
  EXPECT_EQ(skills.getAtkSkill(Right), SKILL_SEMICIRCLE);
  hero.addBuffer(BUF_FIRE_SWORD);
  EXPECT_EQ(skills.getAtkSkill(Right), SKILL_FIRE_SWORD);

  // Nobody stands on the left, so even the burning sword isn't chosen there. The armed skill comes
  // out regardless, and asking for it uses it up.
  skills.armSpecialAttack(SKILL_ASSASSINATE);
  EXPECT_EQ(skills.getAtkSkill(Left), SKILL_ASSASSINATE);
  EXPECT_EQ(skills.getAtkSkill(Left), SKILL_ATTACK) << "it was asked for once";
}

TEST_F(SkillsByKey, GoWhereTheMousePointsAndSomeStayWithTheirTarget) {
  learn({25, 28, 71, 74});
  EXPECT_EQ(castBy(3, {22, 22}), "71 at 22,22 on 1");
  EXPECT_EQ(castBy(4, start), "74 at 25,25 on 0") << "never at the caster";
  addMonster(5, {24, 20});
  // This cast locks on the monster. From then on 25 stays with it wherever the mouse points, while
  // 28 still falls on the pointed cell.
  EXPECT_EQ(castBy(1, {24, 20}), "25 at 24,20 on 5");
  EXPECT_EQ(castBy(1, {16, 22}), "25 at 24,20 on 5");
  EXPECT_EQ(castBy(2, {16, 22}), "28 at 16,22");
  EXPECT_EQ(castBy(3, {24, 20}), "71 at 20,20 on 1") << "nobody heals a monster";
}

TEST_F(SkillsByKey, StayWithTheEnemyWhenTheyPassAFriendButFallWhereHeStands) {
  learn({25, 28, 71});
  addMonster(5, {24, 20});
  addMonster(6, {16, 22})->setOwner(hero.getName());
  addPlayer(7, {16, 18});
  for (const GCell friendly : {GCell{16, 22}, GCell{16, 18}}) {
    const std::string cell = std::to_string(friendly.x) + "," + std::to_string(friendly.y);
    // Without a locked enemy the spell flies at the friend's cell with nobody as its target. Once
    // monster 5 is locked, pointing at the friend no longer diverts it.
    EXPECT_EQ(castBy(1, friendly), "25 at " + cell + " on 0");
    EXPECT_EQ(castBy(1, {24, 20}), "25 at 24,20 on 5");
    EXPECT_EQ(castBy(1, friendly), "25 at 24,20 on 5");
    EXPECT_EQ(castBy(2, friendly), "28 at " + cell);
    // Releases monster 5, since the next round has to begin without an enemy again.
    hub.setLockRole(nullptr);
  }
}

TEST_F(SkillsByKey, GoWhereTheMouseStillIsWhenWhoeverWasThereHasGone) {
  learn({28});
  hover({16, 22});
  addMonster(5, {24, 20});
  EXPECT_EQ(castBy(1, {24, 20}), "28 at 24,20");
  GMonsterMgr::getInstance()->monsterExit(5);
  pass(3);
  // There is no new hover here: the aim has to come from the mouse's last place, not from the
  // monster that has left.
  skills.castSkill(GGAME::SkillKey(1));
  EXPECT_EQ(cast(), "28 at 24,20");
}

TEST_F(SkillsByKey, RaiseNoFireWallOnAWallOrInASafeArea) {
  enterMap(MadeUpMap{.name = "Cloud Pass"}.walls({{24, 22}}), {24, 20});
  learn({SKILL_FIREWALL});
  EXPECT_EQ(castBy(1, {24, 22}), "nothing");
  // On this row the safe area begins between x 25 and 26, so the neighbouring cell is still
  // allowed.
  EXPECT_EQ(castBy(1, {26, 20}), "nothing");
  EXPECT_EQ(castBy(1, {25, 20}), "29 at 25,20");
}
