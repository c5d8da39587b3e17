// The HUD and the windows, with a table of 20,000 goods. By touch, or with FAMILY=desktop, classic or
// classic-touch in the environment.
// Times are those of whole frames, with the world below. The benchmarks go on where the one before has ended.
#include <fstream>

#include "Client.h"
#include "data/GGoodsConfigMgr.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/trade/TradeModel.h"
#include "net/GNetReqeustMgr.h"
#include "sample/server/guild/Guilds.h"
#include "sample/server/npc/Npcs.h"
#include "scene/GSceneGame.h"
#include "ui/classic/gm/GDlgGM.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/common/root/GameRoot.h"
#include "world/map/GMapTool.h"

namespace {

using engine::Vec2;
using GGAME::WindowId;
using Target = Player::Target;

// Constants of one file are set in the order they are written, so this one must stay above the two
// that are taken from it. With "classic-touch" both of those are true.
const std::string family = Client::chosenFamily();
const bool byTouch = family.ends_with("touch"), isClassic = family.starts_with("classic");
constexpr const char* stallKeeper = "Aunt Mei";

GGAME::GameRoot& root() { return *GGAME::GameRoot::running(); }

// Adds 20,000 rows to the table of the sample and has the client read the whole again.
void enlargeGoodsTable() {
  std::ifstream file("sample/data/config/cfg_goods.json");
  std::string table(std::istreambuf_iterator<char>(file), {});
  // The closing bracket goes, so that more rows can follow. Each of them starts with a comma, as
  // the file has rows before them.
  table.erase(table.rfind(']'));
  for (int id = 30'000; id < 50'000; ++id) {
    const std::string number = std::to_string(id);
    // Odd ids become type 3 and even ones type 4, so 30,001 is a 3 and 30,002 a 4.
    table +=
        R"(,{"id": ")" + number + R"(", "name": "Trinket )" + number + R"(", "type": ")" + (id % 2 ? "3" : "4") + "\"}";
  }
  table += ']';
  GSET::GGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  // Comes after the reading, so that the settings see the enlarged table.
  GGAME::GControllerSettingMenu::getInstance()->delayReadGood();
}

// Made at the first call and shared by the benchmarks, which is why each has to leave the screen
// as the next expects it. It is held by a pointer that is not deleted, so no destructor runs at
// exit.
Client& client() {
  static Client* const one = [] {
    auto* made = new Client(family);
    // The table is enlarged before the hero enters, so entering already takes place with it.
    enlargeGoodsTable();
    made->player.entersWorld(made->hero.name);
    // The classic benchmarks look the stall keeper up and visit her, so she is spared there.
    made->sendEverybodyAway(isClassic ? stallKeeper : "");
    return made;
  }();
  return *one;
}
Player& player() { return client().player; }

double longestFrameOf(const Client::Work& doing) { return client().framesOf(doing).longest(); }
// The 0.3 seconds after the tap belong to the measured frames, so what the tap sets off a little
// later counts too.
double timeOfTap(const Target& target) {
  return longestFrameOf([&] { player().taps(target), player().lets(0.3f); });
}
/// With the longest of the frames that follow, one of which draws it first.
double timeOf(const Client::Work& call) {
  // The call runs outside of a frame, so its own time is added to the longest frame after it. A
  // call of 5 ms with a longest frame of 7 ms gives 12.
  const double own = secondsOf(call) * 1e3;
  return own + longestFrameOf([] { player().lets(0.3f); });
}

// Leaves the world first, goes back to the choice of heroes and picks the same hero again. None of
// this is timed.
void Entering(benchmark::State& state) {
  Player& player = client().player;
  GMODEL::models()->getPanelModel()->onOutGame();
  player.waitsFor("Your heroes");
  player.lets(1);
  player.taps(client().hero.name);
  player.lets(1);
  // The button is held down here and let go within the measured part, since the release is what
  // sets off the entering.
  player.presses("Enter the world");
  for (auto _ : state) {
    const Frames frames = client().framesOf([&] {
      player.releases();
      // The name of the running scene tells when the change is done. One more step follows, so
      // that the first frame of the new scene is included.
      player.waitsUntil([] { return engine::Director::runningScene()->name() == GGAME::GSceneGame::sceneName; });
      player.lets(0);
    });
    // The total is judged, not the longest frame, because the player waits through all of them.
    judge(state, {{"from the tap to the first frame", frames.total(), 300}});
  }
}
BENCHMARK(Entering)->Iterations(1);

void HudAtRest(benchmark::State& state) {
  // Anything that still fades or moves would add to the average and to the allocations, of which
  // none are allowed.
  player().lets(20);  // the greetings fade
  for (auto _ : state) {
    const Frames frames = client().play([] {});
    judge(state, {{"average", frames.average(), 0.3}, {"in 600 frames", double(frames.allocations), 0, "allocations"}});
  }
}
BENCHMARK(HudAtRest)->Iterations(1);

// The two times are taken in this order because the tip belongs to an item of the open bag.
void BagAndTip(benchmark::State& state) {
  const Target sabre = named("bag/panel1");
  for (auto _ : state) {
    const double bag = timeOf([] { root().open(WindowId::Bag); });
    const double tip = longestFrameOf([&] {
      // Under a finger there is no hovering, so a tap brings the tip there. The wait for its text
      // is part of the measured frames.
      byTouch ? player().taps(sabre) : player().hovers(sabre);
      player().waitsFor("Forged at the north wall.");
    });
    judge(state, {{"bag", bag, 8}, {"tip", tip, 8}});
  }
  // The next benchmarks start without the bag.
  player().taps(named("bag/close"));
}
BENCHMARK(BagAndTip)->Iterations(1);

// Buying and selling

void NpcPageOf200Items(benchmark::State& state) {
  // Five kinds of items take turns, which gives 40 of each among the 200.
  constexpr const char* kinds[] = {R"("text": "Tea")", R"("text": "More", "event": "more")", R"("goodId": "1002")",
                                   R"("butId": "1", "text": "Buy", "event": "buy")", R"("imgId": "3")"};
  std::string page = R"({"info": {"w": "440", "h": "440"}, "data": [)";
  for (int i = 0; i < 200; ++i) {
    // Ten columns of 42 and twenty rows of 20 fit the page of 440 by 440. Item 57 is at x = 7 * 42
    // = 294 and y = 5 * 20 = 100. The last item closes the list and the page instead of adding a
    // comma.
    page += R"({"w": "42", "h": "20", "x": ")" + std::to_string(i % 10 * 42) + R"(", "y": ")" +
            std::to_string(i / 10 * 20) + "\", " + kinds[i % std::size(kinds)] + (i < 199 ? "}," : "}]}");
  }
  const auto open = [&] { root().openNpcPage(GGAME::NpcSlot::Main, "Mo", 10000, page); };
  player().lets(0);
  // A braced list is evaluated from left to right, so the second call finds the page of the first
  // still open. The same order is relied on in the lists below.
  for (auto _ : state) judge(state, {{"opening", timeOf(open), 16}, {"in place of another", timeOf(open), 16}});
  // Shows that the page was really built from this text.
  player().waitsFor("More");
  root().closeNpcPage(GGAME::NpcSlot::Main);
}
BENCHMARK(NpcPageOf200Items)->Iterations(1);

constexpr int wares[] = {10, 22, 26, 60, 110, 204, 1002, 1010, 1100, 1200, 1203, 1300};
// The twelve goods repeat over the cells: cell 13 gets wares[1], which is 22.
sample::Goods ware(int cell) { return sample::Goods::fresh(wares[size_t(cell) % std::size(wares)]); }

void FullStoragePage(benchmark::State& state) {
  // Two pages of 49 cells are filled, so the second page is as full as the first.
  for (int cell = 0; cell < 2 * 49; ++cell) client().hero.put(sample::Store, cell, ware(cell));
  player().lets(0.5f);
  for (auto _ : state)
    judge(state, {{"opening", timeOf([] { root().open(WindowId::Store); }), 16},
                  {"the next", timeOfTap(named("panelPage2")), 16}});
  // Cells count from 0, so number 49 is the first of the second page. Its icon proves that the
  // page was turned.
  player().waitsFor(named("store/panel49/icon"));
  // The bag is closed as well, since it can have been opened beside the storage.
  for (WindowId id : {WindowId::Store, WindowId::Bag}) root().window(id)->closeView();
}
BENCHMARK(FullStoragePage)->Iterations(1);

/// Of the frames in which the client hears this.
double timeOfNews(const sample::Message& message) {
  // Telling and waiting are one piece of work, so the frame that takes the message in is among the
  // measured ones.
  return longestFrameOf([&] { client().hero.tell(message), player().lets(0.3f); });
}

void FullStall(benchmark::State& state) {
  engine::Json offers;
  for (int cell = 0; cell < 20; ++cell) offers.append(ware(cell).json(cell));
  // The message is put together beforehand, so the server's work on it is not counted.
  const auto stall = sample::Message(sample::ExtNotifyId::RemoteTGStallInfoResp).u16(900).u8(10).s16(offers.print());
  for (auto _ : state) judge(state, {{"opening", timeOfNews(stall), 16}});
  player().waitsFor(named("otherStall/panel20/icon"));
  player().taps(named("otherStall/close"));
}
BENCHMARK(FullStall)->Iterations(1);

// Guilds

/// More than one message holds, so the model is handed them.
void TenThousandGuilds(benchmark::State& state) {
  std::vector<GuildListItem> guilds;
  // The list is built before the measuring, and the model gets the same one in each iteration.
  for (int i = 0; i < 10'000; ++i) guilds.push_back({"Guild " + std::to_string(i), "3/40", "Long Ned"});
  auto* model = GMODEL::models()->getGuildModel();
  player().lets(0);
  for (auto _ : state)
    judge(state, {{"opening", timeOf([&] { model->onGuildList(guilds); }), 16},
                  {"searching", timeOf([&] { model->searchGuild("99"); }), 16}});
  // "Guild 199" has the searched "99" within its name, so it has to be among the results.
  player().waitsFor("Guild 199");
  player().taps(named("GuildTable/close"));
}
BENCHMARK(TenThousandGuilds)->Iterations(1);

// The hero becomes the master, and 499 others fill nine ranks: i / 60 runs from 0 to 8, with the
// last rank holding 480 to 499. A second call would add a second guild.
void leadsAGuildOf500() {
  sample::Guild& crowd = client().world.topic<sample::Guilds>().all().emplace_back("Crowd");
  crowd.members.push_back({client().hero.name, sample::Guild::masterTitle});
  for (int i = 1; i < 500; ++i)
    crowd.members.push_back({"Hand " + std::to_string(i), "Rank " + std::to_string(i / 60)});
}

// The last of the 499 hands, so a search from the front has the longest way.
double timeOfAMemberComing() {
  return timeOfNews(sample::Message(sample::ExtNotifyId::GuildMemberOnlineNotify).s8("Hand 499"));
}

void GuildOf500(benchmark::State& state) {
  leadsAGuildOf500();
  // The window has to be open and show its members before one comes online. That news changes a
  // single line, so its limit is 4 ms and not 16.
  for (auto _ : state)
    judge(state, {{"opening", timeOf([] { GMODEL::models()->getGuildModel()->openGuild(); }), 16},
                  {"the members", timeOfTap("Members"), 16},
                  {"one comes online", timeOfAMemberComing(), 4}});
  player().waitsFor("Hand 1");
  root().window(WindowId::Guild)->closeView();
}
BENCHMARK(GuildOf500)->Iterations(1);

// All windows

/// Each for the first time, so the late ones are made too.
void EveryWindow(benchmark::State& state) {
  // Pages 0 to 3 are tried in each window, whatever number it has.
  constexpr int mostPages = 4;
  // The shortest of the frames is the one least disturbed by other work, so two such values can be
  // compared even if they lie far apart in time.
  const auto quickestFrame = [] { return std::ranges::min(client().play([] {}).times); };
  const double before = quickestFrame();
  for (auto _ : state) {
    double slowest = 0, slowestPage = 0;
    std::string name;
    for (int id = 0; id < int(WindowId::Count); ++id) {
      // The window is looked up within the timed call, because that may be what makes it. It is
      // kept outside for the pages and the closing.
      GGAME::WindowFrame* window = nullptr;
      const double time = timeOf([&] {
        if ((window = root().window(WindowId(id)))) window->showView();
      });
      // Some ids have no window in this family. They count neither as slow nor as quick.
      if (!window) continue;
      // The id goes into the name of the goal, so that the report tells which window to look at.
      if (time > slowest) slowest = time, name = "the slowest (id " + std::to_string(id) + ")";
      for (int page = 0; page < mostPages; ++page)
        slowestPage = std::max(slowestPage, timeOf([&] { window->updateTitle(page); }));
      window->closeView();
    }
    root().window(WindowId::Bag)->closeView();  // other windows have opened it beside them
    // Windows that are hidden but still do work in each frame would show here: 0.5 ms before and
    // 0.65 ms now give 1.3, which is over the limit.
    judge(state, {{name.c_str(), slowest, 16},
                  {"page", slowestPage, 16},
                  {"all hidden again, against before", quickestFrame() / before, 1.2, "times"}});
  }
}
BENCHMARK(EveryWindow)->Iterations(1);

// The node itself and everything below it, so a node without children gives 1.
int nodesOf(const engine::Node& node) {
  int count = 1;
  for (const auto& child : node.children()) count += nodesOf(*child);
  return count;
}

/// Opens a list of all goods by that button, and scrolls it.
void judgeGoodsList(benchmark::State& state, WindowId id, const Target& opener, const std::string& list) {
  // The first item serves twice: its appearance tells that the list is open, and its disappearance
  // that the list has moved.
  const Target first = Target("Small Red Potion").in(list);
  const double opening = timeOfTap(opener);
  player().waitsFor(first);
  // The height counts upwards, so subtracting 100 gives a point further down. Dragging from there
  // to the top moves the list on by about that much.
  const Vec2 top = screen::find(first).value_or(Vec2{}), below = top - Vec2{0, 100};
  // Counted when the list is open and before it moves. The difference at the end shows whether
  // scrolling made new nodes instead of using the rows it has.
  const int nodes = nodesOf(*root().window(id));
  const double scrolling = longestFrameOf([&] {
    for (int i = 0; i < 10; ++i) byTouch ? player().drags(below, top) : player().turnsWheel(below, 10);
    // Waits at most a second for the first item to leave. Without that a list that stands still
    // would pass as a quick one.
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
  // Both lists of goods, this one and the GM's, go through the same steps and have the same
  // limits.
  for (auto _ : state) judgeGoodsList(state, WindowId::Settings, named("settings/panel3"), "settings/list");
}
BENCHMARK(SettingsGoods)->Iterations(1);

void GMGoods(benchmark::State& state) {
  root().open(WindowId::GM);
  for (auto _ : state) judgeGoodsList(state, WindowId::GM, named("gm_make_goods2/field1"), "rows");
}
BENCHMARK(GMGoods)->Iterations(1);

// Strangers call out their goods while the frames are measured. Both chat views, on the HUD and in
// the panel, are tested with it.
double longestFrameOfAFlood() {
  constexpr int nearby = 3;
  int frames = 0, lines = 0;
  const auto hundredASecond = [&] {
    // Catches up with 100 lines for 60 frames. By whole division frame 1 brings the total to 1,
    // frame 2 to 3, frame 3 to 5 and frame 60 to 100, so a frame sends one or two.
    for (++frames; lines < frames * 100 / 60; ++lines) {
      const std::string text = "Selling " + std::to_string(lines) + " boar tusks by the north gate, cheap, ask me";
      client().hero.tell(sample::Message(sample::ExtNotifyId::ReceiveChatMsg).u8(nearby).s8("Hazel").u16(30).s16(text));
    }
  };
  const double longest = client().play(hundredASecond).longest();
  // A chat that shows nothing would be quick, so a line must be in sight.
  player().waitsFor("boar tusks");
  return longest;
}

void HundredChatLinesASecond(benchmark::State& state) {
  for (auto _ : state) {
    // Measured before the panel is opened by the list further down. Off the touch screen this is
    // the sole result.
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

// The classic families. Each panel is opened for the first time.

using GGAME::Panel;

GGAME::ClassicRoot& classic() { return *GGAME::ClassicRoot::running(); }
// Looked up by her name among the heroes of the world, which works as she wasn't sent away.
const sample::Hero& keeper() { return *client().world.hero(stallKeeper); }

/// Of the step that brings this into sight.
Goal opening(const char* what, const Target& shown, const Client::Work& step) {
  // Work left from the step before gets its frame first, so it isn't counted here.
  player().lets(0);
  const double time = timeOf(step);
  player().waitsUntil([&] { return player().sees(shown); }, 1);
  // A panel that doesn't appear within the second would give a fine time, so the whole run ends
  // instead.
  if (player().isStuck()) std::abort();
  return {what, time, 16};
}
// This switches the panel over, so it has to be hidden when the step begins.
Goal opening(const char* what, const Target& shown, Panel id) {
  return opening(what, shown, [id] { classic().toggle(id); });
}
// The tap is timed by itself. The call with an empty step then checks that the panel is in sight,
// and the larger of both times is taken.
Goal opening(const char* what, const Target& shown, const Target& button) {
  const double time = timeOfTap(button);
  return {what, std::max(time, opening(what, shown, [] {}).measured), 16};
}

// Asks for panels that exist already, so none is made here and its first opening stays for the
// benchmark that measures it.
void hidesClassicPanels() {
  for (int id = 0; id < int(Panel::Count); ++id)
    if (engine::Node* panel = classic().existing(Panel(id))) panel->setVisible(false);
  player().lets(0.3f);
}

/// The hero comes up to whoever stands there.
Target figureOn(GCORE::GCell cell) {
  // An open panel would catch the tap that is meant for the figure.
  hidesClassicPanels();
  // For somebody at 32, 19 the hero is put at 30, 20: close enough to talk, but not in the way of
  // the tap.
  client().world.carry(client().hero, {client().hero.map, {cell.x - 2, cell.y + 1}});
  // Gives the view time to come to rest, as the position on the screen is worked out next.
  player().lets(2);
  // The tap goes 30 above the point of the cell, onto the figure and not at its feet.
  return GASSIST::GMapTool::cellPos2worldPosWithScale(cell) + Vec2{0, 30};
}
Target figureOf(const char* npc) { return figureOn(client().world.topic<sample::Npcs>().named(npc)->cell); }

void ClassicGoods(benchmark::State& state) {
  const auto looksAtTheSabre = [] {
    byTouch ? player().taps(named("bag/cell0")) : player().hovers(named("bag/cell0"));
    player().waitsFor("Forged at the north wall.");
  };
  // The bag comes first in the list, so its cell 0 is there when the tip is asked for.
  for (auto _ : state)
    judge(state, {opening("bag", named("bag"), Panel::Bag), {"tip", longestFrameOf(looksAtTheSabre), 16}});
  hidesClassicPanels();
}

void ClassicCharacter(benchmark::State& state) {
  // One button turns the pages, so state, attributes and skills must be opened in the order in
  // which they follow each other.
  const Target next = named("character/page_down");
  // The request goes to the server, so the time until the answer is shown includes its way there
  // and back.
  const auto looksAtHer = [] { GNET::GNetReqeustMgr::getInstance()->requestLookEquip(keeper().id); };
  // The zodiac is closed before the pages are turned, as it was opened from the first of them.
  for (auto _ : state)
    judge(state, {opening("equipment", named("character"), Panel::Property),
                  opening("zodiac", named("zodiac"), named("character/signs")),
                  {"closing it", timeOfTap(named("zodiac/close")), 16},
                  opening("state", named("character/state"), next),
                  opening("attributes", named("character/attributes"), next),
                  opening("skills", named("character/skills"), next),
                  opening("another's", named("other"), looksAtHer)});
  hidesClassicPanels();
}

void ClassicHudPanels(benchmark::State& state) {
  for (auto _ : state) {
    // Off the touch screen the panels come by their ids and the map by a tap, without anything to
    // close in between.
    if (!byTouch) {
      judge(state, {opening("team", named("teamPanel"), Panel::Team), {"large map", timeOfTap(Vec2{1230, 670}), 16}});
      continue;
    }
    // These are separate statements because of the taps between them, which clear the way for the
    // next panel and aren't timed.
    const Goal team = opening("team", named("teamPanel"), Target("Team").in("side"));
    const Goal map = opening("whole map", named("fullMap"), Target(Vec2{1230, 670}));
    player().taps(Vec2{1100, 400});
    const Goal skills = opening("skills", named("skillSet"), Target("Skill"));
    player().taps(named("skillSet/close"));
    judge(state, {team, map, skills, opening("chat", named("chat/input"), named("chatLines"))});
  }
  hidesClassicPanels();
}

void ClassicNpcs(benchmark::State& state) {
  // 45 cells, numbered 0 to 44. The warehouse counts as opened when the icon of the last one is in
  // sight.
  for (int cell = 0; cell < 45; ++cell) client().hero.put(sample::Store, cell, ware(cell));
  for (auto _ : state)
    judge(state, {opening("talk", "Dents, nicks", figureOf("Smith Tie")),
                  opening("shop", "Long Spear", Target("Show me your blades.")),
                  opening("again", "forge it anew", Target("Something else.")),
                  opening("repair", named("table/ok"), Target("forge it anew")),
                  opening("another talk", "Open my storage.", figureOf("Keeper Mo")),
                  opening("full warehouse", named("store/cell44/icon"), Target("Open my storage."))});
  hidesClassicPanels();
}

void ClassicDeals(benchmark::State& state) {
  // The model is told directly, as if the notice of a trade had come in.
  const auto offersATrade = [] { GMODEL::models()->getTradeModel()->onLaunchNotify(uint16_t(keeper().id)); };
  for (auto _ : state) {
    const Goal mall = opening("mall", named("mall"), Panel::Shop);
    const Goal stall = opening("stall", named("stall"), Panel::Stall);
    // Going to the keeper also hides the mall and the hero's own stall.
    const Goal other = opening("another's", named("remoteStall"), figureOn(keeper().cell));
    judge(state, {mall, stall, other, opening("trade", named("ownOffer"), offersATrade)});
  }
  // Ends the trade, so that it isn't still going on in the benchmarks that follow.
  GMODEL::models()->getTradeModel()->onCanceledNotify();
  hidesClassicPanels();
}

void ClassicPeople(benchmark::State& state) {
  // The third step presses a button of the rankings, so these have to be open by then.
  for (auto _ : state)
    judge(state, {opening("friends", "Madam Yue", Panel::Friends), opening("rankings", named("ranking"), Panel::Rank),
                  opening("the best", Target("Long Ned").in("ranking"), named("ranking/all"))});
  hidesClassicPanels();
}

void ClassicGuildOf500(benchmark::State& state) {
  // The guild must be there before its panel is opened for the first time.
  leadsAGuildOf500();
  for (auto _ : state)
    judge(state, {opening("opening", named("homePage"), Panel::Guild),
                  opening("the members", "Hand 1", named("guild/member")),
                  {"one comes online", timeOfAMemberComing(), 16}});
  hidesClassicPanels();
}

void ClassicSettings(benchmark::State& state) {
  // Each text is on one of the pages, so seeing it shows that the page has changed.
  for (auto _ : state)
    judge(state, {opening("opening", "Hide bodies", Panel::Settings),
                  opening("protection", "Last resort", named("settings/protect")),
                  opening("skills", "Always thrust", named("settings/skill")),
                  opening("goods", "Small Red Potion", named("settings/goods"))});
  hidesClassicPanels();
}

void ClassicGM(benchmark::State& state) {
  // The tool is made by the first call of getDlgGM(), within the timed step.
  const auto opensTool = [] { classic().getDlgGM()->setVisible(true); };
  for (auto _ : state)
    judge(state, {opening("opening", named("gm"), opensTool),
                  opening("all goods", Target("Red Potion").in("gm/list"), named("gm_make_goods2/field1"))});
}

/// They take the place of all above.
[[maybe_unused]] const bool areClassic = isClassic && [] {
  // The names are given without "Classic", and HudAtRest is taken over as it is.
  const std::pair<const char*, void (*)(benchmark::State&)> cases[] = {
      {"HudAtRest", HudAtRest},        {"Goods", ClassicGoods},
      {"Character", ClassicCharacter}, {"HudPanels", ClassicHudPanels},
      {"Npcs", ClassicNpcs},           {"Deals", ClassicDeals},
      {"People", ClassicPeople},       {"GuildOf500", ClassicGuildOf500},
      {"Settings", ClassicSettings},   {"GM", ClassicGM}};
  // Runs while the constants are set, after the benchmarks above have been registered, so it has
  // to stay at the end. In the other families the && skips the whole function.
  benchmark::ClearRegisteredBenchmarks();
  // One iteration, since a panel can be opened for the first time just once.
  for (const auto& [name, run] : cases) benchmark::RegisterBenchmark(name, run)->Iterations(1);
  return true;
}();

}  // namespace
