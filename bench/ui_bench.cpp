// The HUD and the windows, with a table of 20,000 goods. By touch, or with FAMILY=desktop in the environment.
// Times are those of whole frames, with the world below. The benchmarks go on where the one before has ended.
#include <fstream>

#include "Client.h"
#include "data/GGoodsConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "scene/GSceneGame.h"
#include "ui/common/root/GameRoot.h"

namespace {

using engine::Vec2;
using GGAME::WindowId;
using Target = Player::Target;

const std::string family = getenv("FAMILY") ? getenv("FAMILY") : "touch";
const bool byTouch = family == "touch";

GGAME::GameRoot& root() { return *GGAME::GameRoot::running(); }

void enlargeGoodsTable() {
  std::ifstream file("sample/data/config/cfg_goods.json");
  std::string table(std::istreambuf_iterator<char>(file), {});
  table.erase(table.rfind(']'));
  for (int id = 30'000; id < 50'000; ++id) {
    const std::string number = std::to_string(id);
    table +=
        R"(,{"id": ")" + number + R"(", "name": "Trinket )" + number + R"(", "type": ")" + (id % 2 ? "3" : "4") + "\"}";
  }
  table += ']';
  GSET::GGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  GGAME::GControllerSettingMenu::getInstance()->delayReadGood();
}

Client& client() {
  static Client* const one = [] {
    auto* made = new Client(family);
    enlargeGoodsTable();
    made->player.entersWorld(made->hero.name);
    made->sendEverybodyAway();
    return made;
  }();
  return *one;
}
Player& player() { return client().player; }

double longestFrameOf(const Client::Work& doing) { return client().framesOf(doing).longest(); }
double timeOfTap(const Target& target) {
  return longestFrameOf([&] { player().taps(target), player().lets(0.3f); });
}
/// With the longest of the frames that follow, one of which draws it first.
double timeOf(const Client::Work& call) {
  const double own = secondsOf(call) * 1e3;
  return own + longestFrameOf([] { player().lets(0.3f); });
}

void Entering(benchmark::State& state) {
  Player& player = client().player;
  GMODEL::models()->getPanelModel()->onOutGame();
  player.waitsFor("Your heroes");
  player.lets(1);
  player.taps(client().hero.name);
  player.lets(1);
  player.presses("Enter the world");
  for (auto _ : state) {
    const Frames frames = client().framesOf([&] {
      player.releases();
      player.waitsUntil([] { return engine::Director::runningScene()->name() == GGAME::GSceneGame::sceneName; });
      player.lets(0);
    });
    judge(state, {{"from the tap to the first frame", frames.total(), 300}});
  }
}
BENCHMARK(Entering)->Iterations(1);

void HudAtRest(benchmark::State& state) {
  player().lets(20);  // the greetings fade
  for (auto _ : state) {
    const Frames frames = client().play([] {});
    judge(state, {{"average", frames.average(), 0.3}, {"in 600 frames", double(frames.allocations), 0, "allocations"}});
  }
}
BENCHMARK(HudAtRest)->Iterations(1);

void BagAndTip(benchmark::State& state) {
  const Target sabre = named("bag/panel1");
  for (auto _ : state) {
    const double bag = timeOf([] { root().open(WindowId::Bag); });
    const double tip = longestFrameOf([&] {
      byTouch ? player().taps(sabre) : player().hovers(sabre);
      player().waitsFor("Forged at the north wall.");
    });
    judge(state, {{"bag", bag, 8}, {"tip", tip, 8}});
  }
  player().taps(named("bag/close"));
}
BENCHMARK(BagAndTip)->Iterations(1);

/// Each for the first time, so the late ones are made too.
void EveryWindow(benchmark::State& state) {
  constexpr int mostPages = 4;
  const auto quickestFrame = [] { return std::ranges::min(client().play([] {}).times); };
  const double before = quickestFrame();
  for (auto _ : state) {
    double slowest = 0, slowestPage = 0;
    std::string name;
    for (int id = 0; id < int(WindowId::Count); ++id) {
      GGAME::WindowFrame* window = nullptr;
      const double time = timeOf([&] {
        if ((window = root().window(WindowId(id)))) window->showView();
      });
      if (!window) continue;
      if (time > slowest) slowest = time, name = "the slowest (id " + std::to_string(id) + ")";
      for (int page = 0; page < mostPages; ++page)
        slowestPage = std::max(slowestPage, timeOf([&] { window->updateTitle(page); }));
      window->closeView();
    }
    judge(state, {{name.c_str(), slowest, 16},
                  {"page", slowestPage, 16},
                  {"all hidden again, against before", quickestFrame() / before, 1.2, "times"}});
  }
}
BENCHMARK(EveryWindow)->Iterations(1);

int nodesOf(const engine::Node& node) {
  int count = 1;
  for (const auto& child : node.children()) count += nodesOf(*child);
  return count;
}

/// Opens a list of all goods by that button, and scrolls it.
void judgeGoodsList(benchmark::State& state, WindowId id, const Target& opener, const std::string& list) {
  const Target first = Target("Small Red Potion").in(list);
  const double opening = timeOfTap(opener);
  player().waitsFor(first);
  const Vec2 top = screen::find(first).value_or(Vec2{}), below = top - Vec2{0, 100};
  const int nodes = nodesOf(*root().window(id));
  const double scrolling = longestFrameOf([&] {
    for (int i = 0; i < 10; ++i) byTouch ? player().drags(below, top) : player().turnsWheel(below, 10);
    player().waitsUntil([&] { return !player().sees(first); }, 1);
  });
  judge(state, {{"opening", opening, 16},
                {"scrolling", scrolling, 16},
                {"new", double(nodesOf(*root().window(id)) - nodes), 0, "nodes"}});
  root().window(id)->closeView();
}

void SettingsTabs(benchmark::State& state) {
  root().open(WindowId::Settings);
  for (auto _ : state)
    judge(state, {{"protection", timeOfTap(named("settings/panel1")), 16},
                  {"skills", timeOfTap(named("settings/panel2")), 16}});
  root().open(WindowId::Settings);
}
BENCHMARK(SettingsTabs)->Iterations(1);

void SettingsGoods(benchmark::State& state) {
  root().open(WindowId::Settings);
  for (auto _ : state) judgeGoodsList(state, WindowId::Settings, named("settings/panel3"), "settings/list");
}
BENCHMARK(SettingsGoods)->Iterations(1);

void GMGoods(benchmark::State& state) {
  root().open(WindowId::GM);
  for (auto _ : state) judgeGoodsList(state, WindowId::GM, named("gm_make_goods2/field1"), "rows");
}
BENCHMARK(GMGoods)->Iterations(1);

double longestFrameOfAFlood() {
  constexpr int nearby = 3;
  int frames = 0, lines = 0;
  const auto hundredASecond = [&] {
    for (++frames; lines < frames * 100 / 60; ++lines) {
      const std::string text = "Selling " + std::to_string(lines) + " boar tusks by the north gate, cheap, ask me";
      client().hero.tell(sample::Message(sample::ExtNotifyId::ReceiveChatMsg).u8(nearby).s8("Hazel").u16(30).s16(text));
    }
  };
  const double longest = client().play(hundredASecond).longest();
  player().waitsFor("boar tusks");
  return longest;
}

void HundredChatLinesASecond(benchmark::State& state) {
  for (auto _ : state) {
    const Goal onHud{"longest frame", longestFrameOfAFlood(), 8};
    if (!byTouch) {
      judge(state, {onHud});
      continue;
    }
    judge(state,
          {onHud, {"opening the panel", timeOfTap(named("chatLines")), 8}, {"in it", longestFrameOfAFlood(), 8}});
  }
}
BENCHMARK(HundredChatLinesASecond)->Iterations(1);

}  // namespace
