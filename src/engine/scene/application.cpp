#include "engine/scene/application.h"

#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <thread>

#include "engine/io/files.h"
#include "engine/scene/director.h"

namespace engine {

namespace {
using Time = std::chrono::steady_clock;
constexpr std::chrono::duration<double> frameTime{1 / 60.};

Application* only = nullptr;

/// Keeps frames 1/60 s apart, without piling up debts after a slow one.
struct Pace {
  Time::time_point next = Time::now();

  void wait() {
    next = std::max(next + std::chrono::duration_cast<Time::duration>(frameTime), Time::now());
    // A display that keeps the same pace has the last word: waking a little early leaves it the time.
    std::this_thread::sleep_until(next - std::chrono::milliseconds(1));
  }
};
}  // namespace

Application::Application(Str name) {
  only = this;
  // Left alone, the heap keeps the room of every large picture that was ever decoded, once for each thread.
  for (const int threshold : {M_MMAP_THRESHOLD, M_TRIM_THRESHOLD}) mallopt(threshold, 512 << 10);
  Files::setApplicationName(name);
}

Application::~Application() {
  if (only == this) only = nullptr;
}

Application* Application::current() { return only; }

int Application::run() {
  std::signal(SIGPIPE, SIG_IGN);  // a closed connection is an error to handle, not the end
  if (!didFinishLaunching()) return 1;
  constexpr float usual = float(frameTime.count()), longest = 0.25f;
  Pace pace;
  float dt = usual;
  auto last = Time::now();
  while (!Director::hasEnded()) {
    const bool wasHidden = Director::isHidden();
    Director::step(dt);
    pace.wait();
    const auto now = Time::now();
    const std::chrono::duration<float> passed = now - std::exchange(last, now);
    dt = wasHidden && !Director::isHidden() ? usual : std::min(passed.count(), longest);
  }
  return 0;
}

}  // namespace engine
