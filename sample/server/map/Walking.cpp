// Steps and turns, doors, and the passages between maps.
#include "sample/server/World.h"
#include "sample/server/map/Trap.h"

namespace sample {
namespace {

// Blocks its cell while closed, and starts closed. showTo carries the current state, so a hero who
// comes into view later learns what DoorState told the others.
class Door : public Thing {
 public:
  void showTo(Hero& hero) const override { hero.tell(Message(ServerMsgId::DoorEnter).u16(id).cell(cell).u8(open_)); }
  Message leaving() const override { return Message(ServerMsgId::DoorLeave).u16(id); }
  bool blocks() const override { return !open_; }

  void setOpen(bool open) {
    open_ = open;
    tellWatchers(Message(ServerMsgId::DoorState).u16(id).u8(open));
  }

  int64_t closesAt = 0;

 private:
  bool open_ = false;
};

// A Trap, so heroes see it as the glow of a skill, and it does not block: they have to step on it
// to be taken to its destination.
struct Passage : Trap {
  Passage(int skill, Place to) : Trap(skill), to(to) {}
  const Place to;
};

// start() puts doors and passages on their maps, the three handlers serve the client's requests,
// and tick() shuts the doors again. Both lists hold Things, which can't be copied, so they stay at
// one address as more are added.
class Walking : public Topic {
 public:
  explicit Walking(World& world) : Topic(world) {
    on(ClientMsgId::Move, &Walking::move);
    on(ClientMsgId::Turn, &Walking::turn);
    on(ClientMsgId::OpenGate, &Walking::openDoor);
  }

  void start() override {
    each(data_, "doors", [this](const engine::Json& door) {
      // An entry whose place has no map is left out, so every door in the list has a map for
      // tick() to ask.
      if (const auto [map, cell] = world.placeOf(door); map) map->add(doors_.emplace_back(), cell);
    });
    each(data_, "passages", [this](const engine::Json& passage) {
      const Place from = world.placeOf(passage), to = world.placeOf(passage.value("to", engine::Json()));
      if (from.map && to.map) from.map->add(passages_.emplace_back(data_.value("passageGlow", 0), to), from.cell);
    });
  }

  void tick() override {
    // A door whose time is up waits for its cell to be free and is tried again at the next tick,
    // so it doesn't shut on somebody.
    for (Door& door : doors_)
      if (!door.blocks() && world.now() >= door.closesAt && door.map->isFree(door.cell)) door.setOpen(false);
  }

 private:
  /// One cell, or two in a straight line.
  static bool canGo(const Hero& hero, Cell to) {
    // For two steps the target must be what ahead() reaches in that direction, which rules out
    // bent moves, and the cell between must be free as well. For one step both isFree() calls ask
    // about the same cell.
    const int steps = hero.cell.Distance(to), direction = directionTo(hero.cell, to);
    return hero.canAct() && (steps == 1 || steps == 2) && ahead(hero.cell, direction, steps) == to &&
           hero.map->isFree(ahead(hero.cell, direction)) && hero.map->isFree(to);
  }

  void move(Hero& hero, Fields fields) {
    const Cell to = fields.cell();
    if (!canGo(hero, to)) return hero.tell(Message(ServerMsgId::MoveResp).u8(Refused).cell(hero.cell).u8(0));
    // Worked out before the map moves the hero, because it needs the cell that the hero is
    // leaving.
    hero.direction = directionTo(hero.cell, to);
    hero.tell(Message(ServerMsgId::MoveResp).u8(Done).cell(to).u8(hero.direction));
    hero.map->move(hero, to, Message(ServerMsgId::MoveBroadcast).u16(hero.id).cell(to).u8(hero.direction), false);
    world.announce(&Topic::moved, hero);
    // Comes last: the step is told and announced on the old map before a passage takes the hero
    // elsewhere.
    if (!hero.isTownsman()) pass(hero);
  }

  void pass(Hero& hero) {
    // Distance 0 means the very cell. It returns at the first match, as hero.map and cell may
    // differ after arrive().
    for (const Passage& passage : passages_)
      if (hero.isNear(passage, 0)) return world.arrive(hero, passage.to);
  }

  void turn(Hero& hero, Fields fields) {
    if (!hero.canAct()) return;
    // The mask keeps whatever byte arrives within the eight directions: 9 becomes 1.
    hero.direction = fields.u8() & 7;
    hero.tellOthers(Message(ServerMsgId::TurnBroadcast).u16(hero.id).u8(hero.direction));
  }

  void openDoor(Hero& hero, Fields fields) {
    Door* door = hero.map->find<Door>(fields.u16());
    if (!door || !hero.canAct() || !hero.isNear(*door, 2)) return;
    // Opening a door that is already open puts off its closing.
    door->closesAt = world.now() + data_.value("doorsStayOpen", 0);
    door->setOpen(true);
  }

  const engine::Json data_ = readData("world/ways.json");
  std::list<Door> doors_;
  std::list<Passage> passages_;
};

const Topic::Entry<Walking> entry;

}  // namespace
}  // namespace sample
