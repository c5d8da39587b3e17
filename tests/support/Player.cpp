#include "support/Player.h"

#include <chrono>
#include <cstdlib>
#include <optional>
#include <thread>

#include "engine/engine.h"
#include "support/FreePort.h"
#include "support/Picture.h"

using namespace engine;

namespace {

constexpr float frameTime = 1 / 60.f;

/// The box on the screen of the frontmost visible text that holds this one.
void look(Node& node, const std::string& wanted, std::optional<Rect>& found) {
  if (!node.isVisible()) return;
  const auto* text = dynamic_cast<Text*>(&node);
  const auto* label = dynamic_cast<Label*>(&node);
  const std::string shown = text ? text->getString() : label ? label->getString() : "";
  if (shown.find(wanted) != std::string::npos) {
    const Size size = node.getContentSize();
    const Vec2 low = node.toWorld({}), high = node.toWorld({size.width, size.height});
    found = Rect{low.x, low.y, high.x - low.x, high.y - low.y};
  }
  for (const auto& child : node.children()) look(*child, wanted, found);
}

std::optional<Rect> find(const std::string& text) {
  std::optional<Rect> found;
  if (auto* scene = Director::runningScene()) look(*scene, text, found);
  return found;
}

testing::AssertionResult missing(const std::string& text) {
  return testing::AssertionFailure() << "\"" << text << "\" isn't on the screen";
}

}  // namespace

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

bool Player::sees(const std::string& text) const { return find(text).has_value(); }

testing::AssertionResult Player::waitsFor(const std::string& text, float seconds) {
  for (float passed = 0; passed < seconds; passed += frameTime) {
    if (sees(text)) return testing::AssertionSuccess();
    lets(frameTime);
  }
  photographs("missing");
  return missing(text);
}

testing::AssertionResult Player::taps(const std::string& text) {
  const auto place = find(text);
  if (!place) return missing(text);
  Input::tap({place->x + place->width / 2, place->y + place->height / 2});
  lets(0.1f);
  return testing::AssertionSuccess();
}

testing::AssertionResult Player::fills(const std::string& label, const std::string& typed) {
  const auto place = find(label);
  if (!place) return missing(label);
  Input::tap({place->x + place->height, place->y - place->height * 1.5f});
  lets(0.1f);
  Input::keyDown(key::LeftCtrl);
  Input::keyDown(key::Character + 'A');
  Input::keyUp(key::Character + 'A');
  Input::keyUp(key::LeftCtrl);
  Input::text(typed);
  lets(0.1f);
  return testing::AssertionSuccess();
}

void Player::photographs(const std::string& name) {
  std::string number = std::to_string(++pictures_);
  if (number.size() < 2) number.insert(0, "0");
  savePicture(*Director::capture(), "tour/" + windowSize_ + "/" + number + "-" + name);
}
