/*
 * Builds three messages about a hero from shared pieces. The helpers append their fields to a
 * message already begun, so the order of calls is the order of the fields. Nothing here changes
 * the hero or sends anything; the caller passes the result to tell.
 */
#include "sample/server/hero/Reports.h"

namespace sample {
namespace {

// Six values, the current ones before the two maxima. The experience needed comes from the level's
// row, so that row must exist.
void addLife(Message& message, const Hero& hero) {
  for (const int value :
       {hero.hp, hero.mp, hero.experience, int(hero.levelRow().NextExperience), hero.hpMax, hero.mpMax})
    message.u32(uint32_t(value));
}

void addPowers(Message& message, const Hero& hero) {
  const Powers& powers = hero.powers;
  // Each power takes two fields, low before high.
  for (const auto range : {powers.defence, powers.magicDefence, powers.attack, powers.magic, powers.spirit})
    message.u16(range.low).u16(range.high);
  message.u16(hero.levelRow().Capacity).u16(0);
}

void addBadgesAndRanks(Message& message, const Hero& hero) {
  // The count goes first, as the number of badges varies. They follow in ascending order, each
  // once, since they are kept in a set.
  message.u8(int(hero.badges.size()));
  for (const int badge : hero.badges) message.u8(badge);
  message.u8(hero.transmigration).u8(hero.official).u8(hero.godLevel);
}

void addRecord(Message& message, const Hero& hero) {
  message.u8(0).u8(0).u8(0).u8(0);  // four more kinds of levels
  message.u16(hero.kills).u16(hero.deaths).u16(hero.battleFashion);
}

// Uses the same keys for a skill that the constructor of Hero reads, "shutcut" included, so a
// rename must be made in both.
std::string skillsText(const Hero& hero) {
  engine::Json list("[]");
  for (const auto& [id, skill] : hero.skills) {
    engine::Json entry;
    entry.set("id", id);
    entry.set("lv", skill.level);
    entry.set("exp", skill.experience);
    entry.set("shutcut", skill.shortcut);
    list.append(entry);
  }
  return list.print();
}

// Serves both kinds of settings, as a list of objects with "k" and "v"; an empty map gives an
// empty list.
std::string pairsText(const std::map<std::string, std::string>& pairs) {
  engine::Json list("[]");
  for (const auto& [key, value] : pairs) {
    engine::Json entry;
    entry.set("k", key);
    entry.set("v", value);
    list.append(entry);
  }
  return list.print();
}

}  // namespace

// Containers and skills travel as JSON texts between the plain fields.
Message wholeHero(const Hero& hero) {
  Message message(ServerMsgId::InitializePlayer);
  message.s8(hero.account).s8(hero.name).u8(hero.isNew).u16(hero.level).u8(hero.occupation).u8(hero.sex);
  message.u64(uint64_t(hero.gold)).u64(uint64_t(hero.gems));
  addLife(message, hero);
  message.u16(hero.pkValue);
  addPowers(message, hero);
  for (const Carry carry : {Bag, Body, Belt, Store, Reserve}) message.s16(hero.carryText(carry));
  // Five empty texts keep the place between the containers and the skills.
  for (int unused = 0; unused < 5; ++unused) message.s16("");
  message.s16(skillsText(hero)).s16(pairsText(hero.settings)).s16(pairsText(hero.scriptSettings));
  message.u32(hero.effectBits()).u8(int(hero.attackMode)).u8(hero.teamMode).u8(hero.pickMode);
  message.s8(hero.guild).u8(hero.hair).u8(hero.fashion).u8(hero.stallCells);
  addBadgesAndRanks(message, hero);
  message.u8(hero.gameMaster).u8(hero.storePages);
  addRecord(message, hero);
  return message.u8(0);  // it uses no goods by itself
}

// Sent by refresh after each change of powers, so it leaves out goods and settings.
Message numbers(const Hero& hero) {
  Message message(ServerMsgId::UpdatePlayer);
  message.u16(hero.level);
  addLife(message, hero);
  addPowers(message, hero);
  return message;
}

Message figure(const Hero& hero) {
  Message message(ServerMsgId::PlayerEnter);
  message.u16(hero.id).cell(hero.cell).u8(hero.direction).u8(hero.occupation).u8(hero.sex);
  // Only the worn goods that others can see, in this order; it differs from that of the table in
  // showWorn.
  for (const int slot : {WeaponSlot, ArmourSlot, FashionWeaponSlot, FashionArmourSlot, HatSlot})
    message.u16(hero.goodsAt(Body, slot).id);
  // The byte after the effects is 0 for a hero with life and 2 for one without.
  message.u16(0).u16(0).u32(hero.effectBits()).u8(hero.hp > 0 ? 0 : 2).s8(hero.name).u16(hero.pkValue);
  message.u8(0).u8(0).u8(hero.hair).u8(hero.fashion);  // not grey, plainly visible
  message.u32(uint32_t(hero.hp)).u32(uint32_t(hero.hpMax)).s8(hero.guild);
  addBadgesAndRanks(message, hero);
  addRecord(message, hero);
  return message;
}

}  // namespace sample
