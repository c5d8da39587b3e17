// The whole client in the sample world, with its frames timed and their allocations counted.
// For the one source of a program: it replaces operator new.
#pragma once

#include <algorithm>
#include <numeric>

#include "Goal.h"
#include "engine/engine.h"
#include "sample/server/fight/Monsters.h"
#include "support/Player.h"

inline thread_local int allocationsSoFar = 0;

// NOLINTBEGIN(misc-definitions-in-headers): these may not be inline
void* operator new(size_t size) {
  ++allocationsSoFar;
  if (void* made = malloc(size)) return made;
  throw std::bad_alloc();
}
void operator delete(void* made) noexcept { free(made); }
void operator delete(void* made, size_t) noexcept { free(made); }
// NOLINTEND(misc-definitions-in-headers)

struct Frames {
  std::vector<double> times;  // ms
  int allocations = 0;

  double total() const { return std::reduce(times.begin(), times.end()); }
  double average() const { return total() / double(times.size()); }
  double longest() const { return std::ranges::max(times); }
  double ofNearlyAll() {
    std::ranges::sort(times);
    return times[times.size() * 99 / 100];
  }
};

/// Logged in, at the list of heroes. There is one in a process.
class Client {
 public:
  using Work = std::function<void()>;

  static std::string chosenFamily() { return getenv("FAMILY") ? getenv("FAMILY") : "touch"; }

  explicit Client(const std::string& family) : player(unseen(family)) {
    player.logsIn();
    player.time().clientFrame = [this] { frame(); };
  }

  /// Those that pass while the player does this.
  Frames framesOf(const Work& doing) {
    frames_ = {};
    doing();
    if (player.isStuck()) std::abort();  // it has said why
    return frames_;
  }

  /// Ten seconds, after as many for the pools to get warm.
  Frames play(const Work& beforeEachFrame) {
    const auto tenSeconds = [&] {
      for (int frame = 0; frame < 600; ++frame) beforeEachFrame(), player.lets(0);
    };
    tenSeconds();
    return framesOf(tenSeconds);
  }

  void sendEverybodyAway(const std::string& but = "") {
    for (sample::Hero& other : world.heroes())  // they talk and fight
      if (other.isTownsman() && other.map && other.name != but) world.leave(other);
    for (sample::Monster& monster : world.topic<sample::Monsters>().all()) {  // they come and go
      if (monster.map) monster.map->remove(monster);
      monster.home = {world.map("Training Yard"), {20, 18}};  // to which the fallen will return
    }
  }

  Player player;
  sample::World& world = player.server().world();
  sample::Hero& hero = *world.hero("沈青");

 private:
  static PlayerSetup unseen(const std::string& family) {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    engine::setLogSink([](engine::Str) {});
    return {.family = family};
  }

  /// All but Renderer::finish, which holds the calls of the driver.
  void frame() {
    const int before = allocationsSoFar;
    const double seconds = secondsOf([] {
      engine::Director::update(Lockstep::frameTime);
      engine::Renderer renderer;
      renderer.begin(engine::Director::visibleSize(), engine::color::black);
      engine::Director::runningScene()->visit(renderer);
    });
    frames_.allocations += allocationsSoFar - before;
    frames_.times.push_back(seconds * 1e3);
  }

  Frames frames_;
};
