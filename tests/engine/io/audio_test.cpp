#include "engine/io/audio.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "support/LogLines.h"
#include "support/Sounds.h"
#include "support/TempFolder.h"

using namespace engine;
using namespace std::chrono_literals;

namespace {

struct Sounds : testing::Test {
  Sounds() {
    folder.write("short.wav", wave(50));
    folder.write("long.wav", wave(60000));
    folder.write("short.mp3", mp3(8));
  }
  ~Sounds() override { Audio::stopAll(); }
  std::string file(const std::string& name) const { return folder.path() + name; }

  /// Frames go by until so many sounds have ended, or the time is over.
  void wait(size_t count, std::chrono::milliseconds most = 5s) {
    for (const auto end = std::chrono::steady_clock::now() + most;
         ended.size() < count && std::chrono::steady_clock::now() < end;) {
      Audio::update();
      std::this_thread::sleep_for(2ms);
    }
  }
  int play(const std::string& name, bool loop = false) {
    const int id = Audio::play(file(name), loop);
    Audio::setFinishCallback(id, [this](int ended, Str) { this->ended.push_back(ended); });
    return id;
  }

  TempFolder folder;
  std::vector<int> ended;
};

}  // namespace

TEST_F(Sounds, TellOnceThatTheyHaveEnded) {
  const int first = play("short.wav"), second = play("short.mp3"), endless = play("short.wav", true);
  EXPECT_GE(first, 0);
  EXPECT_GE(second, 0);
  EXPECT_GE(endless, 0);
  wait(2);
  wait(3, 100ms);
  EXPECT_EQ(ended, (std::vector<int>{first, second}));
}

TEST_F(Sounds, TellNothingOnceStopped) {
  const int first = play("short.wav"), second = play("short.wav");
  Audio::setFinishCallback(first, [&](int id, Str) {
    ended.push_back(id);
    Audio::stop(second);  // it has ended in the same frame
  });
  std::this_thread::sleep_for(300ms);
  wait(2, 50ms);
  EXPECT_EQ(ended, std::vector<int>{first});
}

TEST_F(Sounds, WaitWhilePaused) {
  folder.write("half a second.wav", wave(500));
  play("half a second.wav");
  Audio::pauseAll();
  wait(1, 700ms);
  EXPECT_TRUE(ended.empty());
  Audio::resumeAll();
  wait(1);
  EXPECT_EQ(ended.size(), 1u);
}

TEST_F(Sounds, AreThirtyTwoAtOnce) {
  for (int i = 0; i < 32; ++i) EXPECT_GE(play("long.wav", i < 2), 0);
  EXPECT_EQ(play("short.wav"), -1);
  Audio::stopAll();
  EXPECT_GE(play("short.wav"), 0);
}

TEST_F(Sounds, ThatAreNoneAreMissing) {
  LogLines log;
  folder.write("garbage.mp3", "no sound");
  folder.write("empty.wav", "");
  for (const char* name : {"absent.mp3", "garbage.mp3", "garbage.mp3", "empty.wav"}) {
    EXPECT_EQ(play(name), -1) << name;
    EXPECT_EQ(play(name, true), -1) << name;
  }
  EXPECT_EQ(log.count("sound is missing"), 3);
}

TEST_F(Sounds, AreReadAnewOnceForgotten) {
  play("short.wav");
  folder.write("short.wav", "no sound any more");
  EXPECT_GE(play("short.wav"), 0);
  Audio::uncache(file("short.wav"));
  EXPECT_EQ(play("short.wav"), -1);
}
