// The siege of the keep. Its owner holds the gate; the guild that keeps the hall's steps to itself for a while takes
// it.
#include <algorithm>

#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/guild/Guilds.h"
#include "sample/server/npc/Npcs.h"
#include "sample/server/town/Townsfolk.h"

namespace sample {
namespace {

constexpr int stepsReach = 2, gateRoam = 3;  // cells

// A siege begins when a hero says the word to an npc, and from then on tick() drives it. Until the
// keep is taken, each tick sends the soldiers on their errands and watches the steps. Once it is
// taken, only the time until end() runs on. Whether there is a siege at all is read from sides_.
class Siege : public Topic {
 public:
  explicit Siege(World& world) : Topic(world) {}

  void start() override {
    steps_ = place("steps"), gate_ = place("gate"), camp_ = place("camp");
    world.topic<Npcs>().onWord("siege", [this](Hero& hero, Npc&, const std::string&) {
      // Has to come first: begin() puts the caller's guild among the sides. Those who come later
      // with a guild that is not among them are only onlookers.
      if (!isOn()) begin(hero);
      if (hero.canAct()) world.carry(hero, hero.guild == owner_ ? steps_ : camp_);
      if (sides_.contains(hero.guild)) world.ask(hero, Message(ExtRequestId::ChangeAtkMode).u8(int(AttackMode::Guild)));
      hero.note(data_.value(sides_.contains(hero.guild) ? "toFighters" : "toOnlookers", ""));
      return std::string();
    });
  }

  void entered(Hero& hero) override {
    // After the first siege newcomers are always told the owner, as the keep may have changed
    // hands.
    if (endsAt_) hero.tell(ownerNotice());
    if (isOn()) hero.tell(startNotice());
  }

  void tick() override {
    if (!isOn()) return;
    if (world.now() >= endsAt_) return end();
    if (isTaken_) return;
    for (Hero* soldier : soldiers_) command(*soldier);
    watchSteps();
  }

 private:
  bool isOn() const { return !sides_.empty(); }
  Place place(const char* name) { return world.placeOf(data_.value(name, engine::Json())); }
  // World time is in milliseconds: with 30 in the data this is now + 30000. A missing entry counts
  // as 0.
  int64_t in(const char* seconds) const { return world.now() + 1000 * data_.value(seconds, 0); }
  Message ownerNotice() const { return Message(ServerMsgId::QRNChangeOwnerNotify).s8("").s8(owner_); }

  Message startNotice() const {
    Message notice = Message(ServerMsgId::QRNStartNotify).s8("").s8("").s8("").u16(int(sides_.size()));
    for (const std::string& side : sides_) notice.s8(side);
    return notice;
  }

  /// Floats over the world for some seconds.
  void proclaim(const std::string& text) {
    constexpr int floating = 93;
    engine::Json words(R"({"r": 240, "g": 200, "b": 110})"), line, call(R"({"time": 8})");
    words.set("t", text);
    line.append(words);
    call.set("data", line);
    world.tellAll(Message(ExtNotifyId::ReceiveCustomMsg).s16(call.print()).u8(floating));
  }

  void begin(const Hero& caller) {
    // Reserves are added only if no hero has their name, so a second siege does not double them.
    // dress() gives them their guild, by which the last loop enlists them.
    each(data_, "reserves", [this](const engine::Json& reserve) {
      if (!world.hero(reserve.value("name", "")))
        world.topic<Guilds>().dress(world.topic<Townsfolk>().add(reserve).name);
    });
    for (const std::string& rival : textsOf(data_, "rivals")) sides_.insert(rival);
    sides_.insert(owner_);
    if (!caller.guild.empty()) sides_.insert(caller.guild);
    endsAt_ = in("lasts");
    isTaken_ = false;
    holder_.clear();
    world.tellAll(ownerNotice());
    world.tellAll(startNotice());
    proclaim(data_.value("begins", ""));
    for (Monster& monster : world.topic<Monsters>().all()) {
      // Only living, masterless monsters on the map of the steps make way. They are remembered, so
      // that end() can bring them back.
      if (monster.map != steps_.map || !monster.isAlive() || monster.master()) continue;
      monster.vanish();
      hiding_.push_back(&monster);
    }
    for (Hero& hero : world.heroes())
      if (hero.isTownsman() && hero.canAct() && sides_.contains(hero.guild)) enlist(hero);
  }

  /// Each side begins in its place, also those who live in the keep.
  void enlist(Hero& soldier) {
    soldiers_.push_back(&soldier);
    world.carry(soldier, soldier.guild == owner_ ? gate_ : camp_);
    soldier.attackMode = AttackMode::Enemy;
    // The owner's soldiers fight all other sides, the attackers only the owner. With the sides A,
    // B and C and the owner A, a soldier of A gets {B, C} and one of B gets {A}.
    soldier.enemyGuilds = soldier.guild == owner_ ? sides_ : std::set{owner_};
    soldier.enemyGuilds.erase(soldier.guild);
  }

  /// Attackers who come from elsewhere, as after their death, begin at the camp.
  void command(const Hero& soldier) {
    // A reference, so the assignments below replace the soldier's errand itself; this is repeated
    // on each tick until the keep is taken.
    auto& errand = world.topic<Townsfolk>().errandOf(soldier);
    if (soldier.guild == owner_)
      errand = {gate_, gateRoam, true};
    else
      errand = {soldier.map == steps_.map ? steps_ : camp_, stepsReach, true};
  }

  /// "" while no attacker stands there, or a defender does. Townsfolk leave the honour to a player.
  std::string guildOnSteps() const {
    std::string guild;
    for (const Hero* hero : steps_.map->heroes()) {
      if (!hero->isAlive() || !sides_.contains(hero->guild) || hero->cell.Distance(steps_.cell) > stepsReach) continue;
      if (hero->guild == owner_) return "";
      // The first attacker found counts until a player replaces it. A townsman of B and then a
      // player of C give C; among players of several guilds the last one found counts.
      if (guild.empty() || !hero->isTownsman()) guild = hero->guild;
    }
    return guild;
  }

  void watchSteps() {
    // Any change of holder starts the time anew, also when a defender steps in for a moment. If
    // heldFor were 60, a guild arriving at 10000 would take the keep at 70000, provided it is the
    // holder at every tick between.
    if (const std::string guild = guildOnSteps(); guild != holder_) holder_ = guild, takenAt_ = in("heldFor");
    if (holder_.empty() || world.now() < takenAt_) return;
    owner_ = holder_;
    isTaken_ = true;
    // Replaces the end set by begin(), be it sooner or later.
    endsAt_ = in("endsAfter");
    world.tellAll(ownerNotice());
  }

  void end() {
    sides_.clear();
    world.tellAll(Message(ServerMsgId::QRNStopNotify));
    proclaim(data_.value("ends", "") + owner_ + ".");
    // Takes the list out and leaves it empty for the next siege. dress() then gives each soldier
    // back the enemies of its guild in place of those from enlist().
    for (Hero* soldier : std::exchange(soldiers_, {})) {
      soldier->attackMode = AttackMode::Peace;
      world.topic<Guilds>().dress(soldier->name);
      world.topic<Townsfolk>().dismiss(*soldier);
    }
    // A monster that is on a map again by itself is left where it is.
    for (Monster* monster : std::exchange(hiding_, {}))
      if (!monster->map) steps_.map->add(*monster, steps_.map->freeCellNear(monster->home.cell));
  }

  const engine::Json data_ = readData("world/siege.json");
  Place steps_, gate_, camp_;
  // Read from data_, which therefore has to be declared before it. Later owners are kept only
  // here, not written to the data.
  std::string owner_ = data_.value("owner", ""), holder_;
  std::set<std::string> sides_;  // empty in peace
  std::vector<Hero*> soldiers_;
  std::vector<Monster*> hiding_;
  int64_t endsAt_ = 0, takenAt_ = 0;  // the first is 0 until there has been a siege
  bool isTaken_ = false;
};
const Topic::Entry<Siege> entry;

}  // namespace
}  // namespace sample
