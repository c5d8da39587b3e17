// Goods move between a hero's containers, are put on, split, sorted and thrown away.
#pragma once

#include <optional>

#include "sample/server/Result.h"
#include "sample/server/Topic.h"
#include "sample/server/goods/Goods.h"

namespace sample {

struct Slot {
  int carry, index;
  bool operator==(const Slot&) const = default;
};

class Carrying : public Topic {
 public:
  using Door = std::function<Result(const Hero&, const Goods&, int slot)>;

  explicit Carrying(World& world);

  /// Opens a container to moves, in the start() of its topic. The door says whether goods may go into a slot.
  void admit(Carry carry, Door door) { doors_[carry] = std::move(door); }
  /// All that is in the slot, or some of a stack.
  Result move(Hero& hero, Slot from, Slot to, std::optional<int> some = {});
  bool use(Hero& hero, int carry, int slot) override;

 private:
  Result mayPut(const Hero& hero, const Goods& goods, Slot slot) const;
  Result throwAway(Hero& hero, Slot from, int pieces);
  void throwGold(Hero& hero, Fields fields);
  void sort(Hero& hero, Fields fields);

  std::map<int, Door> doors_;
};

}  // namespace sample
