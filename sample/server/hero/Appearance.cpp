// What a hero shows of itself: its equipment to whoever looks, its fashion, and its finer values to its own client.
#include "sample/server/World.h"
#include "sample/server/guild/Guilds.h"

namespace sample {
namespace {

class Appearance : public Topic {
 public:
  explicit Appearance(World& world) : Topic(world) {
    on(ExtRequestId::LookEquip, &Appearance::look);
    on(ExtRequestId::OpenAttr,
       [this](Hero& hero, Fields fields) { fields.u8() ? void(told_[&hero].clear()) : void(told_.erase(&hero)); });
    on(ClientMsgId::ChangeHair, [](Hero& hero, Fields fields) {
      show(hero, Message(ServerMsgId::SetHair).u16(hero.id).u8(hero.hair = fields.u8()));
    });
    on(ClientMsgId::ChangeFashion, [](Hero& hero, Fields fields) {
      show(hero, Message(ServerMsgId::SetFashion).u16(hero.id).u8(hero.fashion = fields.u8()));
    });
  }

  /// While its window is open, a hero is told of each change.
  void tick() override {
    for (auto& [hero, told] : told_)
      if (const auto values = finerValues(*hero); values != told) tellValues(*hero, told = values);
  }

 private:
  static void show(Hero& hero, const Message& change) {
    hero.tell(change);
    hero.tellOthers(change);
  }

  /// Of these the sample has accuracy, agility and what bag, body and wrist can bear.
  static std::vector<int> finerValues(const Hero& hero) {
    constexpr int count = 53, bodyLimit = 12, bagLimit = 13, wristLimit = 14;
    constexpr int accuracy = 12, agility = 13;  // of goods
    std::vector<int> values(count);
    values[0] = hero.bonus(accuracy);
    values[1] = hero.bonus(agility);
    values[bodyLimit] = hero.levelRow().HeavyBurden;
    values[bagLimit] = hero.levelRow().Capacity;
    values[wristLimit] = hero.levelRow().Strength;
    return values;
  }

  static void tellValues(Hero& hero, const std::vector<int>& values) {
    Message message(ExtNotifyId::AttrNotify);
    for (const int value : values) message.u16(value);
    hero.tell(message);
  }

  void look(Hero& hero, Fields fields) {
    const Hero* other = world.present(fields.u16());
    if (!other) return;
    Guild* guild = world.topic<Guilds>().of(other->name);
    Message message(ExtNotifyId::LookEquipResponse);
    message.u16(other->id)
        .s16(other->carryText(Body))
        .s8(other->name)
        .s8(other->guild)
        .s8(guild ? guild->member(other->name)->title : "");
    hero.tell(message.u16(other->battleFashion));
  }

  std::map<Hero*, std::vector<int>> told_;
};

const Topic::Entry<Appearance> entry;

}  // namespace
}  // namespace sample
