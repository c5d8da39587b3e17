#include "engine/io/audio.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/base/clock.h"
#include "engine/io/files.h"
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
  ~Sounds() override {
    Audio::stopAll();
    Clock::release();
  }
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
    Clock::hold(Clock::now() + 50);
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

TEST_F(Sounds, BeginAgainAfterFiftyMilliseconds) {
  EXPECT_GE(play("short.wav"), 0);
  EXPECT_EQ(Audio::play(file("short.wav")), -1);
  EXPECT_GE(Audio::play(file("short.mp3")), 0) << "others may";
  EXPECT_GE(play("short.wav"), 0);
}

/// What the device gets is written to a file, unless another test has opened it in this process.
TEST_F(Sounds, NeverClipTogether) {
  setenv("SDL_AUDIODRIVER", "disk", true);
  setenv("SDL_DISKAUDIOFILE", file("heard").c_str(), true);
  std::string loud = wave(300);
  for (size_t i = 44; i < loud.size(); ++i) loud[i] = char(i / 20 % 2 ? 230 : 26);
  for (const char* name : {"1.wav", "2.wav", "3.wav"}) {
    folder.write(name, loud);
    play(name);
  }
  wait(3);
  const std::string heard = Files::readText(file("heard"));
  const std::span samples(reinterpret_cast<const float*>(heard.data()), heard.size() / sizeof(float));
  EXPECT_NEAR(*std::ranges::max_element(samples), 0.9f, 0.01f);
}
