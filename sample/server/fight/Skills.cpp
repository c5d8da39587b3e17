// Blows and spells: what refuses them, and what each kind does. "world/skills.json" says which skill is of which kind.
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/goods/Ground.h"
#include "sample/server/map/Trap.h"

namespace sample {
namespace {

constexpr int plainBlow = 100, slayingBlow = 2;
constexpr int slayingChance = 20;                   // percent of blows that make the next a slaying one
constexpr int blowLands = 250, flightPerCell = 60;  // ms
constexpr int leeway = 200;                         // ms that a request may be early, since the way has its delays
constexpr int pulse = 1000;                         // ms between two bites of fire or poison

enum Form { Unaimed, InDirection, AtCell, AtTarget };

/// One use of a skill.
struct Deed {
  // The hero is a reference and the target a plain pointer, while the rule is a copy. Deeds are
  // stored in timers, fires and poisonings, so both fighters must outlive them.
  Hero& hero;
  // Level 0 means that the hero doesn't know the skill, and pay refuses it.
  int skill, level;
  engine::Json rule;
  Cell cell;
  Fighter* target = nullptr;

  int number(const char* name) const { return rule.value(name, 0); }
  // Only the presence of "by" counts: it sets the blow against magic defence, whatever power the
  // name selects in force.
  bool isMagic() const { return rule.has("by"); }
  int force() const {
    const std::string by = rule.value("by", "");
    const auto& range = by == "magic" ? hero.powers.magic : by == "spirit" ? hero.powers.spirit : hero.powers.attack;
    // With base 5, a roll of 20 and percent 100, level 3 gives 5 + 20 * 120 / 100 = 29. The base
    // doesn't grow with level, and the division drops fractions.
    return number("base") + hero.world.roll(range) * (rule.value("percent", 100) + 10 * (level - 1)) / 100;
  }
  void hit(Fighter* victim) const {
    if (victim && hero.map) hero.hit(*victim, skill, force(), isMagic());
  }
};

struct Fire : Trap {
  Fire(const Deed& deed, int64_t end) : Trap(deed.skill, deed.level), deed(deed), end(end) {}
  const Deed deed;
  const int64_t end;
};

class Skills : public Topic {
 public:
  explicit Skills(World& world) : Topic(world) {
    each(readData("world/skills.json"), "skills", [this](auto& rule) { rules_[rule.value("id", 0)] = rule; });
    on(ClientMsgId::Attack, &Skills::attack);
    on(ClientMsgId::Cast, &Skills::cast);
    on(ExtRequestId::UpdateSkillShortcut, &Skills::setShortcut);
  }

  void tick() override {
    // Ticks between pulses do nothing. On a pulse, fires and poison bite before effects expire, so
    // a poison that is due to end now still bites once more; the next pulse then drops its deed.
    if (world.now() < nextPulse_) return;
    nextPulse_ = world.now() + pulse;
    std::erase_if(fires_, [this](Fire& fire) { return !burn(fire); });
    std::erase_if(poisonings_, [](const Deed& deed) { return !sicken(deed); });
    for (Hero& hero : world.heroes()) hero.endEffects(world.now());
    for (Monster& monster : world.topic<Monsters>().all()) monster.endEffects(world.now());
  }

 private:
  using Action = void (Skills::*)(const Deed&);

  static Action actionOf(const std::string& kind) {
    static const std::map<std::string, Action> kinds = {
        {"blow", &Skills::blow},     {"sweep", &Skills::sweep},    {"dig", &Skills::dig},
        {"charge", &Skills::charge}, {"effect", &Skills::enchant}, {"missile", &Skills::launch},
        {"line", &Skills::line},     {"area", &Skills::area},      {"fire", &Skills::kindle},
        {"repel", &Skills::repel},   {"blink", &Skills::blink},    {"heal", &Skills::heal},
        {"poison", &Skills::poison}, {"summon", &Skills::summon},  {"bless", &Skills::bless},
    };
    const auto found = kinds.find(kind);
    return found == kinds.end() ? nullptr : found->second;
  }

  Deed deedOf(Hero& hero, int skill) {
    const auto known = hero.skills.find(skill);
    const auto rule = rules_.find(skill);
    // The plain blow needs no learning: for it the comparison yields level 1, and for any other
    // unknown skill 0.
    const int level = known != hero.skills.end() ? known->second.level : skill == plainBlow;
    return {hero, skill, level, rule == rules_.end() ? engine::Json() : rule->second, hero.cell};
  }

  /// Takes the mana and starts the cool-down, unless the answer is a refusal.
  Result pay(const Deed& deed, bool isBlow) {
    Hero& hero = deed.hero;
    const auto* config = tables().skills.getSkillCfg(uint16_t(deed.skill));
    // A first use creates the entry with time 0, which counts as ready. Blows share one key, so
    // switching between them can't get round the wait for the last.
    int64_t& readyAt = readyAt_[{hero.id, isBlow ? plainBlow : deed.skill}];
    // The config test comes first because the later tests read through that pointer.
    if (!config || !deed.level || !hero.canAct() || hero.map->config.skillForbid(config->id)) return Refused;
    // With readyAt at 10000, a request at 9850 passes, since 10050 is not below it, and one at
    // 9750 is refused.
    if (world.now() + leeway < readyAt) return Refused;
    if (hero.cell.Distance(deed.cell) > atLevel(config->rangeCast, deed.level)) return TooFar;
    // A blow that needs an effect was paid for when the effect was cast, so it costs no mana now.
    const bool wasPaid = isBlow && deed.rule.has("effect");
    // This stays the last test because it takes the mana; refusals above it cost nothing.
    if (!wasPaid && !hero.addMana(-atLevel(config->mpCost, deed.level))) return NoMana;
    readyAt = world.now() + (isBlow ? hero.levelRow().AtkSpeed : atLevel(config->coolTime, deed.level));
    hero.practise(deed.skill);
    return Done;
  }

  void attack(Hero& hero, Fields fields) {
    const Deed deed = deedOf(hero, fields.u16());
    const int direction = fields.u8() & 7;
    const Action action = actionOf(deed.rule.value("blow", ""));
    const auto charge = uint32_t(deed.number("effect"));
    // A rule with an effect needs that effect on the hero, and the slaying blow needs an earlier
    // successful blow to have made it ready.
    const bool isReady = (!charge || hero.has(charge)) && (deed.skill != slayingBlow || slaying_.contains(hero.id));
    const Result result = action && isReady ? pay(deed, true) : Refused;
    if (result == Done) {
      // Any successful blow uses up the readiness, and only then is the next one rolled. The
      // answer below tells the client the new state.
      slaying_.erase(hero.id);
      if (hero.skills.contains(slayingBlow) && world.happens(slayingChance)) slaying_.insert(hero.id);
    }
    hero.tell(Message(ServerMsgId::AttackResp).u8(result).u16(deed.skill).u8(slaying_.contains(hero.id)));
    if (result != Done) return;
    hero.direction = direction;
    hero.removeEffect(charge);
    hero.tellOthers(Message(ServerMsgId::AttackBroadcast).u16(hero.id).u16(deed.skill).u8(direction).u16(deed.level));
    perform(action, deed, blowLands);
  }

  void cast(Hero& hero, Fields fields) {
    Deed deed = deedOf(hero, fields.u16());
    const int form = fields.u8();
    int direction = form == InDirection ? fields.u8() & 7 : hero.direction;
    if (form >= AtCell) {
      deed.cell = fields.cell();
      // The fields depend on the form: both aimed forms carry a cell and an id, but only AtTarget
      // has a type between them. Reading out of step would garble the rest.
      const int type = form == AtTarget ? fields.u8() : 0;
      deed.target = hero.map->fighter(type, fields.u16());
      // A fighter found by id overrides the cell that was sent, so pay measures the range to where
      // it stands now. Otherwise whoever stands on the sent cell becomes the target.
      if (deed.target)
        deed.cell = deed.target->cell;
      else
        deed.target = hero.map->fighterAt(deed.cell);
      if (deed.cell != hero.cell) direction = directionTo(hero.cell, deed.cell);
    }
    const Action action = actionOf(deed.rule.value("cast", ""));
    const Result result = action ? pay(deed, false) : Refused;
    hero.tell(Message(ServerMsgId::SkillResp).u8(result).u16(deed.skill));
    if (result != Done) return;
    hero.direction = direction;
    if (!deed.rule.has("blow")) showCast(deed, std::min<int>(form, AtCell));  // charging a blade has no gesture
    // The config can't be null here, since pay answers Done only after finding it.
    perform(action, deed, tables().skills.getSkillCfg(uint16_t(deed.skill))->castTime);
  }

  static void showCast(const Deed& deed, int form) {
    Message message(ServerMsgId::SkillBroadcast);
    message.u16(deed.hero.id).u16(deed.skill).u8(form).u16(deed.level);
    if (form == InDirection) message.u8(deed.hero.direction);
    if (form == AtCell) message.cell(deed.cell);
    deed.hero.tellOthers(message);
  }

  void perform(Action action, const Deed& deed, int delay) {
    if (!delay) return (this->*action)(deed);
    // The deed is copied into the timer. A hero who dies or changes maps during the delay loses
    // the action, though the mana and cool-down are already spent.
    world.after(delay, [this, action, deed, map = deed.hero.map] {
      if (deed.hero.isAlive() && deed.hero.map == map) (this->*action)(deed);
    });
  }

  void setShortcut(Hero& hero, Fields fields) {
    const int skill = fields.u16(), key = fields.u8();
    // A key belongs to one skill: giving key 3 to skill 7 clears it from skill 5 if that had it.
    for (auto& [id, known] : hero.skills)
      if (id == skill || known.shortcut == key) known.shortcut = id == skill ? key : 0;
  }

  static Fighter* facing(const Hero& hero, int turn = 0, int steps = 1) {
    return hero.map->fighterAt(ahead(hero.cell, hero.direction + turn, steps));
  }

  static void showAt(const Deed& deed) {
    deed.hero.tellWatchers(Message(ServerMsgId::SkillShellBroadcast).u16(deed.skill).cell(deed.cell).u16(deed.level));
  }

  static void showOn(const Deed& deed, const Fighter& fighter) {
    const int id = fighter.type() == MAP_OBJ_PLAYER ? ServerMsgId::SkillEffectOverBroadcast
                                                    : ServerMsgId::MonsterSkillEffectOverBroadcast;
    fighter.tellWatchers(Message(id).u16(deed.skill).u16(fighter.id));
  }

  /// So many cells back as are free; those of a higher level than the hero stand firm.
  static void shove(const Hero& hero, Fighter& victim, int steps) {
    if (victim.level > hero.level) return;
    const int away = directionTo(hero.cell, victim.cell);
    Cell to = victim.cell;
    // Goes cell by cell and stops at the first that isn't free: with three steps and the second
    // cell blocked, the victim moves one.
    for (; steps > 0 && hero.map->isFree(ahead(to, away)); --steps) to = ahead(to, away);
    // Turns the victim to face the hero: pushed along 6, it looks along 2.
    victim.direction = (away + 4) & 7;
    if (to != victim.cell) victim.pushTo(to);
  }

  void blow(const Deed& deed) {
    // Neither an empty cell nor a first victim ends the row, so with a reach of 2 both cells ahead
    // are struck.
    for (int steps = 1; steps <= deed.rule.value("reach", 1); ++steps) deed.hit(facing(deed.hero, 0, steps));
  }

  void sweep(const Deed& deed) {
    // Turns are taken around eight directions, so 7 is one to the side opposite 1. The four blows
    // cover half of the neighbouring cells.
    for (const int turn : {7, 0, 1, 2}) deed.hit(facing(deed.hero, turn));
  }

  void dig(const Deed& deed) {
    Hero& hero = deed.hero;
    const Cell rock = ahead(hero.cell, hero.direction);
    if (!hero.map->isWall(rock) || !tables().mines.inArea(hero.map->name(), hero.cell)) return;
    each(deed.rule, "finds", [&](const engine::Json& find) {
      if (!world.happens(find.value("chance", 0))) return;
      const Goods goods = Goods::fresh(find.value("id", 0));
      if (!hero.give(goods)) world.topic<Ground>().drop(hero.place(), goods, &hero);
    });
  }

  void charge(const Deed& deed) {
    Hero& hero = deed.hero;
    if (Fighter* victim = facing(hero); victim && hero.mayHurt(*victim)) {
      // The victim is shoved before the hero's own path is measured, since that frees the cells to
      // run into. One who stands firm blocks the way, and the hero bounces.
      shove(hero, *victim, deed.number("reach"));
      deed.hit(victim);
    }
    Cell to = hero.cell;
    for (int i = 0; i < deed.number("reach") && hero.map->isFree(ahead(to, hero.direction)); ++i)
      to = ahead(to, hero.direction);
    if (to == hero.cell) {
      Message bounce(ServerMsgId::PlayerMoveFaceReturnBroadcast);
      return hero.tellWatchers(bounce.u16(hero.id).cell(to).cell(ahead(to, hero.direction)).u8(hero.direction));
    }
    hero.map->move(hero, to, Message(ServerMsgId::PlayerMoveFaceBroadcast).u16(hero.id).cell(to).u8(hero.direction));
    // A charge moves the hero outside the usual walking request, and this lets other topics
    // follow, such as the one that fetches a distant pet.
    world.announce(&Topic::moved, hero);
  }

  void enchant(const Deed& deed) { deed.hero.addEffect(uint32_t(deed.number("effect")), deed.number("seconds")); }

  void launch(const Deed& deed) {
    Message flight(ServerMsgId::SkillTrackShellBroadcast);
    flight.u16(deed.skill).u8(MAP_OBJ_PLAYER).u16(deed.hero.id);
    if (!deed.target || !deed.target->isAlive()) return deed.hero.tellWatchers(flight.u8(0).cell(deed.cell));
    // Five cells take 300 ms; the minimum of one cell keeps a flight of 60 ms even at no distance.
    const int time = flightPerCell * std::max(1, deed.hero.cell.Distance(deed.target->cell));
    deed.hero.tellWatchers(flight.u8(1).u8(deed.target->type()).u16(deed.target->id).u16(time));
    // The target is fixed at launch, and hit checks on arrival whether it may still be hurt.
    world.after(time, [deed] { deed.hit(deed.target); });
  }

  void line(const Deed& deed) {
    const Hero& hero = deed.hero;
    if (deed.rule.value("shown", false))
      hero.tellWatchers(
          Message(ServerMsgId::SkillShellDirectionBroadcast).u16(deed.skill).cell(hero.cell).u8(hero.direction));
    blow(deed);
  }

  void area(Deed const& aimed) {
    Deed deed = aimed;
    if (deed.target && deed.target->isNear(deed.hero, 12)) deed.cell = deed.target->cell;  // it may have walked on
    showAt(deed);
    // The hero and the hero's pet may be in the circle, but mayHurt spares them, as they share a
    // master.
    for (Fighter* victim : deed.hero.map->fightersAround(deed.cell, deed.number("radius"))) deed.hit(victim);
  }

  /// A cross of five fires.
  void kindle(const Deed& deed) {
    Map& map = *deed.hero.map;
    for (const int direction : {-1, 0, 2, 4, 6}) {
      const Cell cell = direction < 0 ? deed.cell : ahead(deed.cell, direction);
      const auto burnsThere = [&](const Fire& fire) { return fire.map == &map && fire.cell == cell; };
      // A cell holds one fire at a time, whoever lit it, so casting again there neither stacks the
      // damage nor extends the time.
      if (map.isWall(cell) || map.isSafe(cell) || std::ranges::any_of(fires_, burnsThere)) continue;
      map.add(fires_.emplace_back(deed, world.now() + deed.number("seconds") * 1000), cell);
    }
  }

  bool burn(Fire& fire) {
    // A fire also ends when its hero leaves the map. It must be taken off the map before returning
    // false, because erase_if then destroys it.
    if (world.now() >= fire.end || fire.deed.hero.map != fire.map) {
      fire.map->remove(fire);
      return false;
    }
    fire.deed.hit(fire.map->fighterAt(fire.cell));
    return true;
  }

  void repel(const Deed& deed) {
    for (Fighter* victim : deed.hero.map->fightersAround(deed.hero.cell, 1))
      if (deed.hero.mayHurt(*victim)) shove(deed.hero, *victim, deed.number("reach"));
  }

  /// Some steps along a way, past whoever stands there, but never behind a wall.
  void blink(const Deed& deed) {
    Hero& hero = deed.hero;
    const int direction = world.roll(0, 7);
    Cell way = hero.cell, to = way;
    for (int i = 0; i < deed.number("reach"); ++i) {
      // Adding 7, 8 or 9 turns one aside, keeps straight on or turns one to the other side, so the
      // way wanders around its first direction.
      const Cell next = ahead(way, direction + world.roll(7, 9));
      // A wall uses up this step but not the rest; the next roll may find a way past it.
      if (hero.map->isWall(next)) continue;
      way = next;
      if (hero.map->isFree(way)) to = way;
    }
    if (to != hero.cell) world.carry(hero, {hero.map, to}, deed.skill);
  }

  void heal(const Deed& deed) {
    // A target without a master, that is a wild monster, is passed over and the hero is healed
    // instead.
    Fighter& patient = deed.target && deed.target->master() ? *deed.target : deed.hero;
    showOn(deed, patient);
    patient.heal(deed.force());
  }

  void poison(const Deed& deed) {
    if (!deed.target || !deed.hero.mayHurt(*deed.target)) return;
    showOn(deed, *deed.target);
    deed.target->addEffect(Poisoned, deed.number("seconds"));
    // A victim has one poisoning, the latest. Were the old deed kept, both would bite on every
    // pulse while the effect lasts.
    std::erase_if(poisonings_, [&](const Deed& old) { return old.target == deed.target; });
    poisonings_.push_back(deed);
  }

  static bool sicken(const Deed& deed) {
    // The effect decides how long the poisoning lasts, so when it expires, or death ends it, the
    // deed is dropped here.
    if (!deed.target->has(Poisoned)) return false;
    // A victim on safe ground is spared this bite but stays poisoned. Calling wound instead of hit
    // means that no defence or ward reduces it.
    if (deed.hero.mayHurt(*deed.target)) deed.target->wound(deed.hero, deed.skill, deed.force());
    return true;
  }

  void summon(const Deed& deed) { world.topic<Monsters>().summon(deed.hero, deed.number("monster")); }

  void bless(const Deed& deed) {
    showAt(deed);
    for (Fighter* other : deed.hero.map->fightersAround(deed.cell, deed.number("radius"))) {
      // Those blessed are heroes and pets that the hero may not hurt at this moment, the hero
      // included, so the attack mode affects who gains.
      if (other->master() && !deed.hero.mayHurt(*other))
        other->addEffect(uint32_t(deed.number("effect")), deed.number("seconds"));
    }
  }

  std::map<int, engine::Json> rules_;               // by skill
  std::map<std::pair<int, int>, int64_t> readyAt_;  // by hero and skill; all blows count as the plain one
  std::set<int> slaying_;                           // heroes whose next blow may be a slaying one
  std::list<Fire> fires_;
  std::list<Deed> poisonings_;
  int64_t nextPulse_ = 0;
};

const Topic::Entry<Skills> entry;

}  // namespace
}  // namespace sample
