// From the start of the program to the list of heroes.
#include <GLES2/gl2.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "Goal.h"
#include "app/ClientApplication.h"
#include "app/Families.h"
#include "app/GSceneInit.h"
#include "engine/engine.h"
#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "model/entry/LoginNotify.h"
#include "model/entry/RoleModel.h"
#include "sample/server/Server.h"
#include "support/FreePort.h"
#include "support/TempFolder.h"
#include "ui/touch/entry/Scenes.h"
#include "world/GChoiceRoleMgr.h"

using namespace engine;
using namespace std::chrono;

// The linker has the engine call these two, which keep account of the driver's time.
namespace {
double driverSeconds = 0;
}
extern "C" {
void __real_glTexImage2D(GLenum, GLint, GLint, GLsizei, GLsizei, GLint, GLenum, GLenum, const void*);
void __real_glTexSubImage2D(GLenum, GLint, GLint, GLint, GLsizei, GLsizei, GLenum, GLenum, const void*);
void __wrap_glTexImage2D(GLenum target, GLint level, GLint kind, GLsizei width, GLsizei height, GLint border,
                         GLenum format, GLenum type, const void* pixels) {
  driverSeconds +=
      secondsOf([&] { __real_glTexImage2D(target, level, kind, width, height, border, format, type, pixels); });
}
void __wrap_glTexSubImage2D(GLenum target, GLint level, GLint x, GLint y, GLsizei width, GLsizei height, GLenum format,
                            GLenum type, const void* pixels) {
  driverSeconds += secondsOf([&] { __real_glTexSubImage2D(target, level, x, y, width, height, format, type, pixels); });
}
}

namespace {

/// A device without a screen, and a sample world for it. All benchmarks share it: the client reads its settings once.
struct Device {
  static void use() { static const Device device; }

  Device() {
    folder.write("settings.json", R"({"routeUrl": "http://127.0.0.1:)" + std::to_string(port) + "/\"}");
    setenv("CLOUDPASS_SETTINGS", (folder.path() + "settings.json").c_str(), 1);
    setenv("ENGINE_WRITABLE_DIR", folder.path().c_str(), 1);
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    world = std::make_unique<sample::Server>(sample::ServerOptions{.http = port});
  }
  const TempFolder folder;
  const int port = freePort();
  std::unique_ptr<sample::Server> world;
};

constexpr duration<float> frameTime{1 / 60.f};

template <class Scene>
bool runs() {
  return dynamic_cast<Scene*>(Director::runningScene());
}

/// Runs the client in a process of its own, as the first thing there. How long this would take if nobody else used the
/// machine: a frame lasts as long as its work, but at least its share of a second.
double secondsToLogin() {
  constexpr double failed = 60;  // misses every goal
  int ends[2];
  if (pipe(ends) != 0) return failed;
  if (const pid_t child = fork()) {
    close(ends[1]);  // so that reading ends with the child
    double seconds = 0;
    if (read(ends[0], &seconds, sizeof seconds) != sizeof seconds) seconds = failed;
    waitpid(child, nullptr, 0);
    close(ends[0]);
    return seconds;
  }
  setLogSink([](Str) {});
  ClientApplication client;
  double seconds = secondsOf([&] { client.didFinishLaunching(); });
  while (!runs<GGAME::MainSceneMobile>()) {
    const auto next = steady_clock::now() + frameTime;
    seconds += std::max(secondsOf([] { Director::step(frameTime.count()); }), double(frameTime.count()));
    std::this_thread::sleep_until(next);
  }
  _exit(write(ends[1], &seconds, sizeof seconds) != sizeof seconds);
}

void StartToLogin(benchmark::State& state) {
  constexpr double percentPerFrame = 0.9, barsPace = 100 / percentPerFrame / 60;
  Device::use();
  secondsToLogin();      // fills the cache
  double shortest = 60;  // other programs hold up the threads that load
  for (auto _ : state) shortest = std::min(shortest, secondsToLogin());
  judge(state, {{"shortest", shortest, barsPace + 1, "s"}});
}
BENCHMARK(StartToLogin)->Iterations(5)->Unit(benchmark::kMillisecond);

/// One frame, and its processor time outside the driver.
double frame() {
  driverSeconds = 0;
  Renderer renderer;
  const double seconds = secondsOf([&] {
    Director::update(frameTime.count());
    renderer.begin(Director::visibleSize(), color::black);
    Director::runningScene()->visit(renderer);
  });
  const double ours = seconds - driverSeconds;
  renderer.finish();
  return ours;
}

/// Up to the heroes, who are chosen in turn; at the pace of the game, for threads load ahead.
void DearestFrame(benchmark::State& state) {
  Device::use();
  if (!GGAME::chooseFamily("touch").empty()) return state.SkipWithError("there is no touch interface");
  setLogSink([](Str) {});
  for (const char* name : {"沈青", "兰"}) GASSIST::GChoiceRoleMgr::getInstance()->roleAdd(name, 1, 1, 1, "", "", "");
  auto* models = GMODEL::ModelManager::getInstance();
  Director::openWindow("benchmark");
  Director::runScene(GGAME::GSceneInit::create());
  double dearest = 0;
  int login = 0, heroes = 0;  // frames of their scenes
  for (auto _ : state) {
    while (heroes < 300) {
      const auto next = steady_clock::now() + frameTime;
      dearest = std::max(dearest, frame());
      if (runs<GGAME::MainSceneMobile>() && ++login == 180) models->getLoginModel()->notify->onLoginSuccess();
      if (runs<GGAME::RoleSceneMobile>() && ++heroes % 60 == 0) models->getRoleModel()->selectRole(heroes / 60 % 2);
      std::this_thread::sleep_until(next);
    }
  }
  judge(state, {{"dearest", dearest * 1e3, 8}});
}
BENCHMARK(DearestFrame)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
