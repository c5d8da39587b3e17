// Using goods: whichever topic knows them does it. Potions, books and the scroll that leads home are known here.
#include "sample/server/World.h"

namespace sample {
namespace {

class Using : public Topic {
 public:
  explicit Using(World& world) : Topic(world) {
    const engine::Json data = readData("world/potions.json");
    // Keyed by the id of the goods; if an id comes twice, the later entry replaces the earlier.
    each(data, "potions", [this](auto& potion) { potions_[potion.value("id", 0)] = potion; });
    each(data, "books", [this](auto& book) { books_[book.value("id", 0)] = book; });
    on(ExtRequestId::UseGoods, &Using::request);
  }

  bool use(Hero& hero, int carry, int slot) override {
    // The book is looked up before anything is removed, and its entry belongs to `books_`, so it
    // outlasts the goods in the slot.
    if (const auto book = books_.find(hero.goodsAt(carry, slot).id); book != books_.end()) {
      hero.tell(Message(ExtNotifyId::UseGoodsErrorResp).u8(carry).u8(slot).u8(study(hero, carry, slot, book->second)));
      return true;
    }
    const auto found = potions_.find(hero.goodsAt(carry, slot).id);
    // Not known here: false lets `request` answer if no other topic takes the goods either.
    if (found == potions_.end()) return false;
    const engine::Json& potion = found->second;
    // Takes one piece, even if the slot holds a stack. The effects come from the table entry and
    // don't need the slot any more.
    hero.remove(carry, slot, 1);
    hero.heal(potion.value("life", 0));
    hero.addMana(potion.value("mana", 0));
    if (potion.value("home", false)) world.carry(hero, world.home());
    hero.tell(Message(ExtNotifyId::UseGoodsErrorResp).u8(carry).u8(slot).u8(Done));
    return true;
  }

 private:
  static Result study(Hero& hero, int carry, int slot, const engine::Json& book) {
    const int skill = book.value("teaches", 0);
    if (hero.occupation != book.value("occupation", 0) || hero.skills.contains(skill)) {
      hero.inform("This book has nothing to teach you.");
      return Refused;
    }
    if (hero.level < hero.goodsAt(carry, slot).config().lvneed) return LevelTooLow;
    // Stands behind all the checks, so a book that is refused isn't used up.
    hero.remove(carry, slot, 1);
    hero.learn(skill);
    hero.note("You have learnt " + tables().skills.getSkillCfg(uint16_t(skill))->name + ".");
    return Done;
  }

  void request(Hero& hero, Fields fields) {
    const int carry = fields.u8(), slot = fields.u8(), id = hero.goodsAt(carry, slot).id;
    // The answer that remains if the goods exist and are allowed, but no topic knows them.
    Result result = WrongKindOfGoods;
    // Goods can be used from `Bag`, `Body` and `Belt`, the containers 0 to 2.
    if (!id || carry > Belt)
      result = NoSuchGoods;
    else if (!hero.isAlive() || hero.map->config.goodsForbid(uint16_t(id)))
      result = Refused;
    else if (world.use(hero, carry, slot))
      return;
    // Not reached after a successful `world.use`: the topic that used the goods has sent its own
    // answer, and a second one would follow here.
    hero.tell(Message(ExtNotifyId::UseGoodsErrorResp).u8(carry).u8(slot).u8(result));
  }

  std::map<int, engine::Json> potions_, books_;
};

const Topic::Entry<Using> entry;

}  // namespace
}  // namespace sample
