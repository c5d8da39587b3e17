// The sample world without sockets or clients: heroes ask, and a test reads what they are told.
#pragma once

#include <gtest/gtest.h>

#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/goods/Ground.h"
#include "sample/server/town/Townsfolk.h"

namespace sample {

/// It begins with empty maps: no monsters, and townsfolk who stand still.
struct Rules : testing::Test {
  Rules() {
    for (Monster& monster : world.topic<Monsters>().all()) monster.vanish();
    for (Hero& hero : world.heroes())
      if (hero.isTownsman()) world.topic<Townsfolk>().errandOf(hero).held = true;
  }

  Hero& enters(const std::string& name, Cell cell) {
    Hero& hero = *world.hero(name);
    hero.listener = [this, &hero](const Message& message) { told[&hero].push_back(message); };
    hero.lastPlace.cell = cell;
    world.enter(hero);
    return hero;
  }
  Monster& appears(int kind, Cell cell) { return *world.topic<Monsters>().spawn(kind, {world.home().map, cell}); }

  void pass(int ms) {
    for (const int64_t end = world.now() + ms; world.now() < end;) world.tick(world.now() + 50);
  }

  int count(const Hero& hero, int id) { return int(std::ranges::count(told[&hero], id, &Message::id)); }
  /// The fields of the last such message.
  Fields last(const Hero& hero, int id) {
    const auto& messages = told[&hero];
    const auto found = std::ranges::find(messages.rbegin(), messages.rend(), id, &Message::id);
    if (found != messages.rend()) return found->fields();
    ADD_FAILURE() << hero.name << " was never told " << id;
    return Fields("");
  }
  /// Asks, and gives the fields of the answer.
  Fields asks(Hero& hero, const Message& request, int answer) {
    std::erase_if(told[&hero], [answer](const Message& message) { return message.id() == answer; });
    world.ask(hero, request);
    return last(hero, answer);
  }
  int picksUp(Hero& hero, const Loot& loot) {
    Fields answer =
        asks(hero, Message(ExtRequestId::PickupGoods).cell(hero.cell).u8(1).u16(loot.id), ExtNotifyId::PickupGoods);
    answer.u8();
    return answer.u8();
  }

  static constexpr const char *warrior = "沈青", *mage = "兰", *taoist = "白露";

  World world{SAMPLE_DATA "world.json"};
  std::map<const Hero*, std::list<Message>> told;
};

}  // namespace sample
