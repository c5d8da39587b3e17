#include "support/Player.h"

#include <chrono>
#include <cstdlib>
#include <thread>

#include "engine/scene/director.h"
#include "support/FreePort.h"
#include "support/Picture.h"
#include "support/Screen.h"

using namespace engine;

constexpr float frameTime = 1 / 60.f;

Player::Player(const std::string& windowSize) : windowSize_(windowSize) {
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
  for (float passed = 0; passed < seconds; passed += frameTime) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<float>(frameTime);
    Director::step(frameTime);
    std::this_thread::sleep_until(end);
  }
}

testing::AssertionResult Player::waitsFor(const std::string& text, float seconds) {
  for (float passed = 0; passed < seconds; passed += frameTime) {
    if (sees(text)) return testing::AssertionSuccess();
    lets(frameTime);
  }
  photographs("missing");
  return testing::AssertionFailure() << "\"" << text << "\" doesn't come";
}

testing::AssertionResult Player::taps(const std::string& text) {
  auto result = screen::tap(text);
  lets(0.1f);
  return result;
}

testing::AssertionResult Player::fills(const std::string& label, const std::string& typed) {
  auto result = screen::fill(label, typed);
  lets(0.1f);
  return result;
}

void Player::photographs(const std::string& name) {
  std::string number = std::to_string(++pictures_);
  if (number.size() < 2) number.insert(0, "0");
  savePicture(*Director::capture(), "tour/" + windowSize_ + "/" + number + "-" + name);
}
