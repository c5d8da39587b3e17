/*
 * Keeps a hero's numbers, skills and containers and tells of their changes. What moves goods ends
 * in put, the one function here that writes a slot once the hero is built. A change to the Body
 * container goes on from there to refresh, which works out powers and maxima from the level's row
 * and the bonuses, then reports them. Messages to the hero itself pass through tell.
 */
#include "sample/server/hero/Hero.h"

#include "sample/server/Connection.h"
#include "sample/server/World.h"
#include "sample/server/hero/Reports.h"

namespace sample {
namespace {

constexpr int highestLevel = 60;
// Slots of each container, indexed by its number; the constructor needs an entry for each element
// of carries_. A container of size 0 is valid: put ignores it and goodsAt gives empty goods.
constexpr size_t carrySizes[] = {40, 38, 6, 245, 6, 1, 0, 20, 10, 10};
constexpr std::pair<Carry, const char*> describedCarries[] = {
    {Bag, "bag"}, {Body, "body"}, {Belt, "belt"}, {Store, "store"}};

}  // namespace

Hero::Hero(World& world, const engine::Json& entry)
    : Fighter(world),
      description(entry),
      name(entry.value("name", "")),
      area(entry.value("area", "")),
      deleted(entry.value("deleted", "")),
      occupation(entry.value("occupation", 1)),
      sex(entry.value("sex", 1)),
      experience(entry.value("experience", 0)),
      gold(entry.value("gold", int64_t())),
      gems(entry.value("gems", int64_t())),
      gameMaster(entry.value("gameMaster", false)) {
  // An inherited member, so it can't stand in the list above. It must be set before workOutPowers
  // looks up the level's row.
  level = entry.value("level", 1);
  for (size_t carry = 0; carry < carries_.size(); ++carry) carries_[carry].resize(carrySizes[carry]);
  // Goods without a "pos" land in slot 0, and of two in one slot the later stays. A position
  // beyond the container's size throws, as at() checks it.
  for (const auto& [carry, key] : describedCarries)
    each(entry, key, [&](auto& goods) { carries_[carry].at(goods.value("pos", 0u)) = Goods::from(goods); });
  each(entry, "skills", [this](const engine::Json& skill) {
    skills[skill.value("id", 0)] = {skill.value("lv", 1), skill.value("exp", 0), skill.value("shutcut", 0)};
    // A skill on the pad becomes a setting: id 12 with pad 3 gives "u_skill_3" the value "12".
    // Without a pad, or with a negative one, there is no setting.
    if (const int slot = skill.value("pad", -1); slot >= 0)
      settings["u_skill_" + std::to_string(slot)] = std::to_string(skill.value("id", 0));
  });
  // The maxima depend on level, occupation and worn goods, so all of these come first, and life
  // and mana are filled last.
  workOutPowers();
  hp = hpMax;
  mp = mpMax;
}

void Hero::showTo(Hero& hero) const {
  if (playMode == PlayMode::Cloaked) return;
  hero.tell(figure(*this));
  // The figure doesn't carry the stall's name, so an open stall needs a second message.
  if (!stallName.empty())
    hero.tell(Message(ServerMsgId::StallBroadcast).u16(id).s8(stallName).u8(direction).cell(cell));
}

void Hero::pushTo(Cell to) {
  map->move(*this, to, Message(ServerMsgId::PlayerMoveReverseBroadcast).u16(id).cell(to).u8(direction));
  // Announced after the move, when the hero already stands on its new cell.
  world.announce(&Topic::moved, *this);
}

void Hero::tell(const Message& message) {
  if (listener) listener(message);
  // The hero doesn't keep its connection alive; once that is gone, lock gives nothing and the
  // message isn't sent to it.
  if (const auto connection = client.lock()) connection->send(message);
  if (isTownsman()) world.overhear(*this, message);
}

void Hero::inform(const std::string& text) { tell(Message(ExtNotifyId::ReceiveSystemMsg).s16(text)); }

void Hero::note(const std::string& text) {
  constexpr int quiet = 10;
  tell(Message(ExtNotifyId::ReceiveCustomMsg).s16(text).u8(quiet));
}

void Hero::say(const std::string& text) {
  constexpr int nearby = 3;  // the channel
  // The speaker hears itself too, since tellWatchers leaves nobody out.
  tellWatchers(Message(ExtNotifyId::ReceiveChatMsg).u8(nearby).s8(name).u16(level).s16(text));
}

const GSET::GRoleAttributeConfig& Hero::levelRow() const {
  // Occupation and level must name a row of the table, because the result is dereferenced at once.
  return *tables().levels.getLvCfg(uint8_t(occupation), uint16_t(level));
}

int Hero::bonus(int value) const {
  int sum = granted.contains(value) ? granted.at(value) : 0;
  // Goods with a count of 0 add nothing, which is how worn-out ones drop out.
  for (const Goods& goods : carries_[Body]) sum += goods.count > 0 ? goods.word(value) : 0;
  return sum;
}

void Hero::workOutPowers() {
  // A power takes two neighbouring values, the first for its low end and the next for its high
  // end. Attack uses 2 and 3: an own range of 5 to 10 with bonuses of 3 and 4 becomes 8 to 14.
  const auto range = [this](GSET::Range own, int value) {
    return GSET::Range{int16_t(own.low + bonus(value)), int16_t(own.high + bonus(value + 1))};
  };
  const auto& row = levelRow();
  powers = {range(row.Defense, 8), range(row.PDefense, 10), range(row.Attack, 2), range(row.PAttack, 4),
            range(row.DAttack, 6)};
  hpMax = row.HP + bonus(0);
  mpMax = row.MP + bonus(1);
  // This only lowers. With 120 of 120 life, taking off goods worth 20 leaves 100 of 100; putting
  // them on again gives 100 of 120.
  hp = std::min(hp, hpMax);
  mp = std::min(mp, mpMax);
}

void Hero::refresh() {
  workOutPowers();
  tell(numbers(*this));
  tellOthers(Message(ServerMsgId::PlayerHPMaxchange).u16(id).u32(uint32_t(hp)).u32(uint32_t(hpMax)));
}

void Hero::gainExperience(int gain) {
  experience += gain;
  // One gain can bring several levels: where 100 and then 150 are needed, 300 gives two levels and
  // leaves 50. The cost is subtracted before setLevel, because levelRow changes with the level. At
  // the highest level experience just adds up.
  while (level < highestLevel && experience >= levelRow().NextExperience) {
    experience -= levelRow().NextExperience;
    setLevel(level + 1);
  }
  tell(Message(ServerMsgId::PlayerEXPchange).u32(uint32_t(gain)).u32(uint32_t(experience)));
}

void Hero::setLevel(int reached) {
  level = std::clamp(reached, 1, highestLevel);
  // The refresh below cuts this down to the new maxima. A dead hero stays dead, whatever its
  // level.
  if (hp > 0) hp = mp = INT32_MAX;  // as much as it can have
  refresh();
  tellWatchers(Message(ServerMsgId::PlayerLevelchange).u16(id).u16(level));
}

void Hero::learn(int skill, int skillLevel) {
  // A skill already known keeps its level and experience, and nothing is sent.
  if (skills.try_emplace(skill, Skill{skillLevel}).second)
    tell(Message(ExtNotifyId::AddSkill).u16(skill).u16(skillLevel));
}

void Hero::practise(int skill) {
  const auto* config = tables().skills.getSkillCfg(uint16_t(skill));
  const auto found = skills.find(skill);
  if (!config || found == skills.end() || found->second.level >= config->lvMax) return;
  Skill& known = found->second;
  const int needed = atLevel(config->expNext, known.level);
  // Experience stops at what the level needs. With 50 needed and the hero's own level too low, it
  // waits at 50, and each further practice tries the step up again. Going up starts at 0 and keeps
  // the shortcut.
  known.experience = std::min(known.experience + 1, needed);
  if (known.experience == needed && level >= atLevel(config->LvNeed, known.level + 1))
    known = {known.level + 1, 0, known.shortcut};
  tell(Message(ExtNotifyId::SkillInfo).u16(skill).u16(known.level).u16(known.experience));
}

bool Hero::addMana(int amount) {
  if (mp + amount < 0) return false;
  // A surplus is cut off: 90 of 100 plus 30 gives 100. At full mana this still succeeds, but sends
  // nothing.
  const int before = std::exchange(mp, std::min(mpMax, mp + amount));
  if (mp != before) tell(Message(ServerMsgId::PlayerMPchange).u32(uint32_t(mp)));
  return true;
}

bool Hero::addGold(int64_t amount) {
  if (gold + amount < 0) return false;
  tell(Message(ExtNotifyId::GoldChangeNotify).u64(uint64_t(gold += amount)));
  return true;
}

bool Hero::addGems(int64_t amount) {
  if (gems + amount < 0) return false;
  tell(Message(ExtNotifyId::GemChangeNotify).u64(uint64_t(gems += amount)));
  return true;
}

const Goods& Hero::goodsAt(int carry, int slot) const {
  static const Goods none;
  // The reference is to the slot itself, so a later put changes what it shows; remove and takeBack
  // therefore work on copies. A negative container number has no slots either, as slots() compares
  // it unsigned.
  return slot >= 0 && slot < slots(carry) ? carries_[size_t(carry)][size_t(slot)] : none;
}

int Hero::freeSlot(int carry) const {
  for (int slot = 0; slot < slots(carry); ++slot)
    if (!goodsAt(carry, slot)) return slot;
  return -1;
}

int Hero::freeSlots(int carry) const {
  return slots(carry) ? int(std::ranges::count(carries_[size_t(carry)], 0, &Goods::id)) : 0;
}

void Hero::put(int carry, int slot, Goods goods, bool gained) {
  if (slot < 0 || slot >= slots(carry)) return;
  // The message is built first, because storing moves the goods away.
  if (goods) {
    Message message(ExtNotifyId::AddorChangeGoods);
    tell(goods.describe(message.u8(gained).u8(carry).u8(slot)));
  } else {
    tell(Message(ExtNotifyId::DeleteGoods).u8(carry).u8(slot));
  }
  carries_[size_t(carry)][size_t(slot)] = std::move(goods);
  if (carry != Body) return;
  // Both calls read the slot, so they must follow the store.
  refresh();
  showWorn(slot);
}

void Hero::showWorn(int slot) {
  static const std::map<int, int> messages = {{WeaponSlot, ServerMsgId::PlayerWeapeonChange},
                                              {ArmourSlot, ServerMsgId::PlayerArmorChange},
                                              {HatSlot, ServerMsgId::PlayerBamboohatChange},
                                              {FashionWeaponSlot, ServerMsgId::PlayerFashionWeapeonChange},
                                              {FashionArmourSlot, ServerMsgId::PlayerFashionArmorChange}};
  // Only these slots change how others see the hero; a change in another Body slot isn't shown to
  // them.
  if (messages.contains(slot)) tellOthers(Message(messages.at(slot)).u16(id).u16(goodsAt(Body, slot).id));
}

Goods Hero::remove(int carry, int slot, int pieces) {
  Goods taken = goodsAt(carry, slot), rest;
  if (!taken || pieces <= 0) return {};
  if (pieces < taken.pieces()) {
    rest = taken;
    // Assigns from the right: 5 out of 20 leaves 5 in taken and 15 in rest. When all are asked
    // for, rest stays empty and put clears the slot.
    rest.count -= taken.count = pieces;
  }
  put(carry, slot, rest);
  return taken;
}

bool Hero::hasRoomFor(const std::vector<Goods>& all) const {
  std::map<int, int> pieces;
  // Summed by kind first, so that several goods of one kind share the same stacks.
  for (const Goods& goods : all) pieces[goods.id] += goods.pieces();
  int emptySlots = freeSlots(Bag);
  for (auto& [id, left] : pieces) {
    const Goods kind{id};
    for (const Goods& held : carries_[Bag]) left -= held.roomFor(kind);
    const int stack = kind.config().stacking ? kind.config().duration : 1;
    // Falls to -1 when slots run out, which ends the count. With 25 pieces, room for 3 on held
    // stacks and stacks of 10, the 22 left need three empty slots.
    for (; left > 0 && emptySlots >= 0; left -= stack) --emptySlots;
  }
  return emptySlots >= 0;
}

bool Hero::give(Goods goods) {
  if (!goods || !hasRoomFor({goods})) return false;
  if (!goods.config().stacking) {
    put(Bag, freeSlot(Bag), goods, true);
    return true;
  }
  // Pours as much as fits onto a copy of the stack and stores that through put, so that the client
  // hears of each slot changed.
  const auto fill = [&](int slot, Goods stack) {
    const int pieces = std::min(goods.count, stack.roomFor(goods));
    goods.count -= pieces;
    stack.count += pieces;
    if (pieces) put(Bag, slot, stack, true);
  };
  // Held stacks first, then new ones: of 15 pieces, 4 may fill up a stack and 11 start others. The
  // check for room at the top matters here, since put ignores slot -1 and the pieces would be
  // lost.
  for (int slot = 0; slot < slots(Bag); ++slot) fill(slot, goodsAt(Bag, slot));
  while (goods.count > 0) fill(freeSlot(Bag), {goods.id});
  return true;
}

void Hero::takeBack(Carry carry) {
  // Goods that don't fit are put back where they were, only to send them again. The container must
  // not be the bag, as give would write the slots being walked.
  for (int slot = 0; slot < slots(carry); ++slot)
    if (const Goods goods = goodsAt(carry, slot)) put(carry, slot, give(goods) ? Goods() : goods);
}

int Hero::countOf(int goodsId) const {
  int count = 0;
  for (const Carry carry : {Bag, Belt})
    for (const Goods& goods : carries_[carry]) count += goods.id == goodsId ? goods.pieces() : 0;
  return count;
}

bool Hero::take(int goodsId, int pieces) {
  // Checked before anything is removed, so a refusal leaves all in place.
  if (countOf(goodsId) < pieces) return false;
  for (const Carry carry : {Bag, Belt}) {
    // Bag before belt: for 5 pieces, 3 in the bag and 2 from the belt. Once none are wanted,
    // remove returns nothing and the walk runs on without effect.
    for (int slot = 0; slot < slots(carry); ++slot)
      if (goodsAt(carry, slot).id == goodsId) pieces -= remove(carry, slot, pieces).pieces();
  }
  return true;
}

std::string Hero::carryText(int carry) const {
  engine::Json list("[]");
  // Empty slots are left out, so each entry is given its slot number.
  for (int slot = 0; slot < slots(carry); ++slot)
    if (const Goods& goods = goodsAt(carry, slot)) list.append(goods.json(slot));
  return list.print();
}

}  // namespace sample
