/*
 * Feeds mouse and keyboard input into a staged world and checks how the hero reacts and which
 * messages are sent. Input enters through press, hover, release, keyDown and keyUp; pass, frame
 * and until then let the world run. Results are read from the hero, the hub, the mouse state or
 * the list of sent messages. That list keeps growing until forgetSent, so several tests clear it
 * once earlier actions have run out. The last argument of addSkill is the key slot: 1 to 3 for F1
 * to F3, and 10 more with Ctrl.
 */
#include "data/StringConfigMgr.h"
#include "support/Texts.h"
#include "support/game/ChatLines.h"
#include "support/game/WorldStage.h"
#include "widget/UIRoot.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;
using namespace GASSIST;
using engine::Vec2;
using GGAME::Shortcut;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Client = GNET::ClientMsgId;
namespace key = engine::key;

namespace {

constexpr int left = 0, right = 1;
constexpr auto embers = SKILLID(31);  // a spell that needs no aim
constexpr Vec2 middle{640, 360};
constexpr int typing(char sign) { return key::Character + sign; }

struct MouseAndKeys : MouseWorldStage {
  MouseAndKeys() {
    readSampleTexts();
    serverAgrees = true;
  }

  // Takes the target relative to the hero and returns how far he got; {0, 0} means he stayed. The
  // button is up again before time passes, so a held button adds no further steps.
  GCell stepOf(GCell toward, int button) {
    const GCell before = hero.getPosition();
    press({before.x + toward.x, before.y + toward.y}, button);
    release(button);
    pass(1);
    return {hero.getPosition().x - before.x, hero.getPosition().y - before.y};
  }
  // Down and up follow each other with no time between, so the skill tests depend on the tap being
  // remembered. Without a modifier, key code 0 is pressed and released around the key.
  void hit(int key, int modifier = 0) { keyDown(modifier), keyDown(key), keyUp(key), keyUp(modifier); }

  GMouseState& mouse = scene().mouseState;
  GSkillMgr& skills = *GSkillMgr::getInstance();
};

}  // namespace

TEST(Keyboard, KnowsTheLastTwoKeysAndWhatIsHeldBesides) {
  GKeyBoardState keys;
  for (const int pressed : {key::LeftShift, key::F1, key::F3, key::F2}) keys.onKeyPressed(pressed);
  EXPECT_TRUE(keys.getShiftPressed());
  // F2 was pressed last and wins, though F1 and F3 are still down. Ctrl adds 10, giving 12, and
  // releasing F2 brings back F3, the key before it, as 13.
  EXPECT_EQ(keys.getPressedSkillKey(), 2);
  keys.onKeyPressed(key::LeftCtrl);
  EXPECT_EQ(keys.getPressedSkillKey(), 12);
  keys.onKeyReleased(key::F2);
  EXPECT_EQ(keys.getPressedSkillKey(), 13);
}

TEST_F(MouseAndKeys, AHeldKeyIsToldOnceWhyItsSkillIsNotCast) {
  struct Place {
    MadeUpMap map;
    GCell pointedAt;
    std::string_view reason;
  };
  for (const auto& [map, pointedAt, reason] : {Place{{.name = "Training Yard"}, {22, 22}, "skill_use_forbid_tips"},
                                               {{.name = "Cloud Pass"}, {32, 19}, "err_safearea_forbid_firewall"}}) {
    enterMap(map, {30, 19});
    skills.addSkill(SKILL_FIREWALL, 1, 0, 1);
    ChatLines chat;
    chat.take();
    // The key stays down throughout pass(1), yet exactly one line may appear. The second round
    // shows that a new press gives the reason again.
    for (int presses = 0; presses < 2; ++presses) {
      hover(pointedAt);
      keyDown(key::F1), pass(1), keyUp(key::F1);
      EXPECT_THAT(chat.take(), ElementsAre(GSET::text(reason)));
    }
  }
}

TEST_F(MouseAndKeys, TheLeftButtonWalksAndTheRightOneRuns) {
  EXPECT_EQ(stepOf({4, 0}, left), (GCell{1, 0}));
  EXPECT_EQ(stepOf({-3, -3}, right), (GCell{-2, -2}));
  EXPECT_EQ(stepOf({4, 0}, 2), (GCell{0, 0}));
  // With 9 hp the right button gives one cell instead of two.
  hero.hp = 9;
  EXPECT_EQ(stepOf({0, 4}, right), (GCell{0, 1}));
}

TEST_F(MouseAndKeys, AClickNearThePlayerTurnsIt) {
  // The neighbouring cell only turns him, here to 6, which is left. A click on his own cell makes
  // him face 4, down.
  EXPECT_EQ(stepOf({-1, 0}, right), (GCell{0, 0}));
  EXPECT_EQ(hero.getDirection(), 6);
  EXPECT_EQ(stepOf({0, 0}, right), (GCell{0, 0}));
  EXPECT_EQ(hero.getDirection(), 4);
}

TEST_F(MouseAndKeys, TheNearerSideWayIsTriedFirst) {
  // Each heading holds the direction first, then its two neighbours in the order they are tried.
  // Directions run clockwise from 0, up, and wrap at 8, so 0 lies between 7 and 1. A positive y
  // pulls up the screen. The sectors are not equal in pixels: {3, -1} still counts as the diagonal
  // 3, while the flatter {4, -1} gives 2 and then tries 3.
  const std::pair<Vec2, Heading> ways[] = {
      {{1, 2}, {0, 1, 7}},   {{1, 1}, {1, 0, 2}},   {{2, 1}, {1, 2, 0}},   {{10, 0}, {2, 1, 3}},
      {{1, -2}, {4, 3, 5}},  {{1, -1}, {3, 4, 2}},  {{3, -1}, {3, 2, 4}},  {{4, -1}, {2, 3, 1}},
      {{-1, 2}, {0, 7, 1}},  {{-3, 2}, {7, 0, 6}},  {{-2, 1}, {7, 6, 0}},  {{-4, 1}, {6, 7, 5}},
      {{-1, -2}, {4, 5, 3}}, {{-1, -1}, {5, 4, 6}}, {{-2, -1}, {5, 6, 4}}, {{-4, -1}, {6, 5, 7}}};
  for (const auto& [pull, heading] : ways) {
    mouse.pointer = middle + pull;
    EXPECT_EQ(mouse.enumDirectionFromHostPlayer(start), heading) << pull.x << "," << pull.y;
  }
}

TEST_F(MouseAndKeys, AHeldButtonFollowsThePointerUntilAWindowIsInTheWay) {
  press({24, 20}, right);
  EXPECT_TRUE(hub.hostIsRunning());
  ASSERT_TRUE(until([&] { return hero.getPosition().x == 24; }));
  // The pointer rests on the same spot of the screen, so the cell under it stays four ahead of the
  // hero: 24 + 4 = 28.
  EXPECT_EQ(hub.mouseCell, (GCell{28, 20})) << "the map has moved under the mouse";
  hub.setBlockMove(true);
  pass(2);
  EXPECT_EQ(hero.getPosition().x, 26);

  hover({26, 24});
  // Blocking stops the steps but does not forget the held button. Only the release, here reported
  // by a window, ends the run and the capture.
  EXPECT_TRUE(hub.hostIsRunning());
  engine::MouseEvent onWindow;
  onWindow.button = right;
  scene().freeMouseUp(&onWindow);
  EXPECT_FALSE(hub.hostIsRunning() || hub.mouseCaptured);
}

TEST_F(MouseAndKeys, ARunEndsTheFightAndLeadsToWhoIsClickedMeanwhile) {
  addMonster(5, {22, 20}, 221, 10000);
  press({22, 20}), release();
  ASSERT_TRUE(until([&] { return std::ranges::count(sent(), Client::Attack) > 0; }));
  press({19, 20}, right), hover({14, 20});
  ASSERT_TRUE(until([&] { return hero.getPosition().x < 18; }));
  // The first pass lets the last step finish, so that its message is cleared too. An empty list
  // afterwards shows that the old fight is not taken up again.
  release(right), pass(1), forgetSent(), pass(3);
  EXPECT_THAT(sent(), IsEmpty());

  const int column = hero.getPosition().x;
  press({column - 5, 20}, right);
  ASSERT_TRUE(until([&] { return hero.getPosition().x < column; }));
  // The left click falls while the right button is still held, and the attack has to follow once
  // both are released.
  press({22, 20}), pass(0.1f), release(), release(right);
  EXPECT_TRUE(until([&] { return std::ranges::count(sent(), Client::Attack) > 0; }));
}

TEST_F(MouseAndKeys, RunsAlsoWhenTheMouseWentFromAWindowStraightOntoSomebody) {
  addPlayer(5, {24, 20});
  frame();
  // The move block is still set when the button goes down on the other player, and the run must
  // start all the same.
  hub.setBlockMove(true);
  press({24, 20}, right);
  EXPECT_TRUE(hub.hostIsRunning());
}

TEST_F(MouseAndKeys, WithShiftAClickStrikesThatWay) {
  keyDown(key::LeftShift);
  EXPECT_TRUE(hub.isShiftPressed());
  EXPECT_EQ(stepOf({-4, 0}, left), (GCell{0, 0}));
  // The fields must be read in the order they were written: the skill first, then the direction, 6
  // for left.
  const auto blow = lastSent(Client::Attack);
  EXPECT_EQ(blow->readChar16(), SKILL_ATTACK);
  EXPECT_EQ(blow->readChar8(), 6);
}

TEST_F(MouseAndKeys, AMinerDigsTheRockAheadOrTheOneUnderThePointerIfItCanBeReached) {
  MadeUpMap mine{.name = "Cloud Pass"};
  GCell{43, 35}.enumSight(1, [&](int x, int y) { mine.walls({{x, y}}); });
  enterMap(mine.walls({{48, 35}, {47, 32}}), {47, 35});
  // The expected rocks hold only while the hero stands on {47, 35}; the long cooldown keeps the
  // held button from moving him.
  scene().inputCoolDown = 100;
  press({51, 35});
  EXPECT_EQ(mouse.getMouseDirection(), ActionWalk);

  skills.addSkill(SKILL_MINING, 1, 0, 0);
  // Pointing at {51, 35} picks the rock next to him on that side, {48, 35}. Pointing at {47, 32}
  // picks that rock itself, though it is three cells away.
  for (const auto [pointer, rock] : {std::pair<GCell, GCell>{{51, 35}, {48, 35}}, {{47, 32}, {47, 32}}}) {
    hover(pointer);
    EXPECT_EQ(mouse.getMouseDirection(), ActionDig);
    EXPECT_EQ(mouse.miningCell, rock);
  }
  hover({43, 35});
  EXPECT_EQ(mouse.getMouseDirection(), ActionWalk);
}

TEST_F(MouseAndKeys, AKeyThatIsTappedCastsItsSkillOnceTheHeroIsFree) {
  skills.addSkill(embers, 1, 0, 11);
  skills.addSkill(SKILL_SAVAGE_BUMP, 1, 0, 2);
  hit(key::F1);
  EXPECT_THAT(sent(), IsEmpty());
  // Slot 11 answers to Ctrl+F1 only, which is why the plain F1 before it sent nothing.
  hit(key::F1, key::LeftCtrl);
  EXPECT_EQ(lastSent(Client::Cast)->readChar16(), embers);

  pass(3);
  forgetSent();
  // Both taps come while he is still stepping. Only one is kept, so a single cast follows the
  // move, and it is that of the later key.
  hero.goMove(2);
  pass(0.1f);
  hit(key::F2);
  hit(key::F1, key::LeftCtrl);
  pass(1);
  EXPECT_THAT(sent(), ElementsAre(Client::Move, Client::Cast));
  EXPECT_EQ(lastSent(Client::Cast)->readChar16(), embers) << "the newest";
}

TEST_F(MouseAndKeys, WhileTheMouseMovesTheHeroOnlyTheChargeIsCast) {
  skills.addSkill(embers, 1, 0, 1);
  skills.addSkill(SKILL_SAVAGE_BUMP, 1, 0, 2);
  skills.addSkill(SKILL_FIRE_SWORD, 1, 0, 3);
  press({12, 20}, right);
  pass(0.2f);
  hit(key::F1);
  pass(1);
  EXPECT_EQ(std::ranges::count(sent(), Client::Cast), 0);
  scene().inputCoolDown = 0.2f;  // as after a step that the server has refused
  hit(key::F2);
  // Although a later tap replaces an earlier one elsewhere, F3 must not push out the charge
  // waiting on F2, since only the charge can be cast while the mouse moves him.
  hit(key::F3);
  pass(1);
  EXPECT_EQ(lastSent(Client::Cast)->readChar16(), SKILL_SAVAGE_BUMP);
}

TEST_F(MouseAndKeys, WhereTheMouseMovesNobodyASkillIsCast) {
  skills.addSkill(embers, 1, 0, 1);
  // Fills all three cells on the left, so neither the straight way nor the two side ways are open.
  // The button stays down for the rest of the test without moving him.
  for (int y = start.y - 1; y <= start.y + 1; ++y) addMonster(uint16_t(y), {start.x - 1, y});
  press({12, 20}, right);
  pass(0.5f);
  hit(key::F1);
  pass(0.5f);
  EXPECT_EQ(lastSent(Client::Cast)->readChar16(), embers);

  pass(3);
  forgetSent();
  keyDown(key::F1);
  pass(10);
  EXPECT_GT(std::ranges::count(sent(), Client::Cast), 3) << "again and again while it is held";
  keyUp(key::F1);

  pass(3);
  forgetSent();
  hero.addBuffer(BUF_FROZEN);
  hit(key::F1);
  // The tap has to outlast the frozen time, and a single frame after it must be enough for exactly
  // one cast.
  pass(0.2f);
  hero.deleteBuffer(BUF_FROZEN);
  frame();
  EXPECT_THAT(sent(), ElementsAre(Client::Cast)) << "as soon as he can";
}

TEST_F(MouseAndKeys, AKeyArmsTheNextBlow) {
  skills.addSkill(SKILL_ASSASSINATE, 1, 0, 1);
  addMonster(5, {21, 20}, 221, 10000);
  press({21, 20}), release();
  // Waits for an attack sent after the call and returns its skill. The short pass and the clearing
  // keep an earlier blow from being counted.
  const auto nextBlow = [&] {
    pass(0.1f);
    forgetSent();
    EXPECT_TRUE(until([&] { return std::ranges::count(sent(), Client::Attack) > 0; }));
    return lastSent(Client::Attack)->readChar16();
  };
  EXPECT_EQ(nextBlow(), SKILL_ATTACK);
  hit(key::F1);
  EXPECT_EQ(nextBlow(), SKILL_ASSASSINATE);
  // The armed skill is used up by one blow; the fight then goes on with the plain one.
  EXPECT_EQ(nextBlow(), SKILL_ATTACK);
}

TEST_F(MouseAndKeys, ShortcutsNeedTheirModifier) {
  struct : GGAME::UIRoot {
    void onShortcut(Shortcut shortcut) override { heard.push_back(shortcut); }
    std::vector<Shortcut> heard;
  } root;
  GGAME::UIRoot::setInstance(&root);
  hit(typing('G'));
  hit(typing('Q'), key::LeftCtrl);
  hit(key::Tab, key::LeftCtrl);
  // Ctrl+M is silent here because the hero is no GM yet; the same keys are heard further down once
  // isGM is set.
  hit(typing('M'), key::LeftCtrl);
  EXPECT_THAT(root.heard, IsEmpty());

  hero.isGM = true;
  hit(typing('G'), key::LeftCtrl);
  hit(typing('Q'), key::LeftAlt);
  hit(key::Tab);
  hit(typing('M'), key::LeftCtrl);
  hit(key::F9);
  hit(key::F12);
  hero.isGM = false;
  EXPECT_THAT(root.heard, ElementsAre(Shortcut::Guild, Shortcut::Exit, Shortcut::Map, Shortcut::GM, Shortcut::Bag,
                                      Shortcut::Settings));
}
