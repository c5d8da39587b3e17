#include "support/Player.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "engine/scene/director.h"
#include "support/FreePort.h"
#include "support/Picture.h"
#include "support/Screen.h"

using namespace engine;
using namespace std::chrono;

constexpr auto frameTime = 16ms;
constexpr int fewestFrames = 3;  // an answer to a tap takes as many, however slow the machine

Player::Player(const std::string& windowSize)
    : pictures_(std::string("tour/") + testing::UnitTest::GetInstance()->current_test_info()->name() + "/") {
  std::filesystem::remove_all("build/pictures/" + pictures_);
  const int port = freePort();
  device_.write("settings.json", R"({"routeUrl": "http://127.0.0.1:)" + std::to_string(port) + "/\"}");
  setenv("CLOUDPASS_SETTINGS", (device_.path() + "settings.json").c_str(), 1);
  setenv("ENGINE_WRITABLE_DIR", device_.path().c_str(), 1);
  setenv("ENGINE_WINDOW", windowSize.c_str(), 1);
  world_ = std::make_unique<sample::Server>(sample::ServerOptions{.http = port});
  client_ = std::make_unique<ClientApplication>();
  EXPECT_TRUE(client_->didFinishLaunching());
}

Player::~Player() { Director::reset(); }

void Player::lets(float seconds) {
  const auto end = steady_clock::now() + duration<float>(seconds);
  for (int frames = 0; frames < fewestFrames || steady_clock::now() < end; ++frames) {
    const auto now = steady_clock::now();
    Director::step(std::min(duration<float>(now - std::exchange(lastFrame_, now)).count(), 0.25f));
    std::this_thread::sleep_until(now + frameTime);
  }
}

bool Player::can(const testing::AssertionResult& result, Line line) {
  if (result) return true;
  ADD_FAILURE_AT(line.file_name(), int(line.line())) << result.message();
  photographs("stuck");
  stuck_ = true;
  return false;
}

void Player::waitsFor(const std::string& text, Line line) {
  const auto end = steady_clock::now() + 60s;
  while (!stuck_ && !sees(text)) {
    lets(0);
    if (steady_clock::now() > end) can(testing::AssertionFailure() << '"' << text << "\" doesn't come", line);
  }
}

void Player::taps(const std::string& text, Line line) {
  if (!stuck_ && can(screen::tap(text), line)) lets(0.1f);
}

void Player::fills(const std::string& label, const std::string& typed, Line line) {
  if (!stuck_ && can(screen::fill(label, typed), line)) lets(0.1f);
}

void Player::reads(const std::string& message, const std::string& button, Line line) {
  waitsFor(message, line);
  photographs("message");
  taps(button, line);
}

void Player::photographs(const std::string& name) {
  if (stuck_) return;
  std::string number = std::to_string(++taken_);
  if (number.size() < 2) number.insert(0, "0");
  savePicture(*Director::capture(), pictures_ + number + "-" + name);
}
