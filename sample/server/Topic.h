// One subject of the rules, in a file of its own. A `const Topic::Entry<Chat> entry;` there is all that the world needs
// to know of it: every world makes one, calls its hooks and hands it the requests that its constructor asked for.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeinfo>

#include "sample/server/Message.h"

namespace sample {

class Fighter;
class Hero;
class World;
struct Goods;

class Topic {
 public:
  explicit Topic(World& world) : world(world) {}
  virtual ~Topic() = default;

  /// Once, when all maps, heroes and topics exist: the time to place things.
  virtual void start() {}
  /// Many times a second. Rules count in `world.now()`, never in ticks.
  virtual void tick() {}
  /// The hero has come into the world, or its client has come back and knows nothing any more.
  virtual void entered(Hero&) {}
  virtual void left(Hero&) {}
  /// It stands on another cell, perhaps of another map.
  virtual void moved(Hero&) {}
  virtual void hurt(Fighter& /*victim*/, Fighter& /*by*/) {}
  virtual void died(Fighter& /*victim*/, Fighter& /*by*/) {}
  /// The hero wants to use the goods in this slot. True when the topic has dealt with it, by refusing too.
  virtual bool use(Hero&, int /*carry*/, int /*slot*/) { return false; }

  using Handler = std::function<void(Hero&, Fields)>;
  using Maker = std::unique_ptr<Topic> (*)(World&);
  static std::map<std::string, Maker>& makers();  // by the name of the type, so that their order is always the same

  template <class T>
  struct Entry {
    Entry() {
      makers()[typeid(T).name()] = [](World& world) -> std::unique_ptr<Topic> { return std::make_unique<T>(world); };
    }
  };

 protected:
  /// What answers this request of a hero who is in the world: a member function or a lambda `(Hero&, Fields)`.
  void on(ClientMsgId::Id id, Handler handler);
  void on(ExtRequestId::Id id, Handler handler);
  template <class Id, class T>
  void on(Id id, void (T::*member)(Hero&, Fields)) {
    on(id, std::bind_front(member, static_cast<T*>(this)));
  }
  /// What one of the townsfolk does a moment after being told this message; mostly `world.ask(hero, ...)`.
  void onTownsfolkHear(int messageId, Handler handler);

  World& world;
};

}  // namespace sample
