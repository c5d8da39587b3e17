/*
 * Turns phrases such as taps or waitsFor into input and frames of a client that runs in this
 * process against a sample server. Gestures are input calls with frame() between them, which lets
 * Lockstep go one step on. Most wait in pauses() first and then have aimsAt() look the target up
 * on the screen. What fails ends in givesUp(), which sets stuck_; from then on frame(), aimsAt(),
 * pauses() and photographs() do nothing, so the test runs on to its end without a trail of further
 * reports.
 */
#include "support/Player.h"

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <ranges>
#include <thread>

#include "engine/base/clock.h"
#include "engine/base/missing.h"
#include "engine/scene/director.h"
#include "scene/GSceneGame.h"
#include "support/FreePort.h"
#include "support/Picture.h"
#include "support/game/Exemplar.h"

using namespace engine;
using namespace std::chrono;
using testing::AssertionFailure;

namespace {

constexpr float tapTime = 0.05f, answerTime = 0.1f, moveTime = 0.25f;  // seconds
constexpr int64_t betweenTaps = 600, reactionTime = 350;               // ms

// Rounds to the nearest frame but never to none, so lets(0) still runs one.
int framesOf(float seconds) { return std::max(1, int(std::lround(seconds / Lockstep::frameTime))); }
int buttonOf(Player::Pointer pointer) { return pointer == Player::RightButton ? 1 : 0; }
int fingerOf(Player::Pointer pointer) { return pointer == Player::SecondFinger ? 2 : 1; }  // as the system counts

std::string testName() {
  const auto* test = testing::UnitTest::GetInstance()->current_test_info();
  if (!test) return "benchmark";
  const std::string suite = test->test_suite_name();
  // Keeps what follows the last slash of a parameterised suite's name. Without a slash rfind()
  // gives npos, npos + 1 wraps round to 0 and the whole name stays.
  return suite.substr(suite.rfind('/') + 1) + "." + test->name();
}

}  // namespace

Player::Player(const PlayerSetup& setup)
    : hasMouse_(!setup.family.ends_with("touch")),
      isClassic_(setup.family.starts_with("classic")),
      mayMissThings_(setup.mayMissThings),
      missedBefore_(missingSoFar().size()),
      pictures_("tour/" + testName() + "/") {
  // Pictures are numbered anew in each run, so those of a longer run before would otherwise stay
  // among the new ones.
  std::filesystem::remove_all("build/pictures/" + pictures_);
  sample::ServerOptions options = setup.server;
  options.http = freePort();
  // A guest is sent to the web port of the other process, everyone else to the port just chosen
  // for the own server.
  const std::string web = "http://127.0.0.1:" + std::to_string(setup.guestAt ? setup.guestAt : options.http);
  device_.write("settings.json", R"({"interface": ")" + setup.family + R"(", "routeUrl": ")" + web +
                                     R"(/", "payUrl": ")" + web + R"(/Pay/Checkout/GenOrder"})");
  // Set before Lockstep and the client are made, so that whatever reads the environment during
  // their start finds this player's values. The last argument replaces those of an earlier player.
  setenv("CLOUDPASS_SETTINGS", (device_.path() + "settings.json").c_str(), 1);
  setenv("ENGINE_WRITABLE_DIR", device_.path().c_str(), 1);
  setenv("ENGINE_WINDOW", setup.window.c_str(), 1);
  time_ = std::make_unique<Lockstep>(options);
  time_->isGuest = setup.guestAt != 0;
  if (const char* file = getenv("RECORD_EXEMPLARS")) Exemplar::record(server(), file);
  client_ = std::make_unique<ClientApplication>();
  stuck_ = !client_->didFinishLaunching();
  EXPECT_FALSE(stuck_) << "the client doesn't start";
}

Player::~Player() {
  // The scene goes while client_ and time_ still exist, as members are destroyed only after this
  // body.
  Director::reset();
  if (mayMissThings_) return;
  // Only what was added since the constructor counts: with 3 lines then and 5 now, the last two
  // become failures.
  for (const std::string& line : missingSoFar() | std::views::drop(missedBefore_)) ADD_FAILURE() << line;
}

// Short cuts

void Player::logsIn(const std::string& account, const std::string& password, Line line) {
  if (isClassic_) {
    waitsFor("Log in", line);
    fillsBox(named("account"), account, line);
    fillsBox(named("password"), password, line);
    taps("Log in", line);
    return waitsFor("Start", line);
  }
  waitsFor("Choose a server", line);
  taps("(North)", line);
  taps("Go on", line);
  // The flag is set on the first login, so a second one by the same player doesn't wait in vain
  // for the news.
  if (!std::exchange(knowsTheNews_, true)) {
    waitsFor("Understood", line);
    taps("Understood", line);
  }
  fills("Account", account, line);
  fills("Password", password, line);
  taps("Enter", line);
  waitsFor("Your heroes", line);
}

void Player::entersWorld(const std::string& hero, Line line) {
  waitsFor(hero, line);
  // In the classic family the button is looked for below the node named like the hero; in the
  // others the hero's own text is tapped.
  taps(isClassic_ ? Target("Choose").in(hero) : Target(hero), line);
  if (isClassic_) waitsUntil([this] { return !sees(named("frozen")); }, 5, line);  // after a hero was made
  taps(isClassic_ ? "Start" : "Enter the world", line);
  waitsUntil([] { return Director::runningScene()->name() == GGAME::GSceneGame::sceneName; }, 60, line);
  lets(1, line);  // for the map and those who stand on it
}

// Looking and waiting

void Player::frame(Line line) {
  if (!stuck_ && !time_->frame()) givesUp(AssertionFailure() << "the wire or a loader doesn't come to rest", line);
}

// Reports the first failure only, at the line of the test that was handed down through all calls.
void Player::givesUp(const testing::AssertionResult& why, Line line) {
  if (stuck_) return;
  ADD_FAILURE_AT(line.file_name(), int(line.line())) << why.message();
  // Has to come before stuck_ is set, as photographs() takes nothing from a stuck player.
  photographs("stuck");
  stuck_ = true;
}

void Player::lets(float seconds, Line line) {
  for (int left = framesOf(seconds); left > 0; --left) frame(line);
}

bool Player::waits(const Condition& holds, float atMost, Line line) {
  // Asks before the first frame, so a condition that already holds costs no time. If framesOf()
  // gives 5, it is asked up to six times. A player who gets stuck on the way ends the loop at
  // once.
  for (int left = framesOf(atMost); left >= 0 && !stuck_; --left, frame(line)) {
    // Stamped on each look, so after success it tells when the awaited thing was seen; pauses()
    // counts the reaction time from there.
    lastWait_ = Clock::now();
    if (holds()) return true;
  }
  return false;
}

void Player::waitsFor(const Target& target, Line line) {
  if (!waits([&] { return sees(target); }, 60, line))
    givesUp(AssertionFailure() << target.describe() << " doesn't come", line);
}

void Player::waitsUntil(const Condition& holds, float atMost, Line line) {
  if (!waits(holds, atMost, line)) givesUp(AssertionFailure() << "waited " << atMost << " seconds in vain", line);
}

void Player::waitsInRealTimeUntil(const Condition& holds, Line line) {
  const auto slowly = [&holds] {
    // The held clock runs as fast as the frames do. Sleeping a frame's length before each question
    // keeps it from outrunning the other process.
    std::this_thread::sleep_for(duration<float>(Lockstep::frameTime));
    return holds();
  };
  waitsUntil(slowly, 120, line);
}

void Player::reads(const std::string& message, const Target& button, Line line) {
  waitsFor(message, line);
  pauses(line);
  photographs("message");
  taps(button, line);
}

RefPtr<Image> Player::looks() const { return Director::capture(); }

void Player::photographs(const std::string& name) {
  if (stuck_) return;
  std::string number = std::to_string(++taken_);
  // 7 becomes 07, so the files sort in the order they were taken, up to 99.
  if (number.size() < 2) number.insert(0, "0");
  savePicture(*looks(), pictures_ + number + "-" + name);
}

// Fingers and the mouse

std::optional<Vec2> Player::aimsAt(const Target& target, Line line) {
  if (stuck_) return {};
  const auto place = screen::find(target);
  if (!place) givesUp(screen::missing(target), line);
  return place;
}

void Player::pauses(Line line) {
  // Both gaps must have passed. With a release at 1000 ms and a successful look at 1400 ms, the
  // next gesture starts from 1750 ms on, not from 1600.
  const auto isSoon = [this] {
    return Clock::now() - lastRelease_ < betweenTaps || Clock::now() - lastWait_ < reactionTime;
  };
  while (!stuck_ && isSoon()) frame(line);
}

void Player::presses(const Target& target, Pointer pointer, Line line) {
  const auto place = aimsAt(target, line);
  if (!place) return;
  // Remembered for moves(), which starts here, and for releases(), which lets go here.
  pressed_[pointer] = *place;
  if (isMouse(pointer)) {
    // The mouse arrives a frame before its button goes down, so the client can deal with the
    // hovering first. A finger has no such step.
    Input::mouseMove(*place);
    frame(line);
    Input::mouseDown(buttonOf(pointer), *place);
  } else {
    Input::touchBegan(fingerOf(pointer), *place);
  }
  frame(line);
}

void Player::moves(const Target& to, Pointer pointer, Line line) {
  if (!pressed_.contains(pointer)) return givesUp(AssertionFailure() << "nothing is pressed", line);
  const auto goal = aimsAt(to, line);
  if (!goal) return;
  // The stored place becomes the goal at once, while the way is still reckoned from the old one.
  const Vec2 way = *goal - std::exchange(pressed_[pointer], *goal);
  const int steps = framesOf(moveTime);
  for (int left = steps - 1; left >= 0; --left) {
    // Counted back from the goal: in 4 steps from 0 to 100 the places are 25, 50, 75 and 100. The
    // last has nothing subtracted and so hits the goal exactly.
    const Vec2 place = *goal - way * (float(left) / float(steps));
    isMouse(pointer) ? Input::mouseMove(place) : Input::touchMoved(fingerOf(pointer), place);
    frame(line);
  }
}

void Player::releases(Pointer pointer, Line line) {
  // Takes the entry out of the map, so a second release without a new press is a failure.
  const auto held = pressed_.extract(pointer);
  if (!held) return givesUp(AssertionFailure() << "nothing is pressed", line);
  isMouse(pointer) ? Input::mouseUp(buttonOf(pointer), held.mapped())
                   : Input::touchEnded(fingerOf(pointer), held.mapped());
  frame(line);
  lastRelease_ = Clock::now();
}

// The common course of taps(), rightClicks() and holds(), which differ only in pointer and
// duration. If the target isn't found, presses() has given up and the remaining calls do nothing.
void Player::clicks(const Target& target, Pointer pointer, float seconds, Line line) {
  pauses(line);
  presses(target, pointer, line);
  lets(seconds, line);
  releases(pointer, line);
  lets(answerTime, line);
}

void Player::taps(const Target& target, Line line) { clicks(target, Main, tapTime, line); }

void Player::rightClicks(const Target& target, Line line) { clicks(target, RightButton, tapTime, line); }

void Player::holds(const Target& target, float seconds, Line line) { clicks(target, Main, seconds, line); }

void Player::doubleTaps(const Target& target, Line line) {
  pauses(line);
  // Looked up once, so both taps hit the same point even if the first one changes the target.
  // There is no pauses() between them, since it would pull them apart into two single taps.
  const auto place = aimsAt(target, line);
  if (!place) return;
  for (int tap = 0; tap < 2; ++tap) {
    presses(*place, Main, line);
    releases(Main, line);
    lets(tapTime, line);
  }
  lets(answerTime, line);
}

void Player::drags(const Target& from, const Target& to, Line line) {
  pauses(line);
  presses(from, Main, line);
  moves(to, Main, line);
  lets(answerTime, line);
  releases(Main, line);
  lets(answerTime, line);
}

void Player::hovers(const Target& target, Line line) {
  if (const auto place = aimsAt(target, line)) Input::mouseMove(*place);
  lets(answerTime, line);
}

void Player::turnsWheel(const Target& over, float notchesDown, Line line) {
  const auto place = aimsAt(over, line);
  if (!place) return;
  hovers(*place, line);
  Input::scroll(*place, notchesDown);
  lets(answerTime, line);
}

// Keys

void Player::holdsKey(int key, Line line) {
  Input::keyDown(key);
  frame(line);
}

void Player::releasesKey(int key, Line line) {
  Input::keyUp(key);
  frame(line);
}

void Player::hits(int key, const std::vector<int>& modifiers, Line line) {
  for (const int modifier : modifiers) holdsKey(modifier, line);
  holdsKey(key, line);
  releasesKey(key, line);
  for (const int modifier : modifiers) releasesKey(modifier, line);
  lets(answerTime, line);
}

void Player::types(const std::string& text, Line line) {
  Input::text(text);
  lets(answerTime, line);
}

void Player::fills(const Target& label, const std::string& typed, Line line) {
  pauses(line);
  // Looked up after the pause, because the label may move in those frames. The pause inside taps()
  // is then already over.
  const auto field = screen::findField(label);
  if (!field) return givesUp(screen::missing(label), line);
  fillsBox(*field, typed, line);
}

void Player::fillsBox(const Target& box, const std::string& typed, Line line) {
  taps(box, line);
  screen::retype(typed);
  lets(answerTime, line);
}
