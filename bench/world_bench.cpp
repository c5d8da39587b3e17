// Frames of the whole client in the sample market, with a crowd that comes over the wire. Large maps: map_bench.cpp.
// By touch, or with FAMILY=desktop, classic or classic-touch in the environment.
#include <sys/resource.h>

#include "Client.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/skills/SkillId.h"

namespace {

namespace Director = engine::Director;
using engine::Vec2;
using GCORE::GCell;
using sample::Message;
namespace Server = GNET::ServerMsgId;

// The crowd is placed around this cell, and the hero runs to and fro across it.
constexpr GCell middle{32, 19};
// Each actor has one turn in this time, which is 0.6 seconds at 60 frames a second.
constexpr int beat = 36;  // frames of a step

/// Players and monsters who exist only as messages. The hero's row stays free.
class Crowd {
 public:
  Crowd(Player& player, sample::Hero& watcher, int size) : watcher_(watcher) {
    for (int i = 0; i < size; ++i) {
      // Any size is spread over the same 300 places, so a larger crowd is denser and not wider.
      // Rows run from -7 to 6. Those from 0 on are moved down by one, which leaves row 0 to the
      // hero.
      const int place = i * 300 / size, row = place / 11 % 14 - 7;
      // Two of three are players. Ids start at 1000 in each crowd.
      actors_.push_back({1000 + i, i % 3 < 2, {middle.x - 6 + place % 11, middle.y + row + (row >= 0)}});
      enter(actors_.back());
      player.lets(0);  // all at once are more than the client takes in between two frames
    }
  }
  // Everybody leaves, so the next crowd can use the same ids. The watcher must still be there at
  // this point.
  ~Crowd() {
    for (auto& actor : actors_)
      tell(Message(actor.isPlayer ? Server::PlayerLeave : Server::MonsterLeave).u16(actor.id));
  }

  void walk() {
    inTurn([this](Actor& actor) { step(actor); });
  }

  /// Four messages for each in a beat: 6,700 a second for 1,000, of whose players about 70 say something.
  void fight() {
    inTurn([this](Actor& actor) {
      // The choice moves on with the frames. Of 300 actors, id 1000 in frame 36 picks number 7036
      // % 300 = 136.
      const Actor& enemy = actors_[size_t(actor.id * 7 + frame_) % actors_.size()];
      const uint32_t life = 20 + uint32_t(frame_ % 20);
      // Two turns of three are a step and a blow, the third is a spell with its missile. Either
      // way that is two messages, and the wound and the new life below make four.
      if (++actor.turns % 3) {
        step(actor);
        tell(Message(Server::SkillNoHurtBroadcast).u16(SKILL_ATTACK).u8(enemy.type()).u16(enemy.id));
      } else {
        cast(actor, enemy);
      }
      tell(Message(Server::SkillHurtBroadcast)
               .u16(SKILL_FIREBALL)
               .u8(enemy.type())
               .u16(enemy.id)
               .u32(9)
               .u32(life)
               .u16(0));
      tell(Message(enemy.isPlayer ? Server::PlayerHPchange : Server::MonsterHPchange).u16(enemy.id).u32(life + 5));
      // A player speaks in one turn of 16. Of 1,000 actors 667 are players with 1.67 turns a
      // second, which gives the 70.
      if (actor.isPlayer && (actor.id + actor.turns) % 16 == 0) shout(actor, enemy);
    });
  }

 private:
  struct Actor {
    int id;
    bool isPlayer;
    GCell cell;
    bool goesRight = true;
    // Taken from the id, which is declared above and so is set first. Neighbours thus don't cast
    // their spells in the same turn.
    int turns = id / 3;

    std::string name() const { return "Player " + std::to_string(id); }
    int type() const { return isPlayer ? MAP_OBJ_PLAYER : MAP_OBJ_MONSTER; }
  };

  void tell(const Message& message) { watcher_.tell(message); }

  // Each frame takes every 36th actor, beginning one further than the frame before. Of 1,000
  // actors 27 or 28 act in a frame, so the load is even.
  void inTurn(auto act) {
    for (size_t i = size_t(++frame_ % beat); i < actors_.size(); i += beat) act(actors_[i]);
  }

  void enter(const Actor& actor) {
    // Fields are written in the order in which the client reads them, here and in the messages
    // below. None can be left out or moved.
    if (!actor.isPlayer)
      return tell(Message(Server::MonsterEnter)
                      .u16(actor.id)
                      .u16(220 + actor.id / 3 % 3)
                      .cell(actor.cell)
                      .u8(4)
                      .u32(0)
                      .u8(0)
                      .u32(40)
                      .s8(""));
    // Looks vary with the id: 1004 gives occupation 334 % 3 = 1 and woman 0, so the numbers below
    // become 2, 1, 1010 and 1110.
    const int occupation = actor.id / 3 % 3, woman = actor.id % 2;
    Message player(Server::PlayerEnter);
    player.u16(actor.id).cell(actor.cell).u8(4).u8(1 + occupation).u8(1 + woman);
    player.u16(1000 + 10 * occupation)
        .u16(1100 + 10 * occupation + woman)
        .u16(0)
        .u16(0)
        .u16(0)
        .u16(30)
        .u16(0)
        .u32(0)
        .u8(0);
    player.s8(actor.name()).u16(0).u8(0).u8(GCORE::PlayActive).u8(1).u8(0).u32(40).u32(50);
    tell(player.s8("The Watch").u8(0).u64(0).u32(0).u8(0));
  }

  void step(Actor& actor) {
    // The direction turns after each step, so an actor goes back and forth between two cells and
    // the crowd keeps its shape.
    actor.cell.x += actor.goesRight ? 1 : -1;
    tell(Message(actor.isPlayer ? Server::MoveBroadcast : Server::MonsterMove)
             .u16(actor.id)
             .cell(actor.cell)
             .u8(actor.goesRight ? 2 : 6));
    actor.goesRight = !actor.goesRight;
  }

  void cast(const Actor& actor, const Actor& enemy) {
    constexpr int atTarget = 3;
    Message cast(actor.isPlayer ? Server::SkillBroadcast : Server::MonsterSkillBroadcast);
    cast.u16(actor.id).u16(SKILL_FIREBALL).u8(atTarget);
    // The message for players has one field more than that for monsters.
    if (actor.isPlayer) cast.u16(1);
    tell(cast.cell(enemy.cell).u8(enemy.type()).u16(enemy.id));
    tell(Message(Server::SkillTrackShellBroadcast)
             .u16(SKILL_FIREBALL)
             .u8(actor.type())
             .u16(actor.id)
             .u8(1)
             .u8(enemy.type())
             .u16(enemy.id)
             .u16(500));
  }

  void shout(const Actor& actor, const Actor& enemy) {
    constexpr int nearby = 3;
    const std::string words = "Hold the line, and all at number " + std::to_string(enemy.id);
    tell(Message(sample::ExtNotifyId::ReceiveChatMsg).u8(nearby).s8(actor.name()).u16(30).s16(words));
  }

  sample::Hero& watcher_;
  std::vector<Actor> actors_;
  int frame_ = 0;
};

class Market : public Client {
 public:
  // The benchmarks share one client. It is not deleted, so nothing is torn down at exit.
  static Market& get() {
    static Market* market = new Market;
    return *market;
  }

  /// The hero runs to and fro, by the large stick or the right button.
  Frames playRunning(const Work& beforeEachFrame) {
    const bool byTouch = chosenFamily().ends_with("touch");
    const auto pointer = byTouch ? Player::Main : Player::RightButton;
    const engine::Size screen = Director::visibleSize();
    // The stick has to be shown before its place can be looked up. If it isn't found, value()
    // throws.
    if (byTouch) GGAME::UIRoot::getInstance()->switchJoyStick(true);
    const Vec2 origin = byTouch ? screen::find(named("run")).value() : Vec2{screen.width / 2, screen.height / 2};
    float way = 1;
    int turns = 0;
    // A finger starts in the middle of the stick and is moved in the first frame. The mouse button
    // goes down 130 to the right of the middle at once.
    player.presses(origin + Vec2{byTouch ? 0.f : 130.f, 0}, pointer);
    const Frames frames = play([&] {
      beforeEachFrame();
      // Turns round two cells past the middle in the direction of the run. To the right that is x
      // = 34, and to the left x = 30, where -2 * -1 is 2 again.
      if (float(GCORE::GPlayerHost::getInstance()->getPosition().x - middle.x) * way >= 2) way = -way, ++turns;
      const Vec2 place = origin + Vec2{130 * way, 0};
      byTouch ? engine::Input::touchMoved(1, place) : engine::Input::mouseMove(place);
    });
    player.releases(pointer);
    // A hero who stands still would make the frames cheaper, so too few turns end the benchmark.
    if (turns < 5) throw std::runtime_error("the hero doesn't run");
    return frames;
  }

 private:
  Market() : Client(chosenFamily()) { player.entersWorld(hero.name); }
};

/// The most that the process has held so far, the sample server and the GL driver included.
double megabytes() {
  // Linux counts this in kilobytes. It is a peak and doesn't fall again, so memory is judged in
  // the first benchmark, before any crowd has come.
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  return double(usage.ru_maxrss) / 1024;
}

void QuietTown(benchmark::State& state) {
  for (auto _ : state) {
    const Frames frames = Market::get().play([] {});
    // Comes after the measured frames, so it adds to the memory and not to the average.
    Market::get().player.looks();  // all that is in view becomes a texture
    judge(state, {{"average", frames.average(), 1}, {"memory", megabytes(), 300, "MB"}});
  }
}
BENCHMARK(QuietTown)->Iterations(1)->Unit(benchmark::kSecond);

Frames battle(int size) {
  Market& market = Market::get();
  // The crowd lives until the end of this function, so it is still there for the picture and is
  // sent away afterwards.
  Crowd crowd(market.player, market.hero, size);
  const Frames frames = market.playRunning([&] { crowd.fight(); });
  market.player.photographs(Client::chosenFamily() + "-battle-of-" + std::to_string(size));
  // The shouts must have reached the screen, or the chat's share of the work would be missing from
  // the times.
  if (!market.player.sees("Hold the line")) throw std::runtime_error("the chat is silent");
  return frames;
}

/// A siege.
void Battle(benchmark::State& state) {
  for (auto _ : state) {
    const Frames small = battle(300);
    Frames large = battle(1000);
    // The larger crowd is 3.3 times the smaller, and its median frame may take 3 times as long.
    // Medians keep single slow frames out of this comparison.
    judge(state, {{"average", large.average(), 4},
                  {"99 of 100", large.ofNearlyAll(), 8},
                  {"against 300", median(large.times) / median(small.times), 3, "times"}});
  }
}
BENCHMARK(Battle)->Iterations(1)->Unit(benchmark::kSecond);

void Walking(benchmark::State& state) {
  Market& market = Market::get();
  market.sendEverybodyAway();
  // The crowd enters before the counting, since new actors need memory. Walking about must then do
  // without any.
  Crowd crowd(market.player, market.hero, 300);
  for (auto _ : state)
    judge(state, {{"in 600 frames", double(market.play([&] { crowd.walk(); }).allocations), 0, "allocations"}});
}
BENCHMARK(Walking)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
