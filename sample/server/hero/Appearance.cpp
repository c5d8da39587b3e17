// What a hero shows of itself: its equipment to whoever looks, its fashion, and its finer values to its own client.
#include "sample/server/World.h"
#include "sample/server/guild/Guilds.h"

namespace sample {
namespace {

class Appearance : public Topic {
 public:
  explicit Appearance(World& world) : Topic(world) {
    on(ExtRequestId::LookEquip, &Appearance::look);
    on(ExtRequestId::OpenAttr, [](Hero& hero, Fields fields) {
      if (fields.u8()) hero.tell(finerValues(hero));
    });
    on(ClientMsgId::ChangeHair, [](Hero& hero, Fields fields) {
      show(hero, Message(ServerMsgId::SetHair).u16(hero.id).u8(hero.hair = fields.u8()));
    });
    on(ClientMsgId::ChangeFashion, [](Hero& hero, Fields fields) {
      show(hero, Message(ServerMsgId::SetFashion).u16(hero.id).u8(hero.fashion = fields.u8()));
    });
  }

 private:
  static void show(Hero& hero, const Message& change) {
    hero.tell(change);
    hero.tellOthers(change);
  }

  /// Of these the sample has accuracy, agility and what bag, body and wrist can bear.
  static Message finerValues(const Hero& hero) {
    constexpr int count = 53, bodyLimit = 12, bagLimit = 13, wristLimit = 14;
    constexpr int accuracyWord = 12, agilityWord = 13;
    int values[count] = {};
    for (int place = 0; place < hero.slots(Body); ++place) {
      values[0] += hero.goodsAt(Body, place).word(accuracyWord);
      values[1] += hero.goodsAt(Body, place).word(agilityWord);
    }
    values[bodyLimit] = hero.levelRow().HeavyBurden;
    values[bagLimit] = hero.levelRow().Capacity;
    values[wristLimit] = hero.levelRow().Strength;
    Message message(ExtNotifyId::AttrNotify);
    for (const int value : values) message.u16(value);
    return message;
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
};

const Topic::Entry<Appearance> entry;

}  // namespace
}  // namespace sample
