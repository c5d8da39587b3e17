// The actors of one kind, by the ids that the server gives them.
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/log.h"

namespace GCORE {

template <class Actor>
class ActorTable {
 public:
  /// The names are for the log: of the class that owns the table, and of its ids.
  ActorTable(const char* owner, const char* idName) : owner_(owner), idName_(idName) {}

  Actor* find(unsigned short id) const { return byId_[id].get(); }
  /// For a message about an actor that ought to be there.
  Actor* expect(unsigned short id, const char* operation) const {
    if (!byId_[id]) engine::log("[%s::%s] logic Error for %s (%d) not exist \n", owner_, operation, idName_, id);
    return find(id);
  }
  /// For a message about an actor that ought not to be there yet.
  bool isTaken(unsigned short id, const char* operation) const {
    if (byId_[id]) engine::log("[%s::%s] logic Error for %s (%d) already exist \n", owner_, operation, idName_, id);
    return find(id);
  }

  Actor* add(unsigned short id, std::unique_ptr<Actor> actor) {  // under a free id
    byId_[id] = std::move(actor);
    return all_.emplace_back(find(id));
  }
  std::unique_ptr<Actor> take(unsigned short id) {
    std::erase(all_, find(id));
    return std::move(byId_[id]);
  }

  /// In the order of their coming. Nobody may come or go while it is walked.
  const std::vector<Actor*>& all() const { return all_; }
  /// `remove` has to take the actor of that id out of the table.
  void removeAll(auto&& remove) {
    while (!all_.empty()) remove(all_.back()->getID());
  }

 private:
  const char *owner_, *idName_;
  std::vector<std::unique_ptr<Actor>> byId_ = std::vector<std::unique_ptr<Actor>>(65536);
  std::vector<Actor*> all_;
};

}  // namespace GCORE
