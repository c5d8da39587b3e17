// The commands of game masters. Those of anybody else are refused.
#include <strings.h>

#include <algorithm>

#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/hero/Reports.h"

namespace sample {
namespace {

// The field of the count has 16 bits and could ask for 65535 monsters. `addMonsters` refuses a
// larger count than this as a whole, so 41 makes none.
constexpr int mostAtOnce = 40;  // of monsters

/// What a command says behind the name of its target.
struct Order {
  // Both refer to one hero if the master names himself. They also do if nobody of that name is
  // present, but then no command is run.
  Hero &master, &target;
  std::string name;
  // A command may overwrite these. `obey` sends them back after the command has run, so the master
  // sees the values that took effect.
  std::vector<int> numbers;
};

/// The boxes of the panel are short, so the beginning of a name will do, in small letters too.
auto* called(auto& all, const std::string& name) {
  // Some entries have a method `name()`, others a field. The branch that doesn't fit the type of
  // the entry isn't compiled for it.
  const auto nameOf = [](const auto& entry) -> std::string {
    if constexpr (requires { entry.name(); }) {
      return entry.name();
    } else {
      return entry.name;
    }
  };
  const auto is = [&](const auto& entry) { return !strcasecmp(nameOf(entry).c_str(), name.c_str()); };
  // Compares as many characters as were typed. An empty name would therefore match the very first
  // entry, hence the check for it below.
  const auto begins = [&](const auto& entry) { return !strncasecmp(nameOf(entry).c_str(), name.c_str(), name.size()); };
  // The whole name is tried on all entries before its beginning is. Otherwise "Wolf" could end at
  // an earlier "Wolf rider", and the wolf itself would be out of reach.
  auto found = std::ranges::find_if(all, is);
  if (found == all.end() && !name.empty()) found = std::ranges::find_if(all, begins);
  return found == all.end() ? nullptr : &*found;
}

class GameMasters : public Topic {
 public:
  explicit GameMasters(World& world) : Topic(world) {
    namespace Ask = ExtRequestId;
    using namespace ExtNotifyId;
    obey(Ask::GMSetMode, GMSetModeResponse, "1", setMode);
    obey(Ask::GMAddGold, GMAddGoldResponse, "4",
         [](Order& order) { return order.target.addGold(order.numbers[0]) ? Done : NoGold; });
    obey(Ask::GMAddGem, GMAddGemResponse, "4",
         [](Order& order) { return order.target.addGems(order.numbers[0]) ? Done : NoGems; });
    // Tracking and summoning are the same move with the roles exchanged: here the master goes to
    // the target, below the target comes to the master.
    obey(Ask::GMTrackPlayer, GMTrackPlayerResponse, "", [](Order& order) { return bring(order.master, order.target); });
    obey(Ask::GMSummonPlayer, GMSummonPlayerResponse, "",
         [](Order& order) { return bring(order.target, order.master); });
    obey(Ask::GMTransmit, GMTransmitResponse, "s22", transmit);
    obey(Ask::GMGiveGoods, GMGiveGoodsResponse, "s2", giveGoods);
    obey(Ask::GMAddMonster, GMAddMonsterResponse, "s2", addMonsters);
    obey(Ask::GMSetLevel, GMSetLevelResponse, "2", setLevel);
    obey(Ask::GMAddSkill, GMAddSkillResponse, "s1", teach);
    obey(Ask::GMDecSkill, GMDecSkillResponse, "s", takeSkill);
    obey(Ask::GMSetAttribute, GMSetAttributeResponse, "s2", setAttribute);
    obey(Ask::GMClearBag, GMClearBagResponse, "", clearBag);
  }

  // Ends what `setMode` gave, so that a mode doesn't outlast the hero's leaving.
  void left(Hero& hero) override { hero.playMode = PlayMode::Normal; }

 private:
  /// `shape` has a letter for each field behind the target: 's' for a name, or the bytes of a number.
  void obey(ExtRequestId::Id request, ExtNotifyId::Id answer, std::string_view shape, Result (*act)(Order&)) {
    // This copies the view `shape` but not its letters, which must outlive the handler, as string
    // literals do. The fields have to be read in the order of the message: target, name, numbers.
    on(request, [=, this](Hero& hero, Fields fields) {
      const std::string targetName = fields.s8();
      Hero* target = world.present(targetName);
      // A reference can't be null, so the master fills in for a missing target. The reply below is
      // then `Offline` or `Refused`, without a call of `act`.
      Order order{hero, target ? *target : hero};
      if (shape.starts_with('s')) order.name = fields.s8();
      // The test counts as 1 or 0: "s22" leaves "22", while "4" stays whole.
      const std::string_view widths = shape.substr(shape.starts_with('s'));
      // Four bytes become a signed number: 0xFFFFFFFF is read as -1, so an amount of gold can be
      // negative.
      for (const char width : widths)
        order.numbers.push_back(width == '1' ? fields.u8() : width == '2' ? fields.u16() : int(fields.u32()));

      Message reply(answer);
      // The master's rights are checked first, then the target, and `act` runs if both are there.
      // It has to run before the numbers are written below, since it may change them.
      reply.u8(!hero.gameMaster ? Refused : !target ? Offline : act(order)).s8(targetName);
      if (shape.starts_with('s')) reply.s8(order.name);
      for (size_t index = 0; const int number : order.numbers) {
        const char width = widths[index++];
        width == '1' ? reply.u8(number) : width == '2' ? reply.u16(number) : reply.u32(uint32_t(number));
      }
      hero.tell(reply);
    });
  }

  static Result refuse(const Order& order, const std::string& why) {
    order.master.inform(why);
    return Refused;
  }
  static Result refuseName(const Order& order) { return refuse(order, "Nothing is called \"" + order.name + "\"."); }

  static Result setMode(Order& order) {
    Hero& hero = order.target;
    const auto mode = PlayMode(order.numbers[0]);
    if (mode > PlayMode::Invincible) return Refused;
    // `exchange` stores the new mode and hands back the old one. Others are told just when the
    // cloak goes on or off; a change between two other modes sends them nothing.
    const bool wasCloaked = std::exchange(hero.playMode, mode) == PlayMode::Cloaked;
    if (wasCloaked != (mode == PlayMode::Cloaked)) hero.tellOthers(wasCloaked ? figure(hero) : hero.leaving());
    return Done;
  }

  static Result bring(Hero& hero, const Hero& to) {
    if (&hero != &to) hero.world.carry(hero, to.place());
    return Done;
  }

  static Result transmit(Order& order) {
    World& world = order.target.world;
    Map* map = called(world.maps(), order.name);
    const Cell cell{order.numbers[0], order.numbers[1]};
    if (!map) return refuseName(order);
    if (map->isWall(cell)) return refuse(order, "Nobody can stand there.");
    world.carry(order.target, {map, cell});
    return Done;
  }

  static Result giveGoods(Order& order) {
    const auto* kind = called(tables().goods.rows(), order.name);
    const int count = order.numbers[0];
    if (!kind) return refuseName(order);
    if (count == 0) return NoSuchGoods;
    if (kind->stacking) return order.target.give({kind->id, count}) ? Done : BagFull;
    // Goods that don't stack need a slot for each piece. Counting the free slots first makes it
    // all or nothing: 3 pieces with 2 free slots give none.
    if (count > order.target.freeSlots(Bag)) return BagFull;
    for (int piece = 0; piece < count; ++piece) order.target.give(Goods::fresh(kind->id));
    return Done;
  }

  static Result addMonsters(Order& order) {
    const auto* kind = called(tables().monsters.rows(), order.name);
    if (!kind) return refuseName(order);
    if (order.numbers[0] > mostAtOnce) return refuse(order, "No more than " + std::to_string(mostAtOnce) + " at once.");
    for (int made = 0; made < order.numbers[0]; ++made)
      order.target.world.topic<Monsters>().spawn(kind->id, order.target.place());
    return Done;
  }

  static Result setLevel(Order& order) {
    order.target.experience = 0;
    order.target.setLevel(order.numbers[0]);
    // Read back from the hero, so that the reply tells the level it has now, not the one asked
    // for.
    order.numbers[0] = order.target.level;
    return Done;
  }

  static Result teach(Order& order) {
    const auto* skill = called(tables().skills.rows(), order.name);
    if (!skill) return refuseName(order);
    // Keeps the level between 1 and the highest of the skill, for the reply too: with `lvMax` 3, a
    // 0 becomes 1 and a 7 becomes 3.
    const int level = order.numbers[0] = std::max(1, std::min<int>(order.numbers[0], skill->lvMax));
    order.target.learn(skill->id, level);
    // Overwritten after `learn`, so that a skill the hero knew before ends up at this level too.
    // The shortcut is the one value that is kept.
    Skill& known = order.target.skills[skill->id];
    known = {level, 0, known.shortcut};
    order.target.tell(Message(ExtNotifyId::SkillInfo).u16(skill->id).u16(level).u16(0));
    return Done;
  }

  static Result takeSkill(Order& order) {
    const auto* skill = called(tables().skills.rows(), order.name);
    if (!skill) return refuseName(order);
    // `erase` returns how many entries went, so 0 means that the hero didn't have the skill.
    if (!order.target.skills.erase(skill->id))
      return refuse(order, order.target.name + " doesn't know " + skill->name + ".");
    order.target.tell(Message(ExtNotifyId::DecSkill).u16(skill->id));
    return Done;
  }

  /// The value is what the hero has on top of its level and its equipment.
  static Result setAttribute(Order& order) {
    // Unlike the names that `called` looks up, these must be typed in full and with the same
    // capitals. "Attack" sets the indices 2 and 3 of `granted` to the same value.
    static const std::map<std::string, std::vector<int>> words = {
        {"Life", {0}},      {"Mana", {1}},       {"Attack", {2, 3}},         {"Magic", {4, 5}},
        {"Spirit", {6, 7}}, {"Defence", {8, 9}}, {"Magic defence", {10, 11}}};
    constexpr int most = 9999;
    if (!words.contains(order.name)) return refuseName(order);
    order.numbers[0] = std::min(order.numbers[0], most);
    // Replaces the earlier grant and doesn't add to it: 50 given twice stays 50, and 0 takes it
    // away.
    for (const int word : words.at(order.name)) order.target.granted[word] = order.numbers[0];
    order.target.refresh();
    return Done;
  }

  static Result clearBag(Order& order) {
    for (int slot = 0; slot < order.target.slots(Bag); ++slot) order.target.remove(Bag, slot);
    return Done;
  }
};

// The class can't be named outside this anonymous namespace, so this object is what ties it to
// `Topic`.
const Topic::Entry<GameMasters> entry;

}  // namespace
}  // namespace sample
