// The server's own messages, but cut, forged, repeated, out of order and at the worst moments. The client neither
// crashes nor hangs, its memory has a bound, and it plays on as soon as the server makes sense again.
// What a round has sent, but for the cuts, stands in build/hostile-FAMILY.txt.
#include <sys/time.h>

#include <fstream>
#include <set>

#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "net/Dispatch.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "scene/GSceneGame.h"
#include "support/Damage.h"
#include "trials/HostileForger.h"
#include "trials/Trial.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/common/root/GameRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace {

using namespace GNET::ServerMsgId;
using namespace GNET::ExtNotifyId;
using Exemplars = std::vector<Exemplar>;

constexpr size_t megabyte = 1 << 20;

/// By their ids, which keeps those of one topic together.
const Exemplars& collection() {
  static const Exemplars all = [] {
    Exemplars both = Exemplar::readAll("tests/trials/exemplars/recorded.txt");
    std::ranges::copy(Exemplar::readAll("tests/trials/exemplars/written.txt"), back_inserter(both));
    std::ranges::stable_sort(both, {}, &Exemplar::id);
    return both;
  }();
  return all;
}

Exemplars those(auto condition) {
  Exemplars found;
  std::ranges::copy_if(collection(), back_inserter(found), condition);
  return found;
}

Exemplars exemplarsOf(int id) {
  return those([id](const Exemplar& exemplar) { return exemplar.id == id; });
}

/// Behind these the connection, the scene or the map may be gone, and other messages would meet nothing.
bool isUpheaval(const Exemplar& exemplar) {
  return std::set<int>{VerifyResult, EnterGame, EnterMap, Retreat, Rejected}.contains(exemplar.id);
}

/// The names of the messages that have a handler and aren't among these.
std::string handledBeside(const std::set<int>& ids) {
  std::string names;
  for (int id = 0; id <= UINT16_MAX; ++id) {
    const bool isHandled = id < 256 ? GNET::gameHandlers[size_t(id)] : GNET::extendedHandler(uint16_t(id));
    if (isHandled && id != Extended && !ids.contains(id)) names += " " + Exemplar::nameOf(id);
  }
  return names;
}

/// A signal ends the process unless it is called again within so much of the processor's time; 0: never.
void mustGoOnWithin(int seconds) {
  const itimerval timer{.it_value = {seconds, 0}};
  setitimer(ITIMER_VIRTUAL, &timer, nullptr);
}

auto* net() { return GNET::GNetWorkMgr::getInstance(); }
auto* hub() { return GGAME::GGameMgr::getInstance(); }
auto* host() { return GCORE::GPlayerHost::getInstance(); }

struct Hostile : Trial {
  static constexpr int exemplarsInARound = 32, longestFrame = 20;  // seconds

  Hostile() {
    engine::setLogSink([this](const std::string& line) { droppedAsCut += line.find("is cut short") != line.npos; });
    player.logsIn();
    player.entersWorld(hero.name);
    player.time().clientFrame = [frame = player.time().clientFrame] {
      mustGoOnWithin(longestFrame);
      frame();
    };
  }

  ~Hostile() override {
    mustGoOnWithin(0);
    engine::setLogSink({});
  }

  // Sending

  void sends(const Exemplar& exemplar) {
    transcript << exemplar.print() << std::endl;
    player.server().send(exemplar.message());
    underWay.push_back(exemplar.id);
  }

  void sends(const Exemplars& exemplars) {
    for (const Exemplar& exemplar : exemplars) sends(exemplar);
  }

  void sendsCutAtEveryLength(const Exemplar& exemplar) {
    const std::string frame = exemplar.message().frame();
    sample::Message beginning(frame[2] & 0xFF);
    for (const char byte : frame.substr(3)) {
      player.server().send(beginning);
      underWay.push_back(Extended);
      beginning.u8(byte);
      if (underWay.size() * frame.size() > megabyte / 2) letsThemArrive();  // more would have to wait on the line
    }
  }

  /// Only what has arrived at a client that was listening is counted.
  void letsThemArrive() {
    const bool listens = net()->isOnline() && !hub()->rejected;
    for (size_t frames = underWay.size() / 1000 + 1; frames > 0; --frames) player.lets(0);
    if (listens && (underWay.size() == 1 || !hub()->rejected)) {
      delivered += underWay.size();
      deliveredIds.insert(underWay.begin(), underWay.end());
    }
    underWay.clear();
    transcript << "# a frame" << std::endl;
  }

  /// Puts beside the hero somebody of each kind whom the message may mean.
  void bringsCompanyFor(const Exemplar& exemplar) {
    const std::string name = Exemplar::nameOf(exemplar.id);
    const auto mentions = [&name](const char* word) { return name.find(word) != name.npos; };
    int left = mentions("Skill") ? 2 : 1;  // a skill's id may stand first
    for (const auto& field : exemplar.fields) {
      if (field.isText || field.width != 2 || left-- <= 0) continue;
      if (!name.starts_with("Monster")) brings(anyOf(players), field.number, 1);
      if (!name.starts_with("Player") && exemplar.id < 256) brings(anyOf(monsters), field.number, 2);
      if (mentions("NPC")) brings(anyOf(npcs), field.number, 4);
      if (mentions("TGStall")) brings(anyOf(stalls), field.number, 3);
    }
  }

  void brings(Exemplar entering, uint64_t id, size_t cellField) {
    entering.fields[0].number = id;
    entering.fields[cellField].number = uint16_t(hero.cell.x + between(-3, 3));
    entering.fields[cellField + 1].number = uint16_t(hero.cell.y + between(-3, 3));
    sends(entering);
  }

  /// Each of them twice, and so many forgeries of each, in any order.
  Exemplars volleyOf(const Exemplars& exemplars, int forgeries) {
    const auto cell = host()->getPosition();
    forger.tellingNumbers = {host()->getID(), host()->getID(), uint16_t(cell.x), uint16_t(cell.y)};
    forger.tellingTexts = {hero.name, host()->getGuildName()};
    Exemplars volley;
    for (const Exemplar& exemplar : exemplars) {
      volley.insert(volley.end(), forgeries ? 2 : 1, exemplar);
      for (int i = 0; i < forgeries; ++i) volley.push_back(forger.forge(exemplar));
    }
    std::ranges::shuffle(volley, dice);
    return volley;
  }

  /// Something of everything, in one frame.
  void sendsAMedley(int count) {
    Exemplars volley = volleyOf(ordinary, 1);
    volley.resize(size_t(count));
    sends(volley);
    letsThemArrive();
  }

  // The client's side

  void opensWindows(int count) {
    using GGAME::Panel;
    using enum GGAME::WindowId;
    constexpr Panel panels[] = {Panel::Bag,  Panel::Property, Panel::Guild, Panel::Friends,
                                Panel::Rank, Panel::Shop,     Panel::Stall, Panel::Settings};
    constexpr GGAME::WindowId windows[] = {Bag,   Role,   Zodiac,     Team,           Stall,   Guild,
                                           Store, Speech, GuildApply, GuildApplyList, Chat,    Map,
                                           Shop,  GM,     Rank,       Consign,        Settings};
    for (; count > 0; --count) {
      if (auto* root = GGAME::ClassicRoot::running()) root->toggle(anyOf(panels)), ++windowsOpened;
      if (auto* root = dynamic_cast<GGAME::GameRoot*>(GGAME::UIRoot::getInstance()))
        root->open(anyOf(windows)), ++windowsOpened;
    }
  }

  /// What a window has swallowed may do its harm only when it is used.
  void touchesAnything() {
    letsThemArrive();
    player.presses(engine::Vec2(float(between(0, 1279)), float(between(0, 719))));
    player.releases();
  }

  bool standsInTheWorld() const {
    return hub()->isGameRunning() && hero.map && host()->getID() == hero.id && host()->getPosition() == hero.cell;
  }

  /// With a server that is itself again.
  void entersAnew() {
    player.lets(0.6f);  // a client that was told "busy" tries again by itself, which must not come in between
    hub()->rejected = hub()->autoFight = false;
    net()->openGame();
    player.waitsUntil([] { return net()->isOnline(); });
    player.lets(0.1f);
    if (hero.map) world.leave(hero);
    hero.lastPlace = world.home();
    auto* requests = GNET::GNetReqeustMgr::getInstance();
    requests->stopWaiting();  // for a step, which no hero takes at the list of heroes
    requests->requestEnterGame(hero.name);
    player.lets(0.2f);
    player.waitsUntil([this] { return standsInTheWorld(); }, 10);
  }

  void walksAStep() {
    const auto goal = hero.map->freeCellNear(sample::ahead(hero.cell, 2));
    // It waits a moment after arriving, and arrives once more where the server had said that it was busy.
    for (int tries = 0; tries < 6 && hero.cell != goal; ++tries) {
      hub()->sceneGame->trackTo(goal, nullptr);
      player.lets(0.5f);
    }
    EXPECT_TRUE(hero.cell == goal) << "the hero doesn't walk";
  }

  // The moments

  void inTheWorld(const Exemplars& exemplars) {
    opensWindows(2);
    hub()->autoFight = oneIn(3);
    if (oneIn(2))
      hub()->sceneGame->trackTo(hero.map->freeCellNear(sample::ahead(hero.cell, between(0, 7), 5)), nullptr);
    for (const Exemplar& exemplar : exemplars) {
      bringsCompanyFor(exemplar);
      sends(exemplar);
      sendsCutAtEveryLength(exemplar);
      if (oneIn(pace)) letsThemArrive();
    }
    for (const Exemplar& exemplar : volleyOf(exemplars, minutes > 0 ? 30 : 2)) {
      if (oneIn(10)) bringsCompanyFor(exemplar);
      if (oneIn(10)) sends(forger.forge(anyOf(ordinary)));
      sends(exemplar);
      if (minutes > 0 && oneIn(150)) touchesAnything();
      if (oneIn(pace)) letsThemArrive();
    }
    letsThemArrive();
    opensWindows(1);
    player.lets(0.2f);
  }

  void whileTheMapChanges() {
    world.carry(hero, {&*std::next(world.maps().begin(), between(0, int(world.maps().size()) - 1)), hero.cell});
    sendsAMedley(100);
    for (const Exemplar& arrival : volleyOf({anyOf(exemplarsOf(EnterMap))}, 2)) {
      sends(arrival);
      sendsAMedley(20);
    }
  }

  void whileTheSceneChanges() {
    sends(exemplarsOf(Retreat).front());
    sendsAMedley(150);  // the old scene is still there
    EXPECT_FALSE(hub()->sceneGame);
    sendsAMedley(150);  // at the list of heroes
    sends(exemplarsOf(EnterGame).front());
    letsThemArrive();
    EXPECT_TRUE(hub()->sceneGame && !hub()->isGameRunning());
    opensWindows(2);
    sendsAMedley(150);  // before the hero and the map
  }

  void withUpheavals() {
    for (const Exemplar& exemplar : volleyOf(upheavals, minutes > 0)) {
      if (minutes > 0 && oneIn(4)) sendsCutAtEveryLength(exemplar);
      sends(exemplar);
      letsThemArrive();
      if (!net()->isOnline() || hub()->rejected) entersAnew();
      sendsAMedley(10);
    }
  }

  /// The same again and again must soon cost nothing more. Other things grow now and then, but not each time.
  void inAFlood(const Exemplar& exemplar) {
    constexpr int wave = 200, bytesForEach = 32;
    bringsCompanyFor(exemplar);
    for (int waves = 0; waves < 16; ++waves) {
      const size_t before = memoryInUse();
      for (int i = 0; i < wave; ++i) player.server().send(exemplar.message());
      delivered += wave;
      player.lets(0.1f * float(waves + 1));
      if (waves > 2) player.looks();  // the driver keeps textures that were given up until something is drawn
      if (memoryInUse() <= before + wave * bytesForEach) return;
    }
    ADD_FAILURE() << "memory grows with each " << exemplar.print();
  }

  void playsARound() {
    transcript = std::ofstream(std::string("build/hostile-") + GetParam() + ".txt");
    pace = minutes > 0 ? anyOf(std::array{2, 5, 15, 50}) : 10;
    const int step = (round - 1) % roundsForAll;
    if (step < roundsInTheWorld) {
      const auto first = ordinary.begin() + step * exemplarsInARound;
      const Exemplars exemplars(first, first + std::min<ptrdiff_t>(exemplarsInARound, ordinary.end() - first));
      for (int floods = minutes > 0 ? 2 : step % 4 == 0; floods > 0; --floods) inAFlood(anyOf(exemplars));
      inTheWorld(exemplars);
    } else {
      constexpr std::array moments{&Hostile::whileTheMapChanges, &Hostile::whileTheSceneChanges,
                                   &Hostile::withUpheavals};
      (this->*moments[size_t(step - roundsInTheWorld)])();
    }
    if (minutes > 0 || step % 8 == 0) player.looks();
    if (step < roundsInTheWorld && standsInTheWorld()) return;
    entersAnew();
    if (!player.isStuck() && (minutes > 0 || step == roundsForAll - 1)) walksAStep();
  }

  Player player{{.family = GetParam(), .mayMissThings = true}};
  sample::World& world = player.server().world();
  sample::Hero& hero = *world.hero("沈青");

  const Exemplars ordinary = those(std::not_fn(isUpheaval)), upheavals = those(isUpheaval);
  const Exemplars players = exemplarsOf(PlayerEnter), monsters = exemplarsOf(MonsterEnter),
                  npcs = exemplarsOf(NPCEnter), stalls = exemplarsOf(TGStallOnline);
  const int roundsInTheWorld = (int(ordinary.size()) + exemplarsInARound - 1) / exemplarsInARound;
  const int roundsForAll = roundsInTheWorld + 3;

  HostileForger forger{dice};
  int pace = 1;  // so many messages come in a frame, on average
  std::ofstream transcript;
  std::vector<int> underWay;
  std::set<int> deliveredIds;
  size_t delivered = 0;
  std::atomic<size_t> droppedAsCut = 0;
  int windowsOpened = 0;
};

}  // namespace

TEST(Exemplars, AreThereForEveryMessageWithAHandler) {
  std::set<int> ids;
  for (const Exemplar& exemplar : collection()) ids.insert(exemplar.id);
  EXPECT_EQ(handledBeside(ids), "") << "tools/record-exemplars, or write them";
}

TEST_P(Hostile, ServerDoesNoHarm) {
  const size_t atFirst = memoryInUse();
  size_t most = atFirst;
  while (goesOn(roundsForAll)) {
    const size_t before = memoryInUse();
    most = std::max(most, before + peakMemory([this] { playsARound(); }));
    EXPECT_LT(most, atFirst + 400 * megabyte) << "in round " << round;
  }
  std::printf(
      "%d rounds, %zu messages, %zu of them dropped as cut, %d windows; %zu MB at first, %zu at most, %zu at last\n",
      round - 1, delivered, droppedAsCut.load(), windowsOpened, atFirst / megabyte, most / megabyte,
      memoryInUse() / megabyte);
  if (round <= roundsForAll) return;  // a failure, or the minutes, have ended it early
  EXPECT_EQ(handledBeside(deliveredIds), "") << "never arrived";
  EXPECT_GT(droppedAsCut, 5000u);
}

FOR_ALL_FAMILIES(Hostile);
