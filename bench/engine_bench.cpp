// The engine's work in the busiest scene of the game, and what may take long elsewhere.
#include <GLES2/gl2.h>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "Goal.h"
#include "MapScene.h"
#include "SdlQuads.h"
#include "engine/scene/dispatcher.h"
#include "engine/scene/schedule.h"

using namespace engine;

namespace {

void openWindow(benchmark::State& state) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  if (!Director::openWindow("benchmark")) state.SkipWithError("there is no GL");
}

/// Update, sort, transform and batch: all but the calls of GL, which are the driver's time.
void MapFrame(benchmark::State& state) {
  openWindow(state);
  MapScene map;
  const auto draw = [&](int frame) {
    const double start = processorSeconds();
    map.update(frame);
    Schedule::advance(1 / 60.f);
    Renderer renderer;
    renderer.begin(Director::visibleSize(), color::black);
    map.draw(renderer);
    const double passed = processorSeconds() - start;
    renderer.finish();
    glFinish();
    return passed;
  };
  draw(0);  // makes textures and glyphs

  double sum = 0, worst = 0;
  int frame = 0, calls = 0;
  for (auto _ : state) {
    const double passed = draw(++frame);
    state.SetIterationTime(passed);
    sum += passed;
    worst = std::max(worst, passed);
    calls = std::max(calls, Renderer::drawCalls());
  }
  judge(state,
        {{"average", sum / frame * 1e3, 4}, {"worst", worst * 1e3, 8}, {"with", double(calls), 299, "draw calls"}});
}
BENCHMARK(MapFrame)->Iterations(300)->UseManualTime()->Unit(benchmark::kMillisecond);

/// What is in view of the map, in drawing order.
std::vector<Quad> quadsOf(const MapScene& map) {
  std::vector<Quad> quads;
  const auto [right, top] = Director::visibleSize();
  for (auto& node : map.pictures()) {
    const auto* sprite = static_cast<const Sprite*>(node.get());
    const Size size = sprite->getContentSize(), sheet = sprite->texture()->size();
    const Rect cut = sprite->spriteFrame()->rect();
    const auto corner = [&](float x, float y) {
      const Vec2 place = sprite->toWorld({x * size.width, y * size.height});
      return Vertex{{place.x, place.y},
                    {},
                    {(cut.x + x * cut.width) / sheet.width, (cut.y + (1 - y) * cut.height) / sheet.height}};
    };
    const Quad quad{sprite->texture(), {corner(0, 1), corner(1, 1), corner(0, 0), corner(1, 0)}};
    const Vec3 low = quad.corners[2].position, high = quad.corners[1].position;
    if (high.x > 0 && high.y > 0 && low.x < right && low.y < top) quads.push_back(quad);
  }
  return quads;
}

struct CurrentContext {
  SDL_Window* const window = SDL_GL_GetCurrentWindow();
  const SDL_GLContext context = SDL_GL_GetCurrentContext();
  void use() const { SDL_GL_MakeCurrent(window, context); }
};

/// Seconds that frames took, up to the first call of GL and up to the last.
struct FrameTimes {
  std::vector<double> collecting, all;

  template <class Collect, class Draw>
  void add(const CurrentContext& context, Collect collect, Draw draw) {
    context.use();
    const double start = processorSeconds();
    collect();
    collecting.push_back(processorSeconds() - start);
    draw();
    all.push_back(processorSeconds() - start);
    glFinish();
  }
};

/// The same quads given to both, one by one in drawing order.
void QuadsBesideSdl(benchmark::State& state) {
  openWindow(state);
  const CurrentContext ourContext;
  MapScene map;
  map.update(0);
  const std::vector<Quad> quads = quadsOf(map);
  const SdlQuads sdl(Director::visibleSize(), quads);
  if (!sdl.collect() || !sdl.draw()) return state.SkipWithError(SDL_GetError());
  const CurrentContext sdlContext;

  FrameTimes ours, theirs;
  Renderer renderer;
  const auto collect = [&] {
    renderer.begin(Director::visibleSize(), color::black);
    for (auto& [texture, corners] : quads) renderer.drawQuad(texture, nullptr, blendNormal, corners);
  };
  for (auto _ : state) {
    ours.add(ourContext, collect, [&] { renderer.finish(); });
    theirs.add(
        sdlContext, [&] { sdl.collect(); }, [&] { sdl.draw(); });
    state.SetIterationTime(ours.all.back());
  }
  ourContext.use();
  // Both make the same calls of GL, whose time differs by a few hundredths from run to run.
  judge(state, {{"time beside SDL's", median(ours.collecting) / median(theirs.collecting), 1, "times"},
                {"with the driver's", median(ours.all) / median(theirs.all), 1.1, "times"}});
}
BENCHMARK(QuadsBesideSdl)->Iterations(300)->UseManualTime()->Unit(benchmark::kMillisecond);

/// A row of the map comes into sight.
void SpritesFromThePool(benchmark::State& state) {
  const auto layer = Layer::create();
  SpritePool pool(layer);
  measure(state, 0.2e-3, [&] {
    constexpr int row = 51;
    for (int x = 0; x < row; ++x) {
      Sprite* const sprite = pool.create(x, x % 2);
      dress(*sprite, {x, 0}, {96, 64});
      sprite->setPosition(float(x), 0);
    }
    for (int x = 0; x < row; ++x) pool.release(x);
  });
}
BENCHMARK(SpritesFromThePool);

void CharacterWidths(benchmark::State& state) {
  const std::u32string text = U"沈青: 北门已开, 上来吧! Clay Soldier 520/1300, the silent watch";
  measure(state, 1e-3, [&] {
    int sum = 0;
    for (size_t i = 0; i < 10'000; ++i) sum += Fonts::charWidth("Simsun", 12, text[i % text.size()]);
    benchmark::DoNotOptimize(sum);
  });
}
BENCHMARK(CharacterWidths);

/// Each listener looks whether the mouse is over its node.
void MouseMove(benchmark::State& state) {
  Director::runScene(Scene::create());
  Director::setMouseEvents(true);
  int hovered = 0;
  for (int i = 0; i < 400; ++i) {
    const auto node = Node::create();
    const int column = i % 20, row = i / 20;
    node->setPosition(float(column * 60), float(row * 30));
    node->listen(MouseHandlers{.move = [&hovered, node = node.get()](MouseEvent* event) {
      hovered += Rect{0, 0, 50, 25}.contains(node->toLocal(event->location()));
    }});
    Director::runningScene()->addChild(node);
  }
  measure(state, 0.1e-3, [] {
    Input::mouseMove({610, 310});
    Dispatcher::handleEvents();
  });
  if (hovered != int(state.iterations())) state.SkipWithError("not every move was heard");
  Director::reset();
}
BENCHMARK(MouseMove);

void LayoutFilesOf60Nodes(benchmark::State& state) {
  const auto folder = std::filesystem::temp_directory_path() / ("layouts" + std::to_string(getpid()));
  std::filesystem::create_directory(folder);
  const auto file = [&](int number) { return (folder / (std::to_string(number) + ".json")).string(); };
  constexpr int files = 20;
  for (int i = 0; i < files; ++i) {
    std::ofstream(file(i)) << R"({ "size": [360, 200], "layout panel": { "fill": "#202028",)";
    std::ofstream out(file(i), std::ios::app);
    for (int node = 0; node < 29; ++node) {
      out << "\"layout cell" << node << R"(": { "at": [20, "50%"], "size": [56, 56], "fill": "#404050", "touch": true,)"
          << R"( "text name": { "at": ["50%", 5], "text": "Wooden Sword", "fontSize": 12, "pin": "center" } },)";
    }
    out << R"("text title": { "at": ["50%", 184], "text": "Bag" } } })";
  }
  measure(state, 50e-3, [&] {
    for (int i = 0; i < files; ++i) {
      if (!LayoutFile::load(file(i))) state.SkipWithError("a layout file was not read");
    }
  });
  std::filesystem::remove_all(folder);
}
BENCHMARK(LayoutFilesOf60Nodes)->Unit(benchmark::kMillisecond);

/// What this program does when it is started with this word: a test of plain logic.
constexpr char testOnly[] = "test-only";
int firstTest() {
  Director::runScene(Scene::create());
  bool heard = false;
  Director::runningScene()->listen(TouchHandlers{.began = [&](Touch*, Event*) { return heard = true; }});
  Input::tap({100, 100});
  Director::step(0);
  return heard ? 0 : 1;
}

/// Of a program from its start to its end; nothing if it fails.
std::optional<double> secondsOfRunning(std::string program, std::string word = "") {
  char* const arguments[] = {program.data(), word.data(), nullptr};
  pid_t child = 0;
  int result = 1;
  rusage used{};
  if (posix_spawn(&child, program.c_str(), nullptr, nullptr, arguments, environ) == 0) wait4(child, &result, 0, &used);
  if (result != 0) return {};
  const auto seconds = [](const timeval& time) { return double(time.tv_sec) + double(time.tv_usec) * 1e-6; };
  return seconds(used.ru_utime) + seconds(used.ru_stime);
}

/// Up to the end of a first test without a window, against an empty program that loads the same libraries.
void ProgramStart(benchmark::State& state) {
  const std::filesystem::path self = std::filesystem::read_symlink("/proc/self/exe");
  double ours = 1, empty = 1;  // the quickest of each: others on the machine only add to it
  for (auto _ : state) {
    const auto start = secondsOfRunning(self, testOnly), least = secondsOfRunning(self.parent_path() / "nothing");
    if (!start || !least) return state.SkipWithError("a program did not start");
    ours = std::min(ours, *start), empty = std::min(empty, *least);
    state.SetIterationTime(*start);
  }
  judge(state, {{"against an empty program", ours / empty, 1.2, "times"}});
}
BENCHMARK(ProgramStart)->Iterations(50)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace

int main(int count, char** arguments) {
  if (count == 2 && std::string(arguments[1]) == testOnly) return firstTest();
  benchmark::Initialize(&count, arguments);
  benchmark::RunSpecifiedBenchmarks();
}
