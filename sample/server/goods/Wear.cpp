// Weapons wear out by the blows they deal, armour by those it takes. A whetstone mends the piece that is worst off.
#include "sample/server/World.h"

namespace sample {
namespace {

class Wear : public Topic {
 public:
  using Topic::Topic;

  void hurt(Fighter& victim, Fighter& by) override {
    if (auto* hero = dynamic_cast<Hero*>(&by)) wearOut(*hero, WeaponSlot);
    if (auto* hero = dynamic_cast<Hero*>(&victim)) wearOut(*hero, ArmourSlot);
  }

  bool use(Hero& hero, int carry, int slot) override {
    if (hero.goodsAt(carry, slot).id != whetstone) return false;
    auto& worn = hero.carried(Body);
    const auto worst = std::ranges::min_element(worn, {}, shareLeft);
    const bool isNeeded = shareLeft(*worst) < 1;
    if (isNeeded) {
      hero.remove(carry, slot, 1);
      setLeft(hero, int(worst - worn.begin()), worst->durationMax);
    }
    hero.inform(isNeeded ? worst->config().dispname + " is like new." : "Nothing that you wear needs mending.");
    hero.tell(Message(ExtNotifyId::UseGoodsErrorResp).u8(carry).u8(slot).u8(Done));
    return true;
  }

 private:
  static constexpr int whetstone = 110, wearOfABlow = 10;

  static float shareLeft(const Goods& goods) {
    return goods.durationMax ? float(goods.count) / float(goods.durationMax) : 1;
  }

  static void wearOut(Hero& hero, int place) {
    const int left = hero.goodsAt(Body, place).count;
    if (left > 0 && !hero.isTownsman()) setLeft(hero, place, std::max(0, left - wearOfABlow));
  }

  /// What is worn out adds nothing to the hero's powers.
  static void setLeft(Hero& hero, int place, int left) {
    const int before = std::exchange(hero.carried(Body)[size_t(place)].count, left);
    hero.tell(Message(ExtNotifyId::GoodsDurationNotify).u8(place).u16(left));
    if (!before || !left) hero.refresh();
  }
};

const Topic::Entry<Wear> entry;

}  // namespace
}  // namespace sample
