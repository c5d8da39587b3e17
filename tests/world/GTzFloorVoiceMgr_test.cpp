/*
 * Checks when music and effects start, how missing or broken files are fetched again, and which
 * file or number belongs to a skill, an item or a floor. Files come from a test server or a
 * temporary package folder. Playing needs a loaded file, so tests either wait with reach or expect
 * -1. Where only the choice of file matters, the fixture reads it from the reference counts of the
 * sound units instead of listening for a voice.
 */
#include "res/GTzFloorVoiceMgr.h"

#include "data/GGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "engine/io/audio.h"
#include "res/Served.h"
#include "support/Sounds.h"
#include "world/goods/GGoods.h"

using GRES::GResState;

namespace {

class Sounds : public Served {
 protected:
  ~Sounds() override { engine::Audio::stopAll(); }

  /// The name of the effect that was asked for last, "" when there was none since the time before.
  std::string wanted() {
    std::string found;
    // A unit with references is one that was asked for, whether or not its file ever arrives. With
    // several of them the last in the group's order would be reported, so ask for one effect at a
    // time.
    for (auto& [name, unit] : resources->getResGroup(int(GRES::GResGroupType::Sound))->units()) {
      if (unit->references > 0) found = unit->fileName;
    }
    // Leaving the map gives the references back; without it the next call would report this effect
    // again.
    sounds->onLeaveMap();
    return found;
  }

  GRES::GTzFloorVoiceMgr* const sounds = GRES::GTzFloorVoiceMgr::getInstance();
};

}  // namespace

TEST_F(Sounds, MusicBeginsOnceItIsThereAndEffectsThatAreMissingAreSkipped) {
  write("Mp3/song.mp3", mp3(300));
  write("Mp3/100.mp3", mp3(8));
  start();
  // The late answer makes sure that the first effect below is asked for before its file is there.
  server->disturb(sample::Port::http, {.delay = 100});
  sounds->playBackgroundVoice("song.mp3");
  auto* song = resources->getMp3ResourceBkgnd("song.mp3");
  EXPECT_EQ(sounds->playEffectVoice("100.mp3", 1), -1);
  ASSERT_TRUE(reach(song, GResState::Loaded));
  ASSERT_TRUE(reach(resources->getMp3ResourceEffect("100.mp3"), GResState::Loaded));
  EXPECT_GE(sounds->playEffectVoice("100.mp3", 1), 0);

  // The song is loaded by now, and this update starts it, so the check that follows finds nothing
  // left to start and gives 0.
  sounds->update(0);
  EXPECT_EQ(song->checkMp3Bkgnd(true), 0) << "it plays already";
  // Switching sound off gives up the song's reference at the next update, but its name is kept:
  // switching on takes the reference again without another playBackgroundVoice.
  sounds->setVoicePlaying(false);
  sounds->update(0);
  EXPECT_EQ(song->references, 0);
  EXPECT_EQ(sounds->playEffectVoice("100.mp3", 1), -1);
  sounds->setVoicePlaying(true);
  EXPECT_EQ(song->references, 1) << "the music is remembered";
}

TEST_F(Sounds, MusicThatFoundNoVoiceIsTriedAgain) {
  write("Mp3/song.mp3", mp3(300));
  start();
  auto* song = resources->getMp3ResourceBkgnd("song.mp3");
  ASSERT_TRUE(reach(song, GResState::Loaded));
  while (engine::Audio::play(song->cachePath(), true) != -1) continue;
  // The loop above has used up the voices, so this start fails. Once they are free, checkMp3Bkgnd
  // starts the song and reports 1.
  sounds->playBackgroundVoice("song.mp3");
  engine::Audio::stopAll();
  EXPECT_EQ(song->checkMp3Bkgnd(true), 1);
  EXPECT_EQ(song->checkMp3Bkgnd(true), 0) << "now it plays";
}

TEST_F(Sounds, ThatAreNoneAreFetchedAgainButNotAtEveryPlay) {
  start();
  offer("Mp3/1.mp3", "<html>Back soon</html>");
  // With the clock held, the retry pauses can be stepped through exactly.
  engine::Clock::hold(engine::Clock::now());
  auto* sound = resources->getMp3ResourceEffect("1.mp3");
  // The file loads, but playing it shows that it holds no sound and turns it to Failed. It stays
  // so until one tick before the pause is over. The pause doubles from 250 to 500 with the second
  // failure.
  for (const int pause : {250, 500}) {
    ASSERT_TRUE(reach(sound, GResState::Loaded));
    EXPECT_EQ(sounds->playEffectVoice("1.mp3", 1), -1);
    engine::Clock::advance(pause - 1);
    resources->update(0);
    EXPECT_EQ(sound->state, GResState::Failed);
    engine::Clock::advance(1);
  }
  EXPECT_FALSE(sound->checkFileExist());
  offer("Mp3/1.mp3", mp3(8));
  EXPECT_TRUE(reach([&] { return sounds->playEffectVoice("1.mp3", 1) >= 0; }, 1000));
  engine::Clock::release();
}

TEST_F(Sounds, AreNotPlayedFromOutsideTheirFolder) {
  const TempFolder package;
  setenv("ENGINE_PACKAGE_DIR", package.path().c_str(), 1);
  package.write("platform/pc/Mp3/in.mp3", mp3(8));
  package.write("platform/pc/out.mp3", mp3(8));
  EXPECT_GE(sounds->playEffectVoice("in.mp3", 1), 0);
  // This path leads to a file that exists in the package, so -1 comes from the refusal and not
  // from a missing file.
  EXPECT_EQ(sounds->playEffectVoice("../out.mp3", 1), -1);
  EXPECT_FALSE(resources->getMp3ResourceEffect("../out.mp3")->checkFileExist());
  unsetenv("ENGINE_PACKAGE_DIR");
}

TEST_F(Sounds, OfGoodsAndSkillsStandInTheTables) {
  const std::string skills = R"([{"id":"7","castVoice1":"he.mp3","castVoice2":"she.mp3","HitVoice":"hit.mp3"}])";
  GSET::GSkillConfigMgr::getInstance()->Read(skills.data(), int(skills.size()));
  const GSET::GGoodsConfig sword = [] {
    GSET::GGoodsConfig row;
    row.type = 4, row.usesound = "clang.mp3";
    return row;
  }();
  const GSET::GGoodsConfig potion = [] {
    GSET::GGoodsConfig row;
    row.type = 3, row.usesound = "gulp.mp3";
    return row;
  }();
  // The three differ only in their config, which points at the local rows above; unknown is given
  // none here.
  GCORE::GGoods worn(0, 1, ""), drunk = worn, unknown = worn;
  worn.config = &sword;
  drunk.config = &potion;

  // The second argument of a cast picks castVoice1 or castVoice2. The sword's own sound is heard
  // when it is picked up and a fixed one when it is used, while the potion's own sound is heard on
  // use. Missing voices, unknown ids and null ask for nothing.
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { sounds->playEffectCastSkill(7, 1); }, "he.mp3"},
      {[&] { sounds->playEffectCastSkill(7, 2); }, "she.mp3"},
      {[&] { sounds->playEffectSkillHit(7); }, "hit.mp3"},
      {[&] { sounds->playEffectSkillFlying(7); }, ""},
      {[&] { sounds->playEffectSkillHit(8); }, ""},
      {[&] { sounds->playEffectUseGoods(&worn); }, "118.mp3"},
      {[&] { sounds->playEffectPickGoods(&worn); }, "clang.mp3"},
      {[&] { sounds->playEffectUseGoods(&drunk); }, "gulp.mp3"},
      {[&] { sounds->playEffectUseGoods(&unknown); }, ""},
      {[&] { sounds->playEffectPutGoods(nullptr); }, ""},
      {[&] { sounds->playEffectPickGoods(99, 0); }, ""},
  };
  for (auto& [play, expected] : cases) {
    play();
    EXPECT_EQ(wanted(), expected) << &play - &cases[0].first;
  }
  sounds->setVoicePlaying(false);
  sounds->playEffectClickButtonSmall();
  EXPECT_EQ(wanted(), "");
  // This click is heard even with sound switched off, unlike the one before.
  sounds->playEffectClickButtonSmallConstraint();
  EXPECT_EQ(wanted(), "103.mp3");
  sounds->setVoicePlaying(true);
}

TEST_F(Sounds, OfStepsFollowTheFloor) {
  // The numbers fit a base for the floor, plus 1 for step and 2 for running: 17 becomes 20 with
  // both, and the fallback 1 becomes 2 with step alone. Tile 3850 is the last of its range, as
  // 3851 falls back to 1.
  const struct {
    int image, tile;
    bool step, running;
    int number;
  } cases[] = {
      {100, 1385, false, false, 17},   {100, 1385, true, true, 20}, {3200, 1385, false, false, 17},
      {3200, 0, true, false, 18},      {-1, 254, false, true, 15},  {-1, -1, true, false, 2},
      {10000, 10000, false, false, 1}, {0, 3850, false, false, 17}, {0, 3851, false, false, 1},
  };
  for (auto& one : cases) {
    EXPECT_EQ(sounds->getFloorVoiceId(one.image, one.tile, one.step, one.running), one.number)
        << one.image << ' ' << one.tile;
  }
}
