/*
 * Plays skill effects, buffers, the progress bar and missiles against a held clock and compares
 * which frame appears at which millisecond. Effects under test sit alone on a bare layer, and
 * play() writes their frames down as a short text. The tests with a role let it own its effects
 * and look at the world's sprites instead.
 */
#include "world/effects/GSkillAnimation.h"

#include "engine/base/clock.h"
#include "engine/scene/sprite.h"
#include "res/GResMgr.h"
#include "scene/GLayer_GameObj.h"
#include "support/game/WorldStage.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/effects/GBufferProgress.h"
#include "world/effects/GSkillMissileAnimation.h"

using namespace CE;
using engine::Vec2;
using testing::EndsWith;

namespace {

struct Effects : WorldStage {
  /// Updates it every millisecond: "0:hit_00 66:hit_01 132:end".
  std::string play(auto& animation, int atMost = 1000) {
    // The frame is remembered before the update, so only a change is written down. The clock moves
    // on after each update, which makes the first one happen at 0 ms.
    std::string film;
    for (int ms = 0; ms <= atMost; ++ms, engine::Clock::advance(1)) {
      const engine::SpriteFrame* before = sprite()->spriteFrame();
      if (animation.update(0)) return film + std::to_string(ms) + ":end";
      const std::string name = files.nameOf(sprite()->spriteFrame());
      if (sprite()->spriteFrame() != before) film += std::to_string(ms) + ":" + name.substr(name.rfind('/') + 1) + " ";
    }
    return film;
  }
  // Looks at the layer's first child only, so an earlier effect must be gone before the next one
  // is played.
  engine::Sprite* sprite() const { return static_cast<engine::Sprite*>(layer->childAt(0)); }
  GSkillAnimation effect(const char* prefix, int rate, int limit, const char* name = "spark") {
    return {nullptr, layer, name, prefix, rate, {100, 100}, limit, 1};
  }

  const engine::RefPtr<engine::Node> layer = engine::Node::create();
};

}  // namespace

TEST_F(Effects, PlayUntilTheirFramesOrTheirTimeAreUsedUp) {
  // A rate of 15 gives 1000 / 15 = 66 whole milliseconds a frame, and six frames end at 396.
  // Direction 2 starts at frame 20, and a delay of 300 with a limit of 150 ends at 450. A limit of
  // -1 never ends and rests on the last frame. Rate 0 plays one frame a second, and even rate 5000
  // keeps each frame for a millisecond.
  const struct {
    const char* prefix;
    int rate, limit, delay, direction;
    const char* film;
  } cases[] = {
      {"hit", 15, 0, 0, 8, "0:hit_00 66:hit_01 132:hit_02 198:hit_03 264:hit_04 330:hit_05 396:end"},
      {"hit", 10, 150, 300, 2, "300:hit_20 400:hit_21 450:end"},
      {"hit", 100, -1, 0, 8, "0:hit_00 10:hit_01 20:hit_02 30:hit_03 40:hit_04 50:hit_05 "},
      {"hit", 0, 0, 0, 8, "0:hit_00 1000:hit_01 "},
      {"hit", 5000, 2, 0, 8, "0:hit_00 1:hit_01 2:end"},
      {"unknown", 15, 0, 0, 8, "0:end"},
      {"unknown", 15, -1, 0, 8, ""},  // whoever made it still points to it
  };
  for (const auto& expected : cases) {
    auto animation = effect(expected.prefix, expected.rate, expected.limit);
    animation.delay = expected.delay;
    animation.direction = expected.direction;
    EXPECT_EQ(play(animation), expected.film);
  }
  // Each animation has gone out of scope by now and must have taken its sprite and its hold on the
  // sheet with it.
  EXPECT_EQ(layer->childCount(), 0);
  EXPECT_EQ(GRES::GResMgr::getInstance()->getSkillResource("spark")->references, 0);
}

TEST_F(Effects, WaitForTheirSheetUntilItIsLost) {
  // While the sheet may still come, the effect shows nothing but does not end either; once it is
  // given up, the next update ends it.
  files.withhold("Skill/late");
  auto animation = effect("hit", 15, 0, "late");
  EXPECT_EQ(play(animation), "");
  files.giveUp("Skill/late");
  EXPECT_EQ(play(animation), "0:end");
}

TEST_F(Effects, ABufferLoopsAndFlinches) {
  GBufferAnimation shield(1, nullptr, layer, "shield", "buf", 50, {}, 0, 1);
  EXPECT_THAT(play(shield, 250), EndsWith("100:buf_05 121:buf_00 245:buf_01 "));
  shield.recvAttack();
  EXPECT_EQ(play(shield, 150), "0:bufed_00 100:bufed_01 ");
  // A second hit starts the flinching over: 151 ms after the first one, the frames count from 0
  // again, and after six of 100 ms the usual loop returns.
  shield.recvAttack();
  EXPECT_THAT(play(shield, 700), EndsWith("500:bufed_05 601:buf_00 "));
}

TEST_F(Effects, TheProgressBarFillsInAMinuteWhateverHitsIt) {
  GRES::GResUnit* editor = GRES::GResMgr::getInstance()->getResUnit(0, "editor");
  // The frame is 100 wide, so the width of the bar reads as a percentage.
  for (const char* name : {"flagpmax.png", "flagp.png"})
    editor->frames[name] = engine::SpriteFrame::create(nullptr, {5, 5, 100, 8});
  editor->state = GRES::GResState::Loaded;

  GBufferProgress progress(BUF_PROGRESS, nullptr, layer, {}, 0, 1);
  // The times add up: 15 s of 60 give 25, 45 s more fill the bar, and another minute leaves it
  // full and still not finished.
  for (const auto& [ms, width] : {std::pair{0, 0}, {15'000, 25}, {45'000, 100}, {60'000, 100}}) {
    engine::Clock::advance(ms);
    progress.recvAttack();
    EXPECT_FALSE(progress.update(0));
    EXPECT_EQ(sprite()->childAt(0)->getContentSize().width, width);
  }
}

TEST_F(Effects, ARoleOwnsThoseThatPlayOnIt) {
  GCORE::GRole role;
  role.setPosition(22, 20);
  for (const char* name : {"stall4", "spark", ""}) role.playEffect(name, "hit", 15);
  role.onDeleteFixedAnimation();
  role.updateRoleAnimation(0);
  ASSERT_THAT(shown("Skill/"), testing::ElementsAre("Skill/spark/hit_00"));
  EXPECT_EQ(sprites("Skill/")[0]->position(), role.getVecPos());

  // The callback adds an effect while the role is updating its effects, so their list must bear
  // growing in the middle of that. Six frames of 10 ms are long over after 400.
  role.playEffect("smoke", "hit", 100)->onFinish = [&](auto*) { role.playEffect("ash", "hit", 15); };
  engine::Clock::advance(400);
  role.updateRoleAnimation(0);
  EXPECT_THAT(shown("Skill/"), testing::ElementsAre("Skill/ash/hit_00"));
  role.onLeaveMap();
  EXPECT_THAT(shown("Skill/"), testing::IsEmpty());
}

TEST(Missile, FacesOneOfSixteenWays) {
  for (int way = 0; way < 16; ++way) {
    // Ways are 22.5 degrees apart, so 10 degrees to either side stay within the half step of
    // 11.25. Sine for x and cosine for y make way 0 point up and way 4 to the right.
    for (const float off : {-10.f, 0.f, 10.f}) {
      const float angle = (float(way) * 22.5f + off) * 3.14159265f / 180;
      EXPECT_EQ(GSkillMissileAnimation::getFlyAngleIndex({5, 5}, {5 + 90 * std::sin(angle), 5 + 90 * std::cos(angle)}),
                way);
    }
  }
  EXPECT_EQ(GSkillMissileAnimation::getFlyAngleIndex({}, {0, -1}), 8);
  EXPECT_EQ(GSkillMissileAnimation::getFlyAngleIndex({}, {}), 0);
}

TEST_F(Effects, AMissileFollowsItsTargetAndHitsUnlessThatHasLeft) {
  GCORE::GMonster* monster = addMonster(7, {24, 20});
  int hits = 0;
  const auto launch = [&](int flightTime) {
    auto missile =
        std::make_unique<GSkillMissileAnimation>(50, layer, "ball", "fly", 10, &hero, monster, flightTime, 1);
    missile->framesPerDirection = 2;
    missile->onFinish = [&](auto*) { ++hits; };
    return missile;
  };
  // The target is to the right, which is way 4, hence frame 40. With two frames per direction, 41
  // is followed by 40 again.
  EXPECT_EQ(play(*launch(0)), "0:fly_40 1:end");
  EXPECT_EQ(play(*launch(300)), "0:fly_40 100:fly_41 200:fly_40 300:end");
  EXPECT_EQ(hits, 2);

  const auto missile = launch(400);
  engine::Clock::advance(100);
  monster->setVecPos(hero.getVecPos() + Vec2{0, 200});
  missile->update(0);
  // A quarter of the flight has covered one of four cells of 48, so three cells remain. They are
  // measured back from where the target is now.
  EXPECT_LT(sprite()->position().distance(hero.getVecPos() + Vec2{0, 200 - 3 * 48}), 0.01f);
  GCORE::GMonsterMgr::getInstance()->onLeaveMap();
  // Without its target the missile ends at once and reports no hit.
  EXPECT_TRUE(missile->update(0));
  EXPECT_EQ(hits, 2);
}

TEST_F(Effects, AMissileAtACellStopsThereOrFliesOn) {
  // The speed is the time for one cell: two cells at 64 take 128 ms. The "ball" flies past its
  // cell, and only reaching the screen's edge is reported; otherwise it ends after 2000 ms.
  const struct {
    const char* name;
    GCell target;
    int speed;
    const char* end;
    bool reported;
  } cases[] = {{"jy", {22, 20}, 64, "128:end", false},
               {"ball", {22, 20}, 48, "642:end", true},  // a pixel each millisecond, to the screen's edge
               {"ball", {22, 20}, 500, "2000:end", false},
               {"ball", start, 0, "2000:end", false}};
  for (const auto& expected : cases) {
    GSkillMissileAnimation missile(expected.speed, layer, expected.name, "fly", 15, &hero, expected.target, 1);
    bool reported = false;
    missile.onFinish = [&](auto*) { reported = true; };
    EXPECT_THAT(play(missile, 3000), EndsWith(expected.end));
    EXPECT_EQ(reported, expected.reported);
  }
}
