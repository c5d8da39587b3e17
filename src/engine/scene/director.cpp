/*
 * Carries the program from frame to frame and holds the window, the GL context and the running
 * scene in one State. A frame has a fixed order: clock, system events, input handlers, posted
 * functions, audio, schedule, scene change, deletions, then drawing. A scene asked for while
 * another runs is only stored, and takes over near the end of the frame, after the handlers and
 * the schedule are through. step() and update() share this order up to the drawing, which update()
 * leaves out.
 */
#include "engine/scene/director.h"

#include <GLES2/gl2.h>
#include <SDL.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/gfx/renderer.h"
#include "engine/gfx/viewport.h"
#include "engine/io/audio.h"
#include "engine/scene/application.h"
#include "engine/scene/dispatcher.h"
#include "engine/scene/ime.h"
#include "engine/scene/systeminput.h"

namespace engine::Director {

namespace {
constexpr Size usualSize{1280, 720};

struct State {
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  Size size = usualSize;
  bool isHidden = false;
  bool isStale = false;  // the back buffer holds nothing of worth: the frame was handed over, or never drawn

  // `next` is a request not yet carried out. `last` keeps the scene just left alive until the
  // frame's deletions are done.
  RefPtr<Scene> scene, next, last;
  bool ended = false;
  double clockRest = 0;  // of a millisecond
};
// Made on first use and never freed, so it outlives static objects that may still ask for it at
// exit.
State& state() {
  static auto* only = new State;
  return *only;
}

Size wantedSize() {
  int width = 0, height = 0;
  const char* wanted = std::getenv("ENGINE_WINDOW");
  if (!wanted) return usualSize;
  // Both numbers must be there and lie between 1 and 16384, else the usual size is taken and the
  // log says so.
  if (std::sscanf(wanted, "%dx%d", &width, &height) == 2 && width > 0 && height > 0 && width <= 16384 &&
      height <= 16384) {
    return {float(width), float(height)};
  }
  log("ENGINE_WINDOW should read like 1600x900, not \"%s\"", wanted);
  return usualSize;
}

void setAttributes() {
  const GLAttributes wanted = Application::current() ? Application::current()->glAttributes() : GLAttributes();
  const std::pair<SDL_GLattr, int> attributes[] = {
      {SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
      {SDL_GL_CONTEXT_MAJOR_VERSION, 2},
      {SDL_GL_CONTEXT_MINOR_VERSION, 0},
      {SDL_GL_RED_SIZE, wanted.red},
      {SDL_GL_GREEN_SIZE, wanted.green},
      {SDL_GL_BLUE_SIZE, wanted.blue},
      {SDL_GL_ALPHA_SIZE, wanted.alpha},
      {SDL_GL_DEPTH_SIZE, wanted.depth},
      {SDL_GL_STENCIL_SIZE, wanted.stencil},
      {SDL_GL_MULTISAMPLEBUFFERS, wanted.samples > 0},
      {SDL_GL_MULTISAMPLESAMPLES, wanted.samples},
  };
  for (auto [attribute, value] : attributes) SDL_GL_SetAttribute(attribute, value);
}

void setHidden(bool hidden) {
  // Only a real change goes on: a window reported as hidden and then as minimised calls
  // didEnterBackground() once.
  if (std::exchange(state().isHidden, hidden) == hidden) return;
  // This only queues the cancellations. Events are taken before handleEvents() runs, so the
  // widgets hear of them in the same frame.
  if (hidden) Dispatcher::cancelAllTouches();
  Application* application = Application::current();
  if (!application) return;
  hidden ? application->didEnterBackground() : application->willEnterForeground();
}

/// The player and the window manager give the window any size. The scene keeps its own, and is scaled.
void followWindowSize() {
  int width = 0, height = 0;
  SDL_GetWindowSize(state().window, &width, &height);
  Viewport::setWindowSize({float(width), float(height)});
}

void takeSystemEvents() {
  if (!hasWindow()) return;
  SDL_PumpEvents();
  SDL_Event event;
  const auto next = [&event](SDL_eventaction action) {
    return SDL_PeepEvents(&event, 1, action, SDL_FIRSTEVENT, SDL_LASTEVENT) > 0;
  };
  // Quitting is picked out of the queue first, because the loop below may stop at an event that
  // has to wait.
  if (SDL_PeepEvents(&event, 1, SDL_GETEVENT, SDL_QUIT, SDL_QUIT) > 0) end();  // whatever else waits
  Input::FreshPresses presses;
  // Looks before it takes: an event that must wait stays at the head of SDL's queue, and those
  // behind it keep their order for the next frame.
  while (next(SDL_PEEKEVENT) && !presses.mustWait(event) && next(SDL_GETEVENT)) {
    presses.note(event);
    if (event.type == SDL_WINDOWEVENT) {
      const auto what = event.window.event;
      if (what == SDL_WINDOWEVENT_SIZE_CHANGED) followWindowSize();
      if (what == SDL_WINDOWEVENT_FOCUS_LOST) Dispatcher::push({InputEvent::WindowLeft});
      if (what == SDL_WINDOWEVENT_HIDDEN || what == SDL_WINDOWEVENT_MINIMIZED) setHidden(true);
      if (what == SDL_WINDOWEVENT_SHOWN || what == SDL_WINDOWEVENT_RESTORED) setHidden(false);
    } else {
      Input::takeSystemEvent(event);
    }
  }
}

// The clock counts whole milliseconds, so the rounding error is carried over. Three frames of 1/60
// s advance it by 17, 16 and 17, which makes 50 ms, where plain rounding would give 51.
void moveClock(float dt) {
  auto& rest = state().clockRest;
  rest += double(dt) * 1000;
  const double whole = std::round(rest);
  rest -= whole;
  Clock::advance(int64_t(whole));
}

/// Runs the hooks; what they ask for waits for the next frame.
void enter(RefPtr<Scene> scene) {
  auto& s = state();
  // Set before the hooks run, so that runScene() called from one of them finds a scene running and
  // stores its request instead of entering at once.
  s.scene = scene;
  scene->enterStage();
  scene->settleOnStage();
}

void changeScene() {
  auto& s = state();
  if (!s.next) return;
  // Emptied before any hook runs: a request made while leaving or entering is then a new one, and
  // isn't lost.
  const RefPtr<Scene> next = std::move(s.next);
  s.last = s.scene;
  s.last->leaveStage();
  enter(next);
}

void drawScene() {
  auto& s = state();
  Renderer renderer;
  renderer.begin(s.size, color::black, Viewport::scale(s.size));
  if (s.scene) s.scene->visit(renderer);
  renderer.finish();
  Textures::freeNames();
  s.isStale = false;
}

/// The offscreen driver has nobody to show a picture to, and swapping would lose it.
bool hasScreen() { return std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") != 0; }
}  // namespace

// Window

bool openWindow(Str name, Str title) {
  auto& s = state();
  // A second call changes nothing, neither the name nor the title.
  if (s.window) return true;
  // The final 0 keeps a value that the environment already has.
  setenv("SDL_VIDEO_X11_WMCLASS", name.c_str(), 0);
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // fingers and the mouse are told apart
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    log("there is no screen: %s", SDL_GetError());
    return false;
  }
  // SDL reads these when it makes the window and the context, so they have to be set before both.
  setAttributes();
  const Size size = wantedSize();
  s.window = SDL_CreateWindow((title.empty() ? name : title).c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              int(size.width), int(size.height), SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE);
  s.context = s.window ? SDL_GL_CreateContext(s.window) : nullptr;
  // The context is null as well when the window failed, so one test covers both cases. Whatever
  // was made is undone, and a later call may try again.
  if (!s.context) {
    log("no window can be opened: %s", SDL_GetError());
    if (s.window) SDL_DestroyWindow(std::exchange(s.window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return false;
  }
  SDL_GL_SetSwapInterval(1);
  SDL_StopTextInput();  // until somebody edits a text
  // The scene keeps this size for as long as the window lives. Later resizing reaches only the
  // Viewport.
  s.size = size;
  followWindowSize();
  Renderer::setContext(true);
  return true;
}

bool hasWindow() { return state().window != nullptr; }

Size visibleSize() { return state().size; }

Vec2 visibleOrigin() { return {}; }

Size winSize() { return state().size; }

Size frameSize() { return state().size; }

void setHeadlessSize(Size size) {
  if (!hasWindow()) state().size = size;
}

void setCursorVisible(bool visible) {
  if (hasWindow()) SDL_ShowCursor(visible ? SDL_ENABLE : SDL_DISABLE);
}

RefPtr<Image> capture() {
  if (!Renderer::hasContext()) return nullptr;
  // After a swap or an update() the back buffer can't be relied on, so the scene is drawn once
  // more before it is read.
  if (state().isStale) drawScene();
  const Size window = Viewport::windowSize(state().size);
  const int width = int(window.width), height = int(window.height);
  const size_t row = size_t(width) * 4;
  std::vector<uint8_t> pixels(row * size_t(height)), spare(row);
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  // Swaps rows from the outside in. With 5 rows, 0 and 4 change places, then 1 and 3, and the
  // middle one stays.
  for (size_t y = 0; y < size_t(height) / 2; ++y) {  // GL counts rows from the bottom
    uint8_t *upper = &pixels[y * row], *lower = &pixels[(size_t(height) - 1 - y) * row];
    std::memcpy(spare.data(), upper, row);
    std::memcpy(upper, lower, row);
    std::memcpy(lower, spare.data(), row);
  }
  return Image::fromPixels(width, height, std::move(pixels));
}

// Scenes

void runScene(RefPtr<Scene> scene) {
  if (!scene) return;
  if (state().scene) {
    state().next = std::move(scene);
  } else {
    enter(std::move(scene));
  }
}

void replaceScene(RefPtr<Scene> scene) { runScene(std::move(scene)); }

Scene* runningScene() { return state().scene; }

bool isChangingScene() { return state().next != nullptr; }

// Frames

static void advance(float dt) {
  auto& s = state();
  // Written as a negated test so that NaN fails it too. Negative, infinite and NaN steps all count
  // as 0, which keeps them out of the clock's rest.
  if (!(dt >= 0 && std::isfinite(dt))) dt = 0;
  moveClock(dt);
  takeSystemEvents();
  Dispatcher::handleEvents();
  frame::runPosted();
  Audio::update();
  Schedule::advance(dt);
  changeScene();
  frame::runDeletions();
  // Let go only after the deletions, so the old scene outlives everything that ran in the frame of
  // the change.
  s.last = nullptr;
}

void update(float dt) {
  advance(dt);
  Textures::freeNames();
  state().isStale = true;
}

void step(float dt) {
  advance(dt);
  auto& s = state();
  if (!hasWindow()) return;
  // A hidden window stops the drawing alone: time, events and the schedule have moved on above.
  if (s.isHidden) return Textures::freeNames();
  drawScene();
  if (!hasScreen()) return glFinish();  // the driver hoards frames that nobody takes
  SDL_GL_SwapWindow(s.window);
  s.isStale = true;
}

bool isHidden() { return state().isHidden; }

void end() { state().ended = true; }

bool hasEnded() { return state().ended; }

void setMouseEvents(bool on) { Dispatcher::setMouseEvents(on); }

void purgeCachedData() {
  Frames::purge();
  Textures::purge();
}

void reset() {
  auto& s = state();
  // Cleared here and again below, since the hooks of the scene that leaves may ask for another
  // one.
  s.next = nullptr;
  if (s.scene) s.scene->leaveStage();
  s.scene = s.next = s.last = nullptr;
  s.ended = false;
  // Undoes setHeadlessSize(). An open window keeps the size it was made with.
  if (!s.window) s.size = usualSize;
  frame::forgetPosted();
  frame::runDeletions();
  Dispatcher::reset();
  TextInput::reset();
  purgeCachedData();
  Textures::freeNames();
}

}  // namespace engine::Director
