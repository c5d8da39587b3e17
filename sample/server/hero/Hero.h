// Somebody whom a client plays, or one of the townsfolk. What changes it through a function is told to whoever must
// know.
#pragma once

#include <array>
#include <memory>
#include <set>

#include "sample/server/fight/Fighter.h"
#include "sample/server/goods/Goods.h"

namespace sample {

class Connection;

enum Occupation { Warrior = 1, Mage, Taoist };
enum class AttackMode { Peace, All, Evil, Guild, Team, Enemy };
enum class PlayMode { Normal, Cloaked, Invincible };  // of a game master

struct Skill {
  int level = 1, experience = 0, shortcut = 0;
};

class Hero : public Fighter {
 public:
  /// From an entry like the roles of "world.json".
  Hero(World& world, const engine::Json& description);

  MapObjType type() const override { return MAP_OBJ_PLAYER; }
  Hero* master() override { return this; }
  void pushTo(Cell to) override;
  void showTo(Hero& hero) const override;
  Message leaving() const override { return Message(ServerMsgId::PlayerLeave).u16(id); }

  bool isTownsman() const { return account.empty(); }
  /// A player's hero without a connection. Nothing can hurt it.
  bool isCutOff() const { return !isTownsman() && client.expired() && !listener; }
  bool canAct() const { return isAlive() && stallName.empty() && !has(Paralysed); }

  void tell(const Message& message);
  void inform(const std::string& text);  // a loud line of the system in its chat, as for refusals
  void note(const std::string& text);    // a quiet one
  void say(const std::string& text);     // to all who see it

  const GSET::GRoleAttributeConfig& levelRow() const;
  void gainExperience(int gain);
  void setLevel(int reached);
  /// What its equipment adds to a value, numbered as those of goods, and a game master. Nothing comes of worn-out goods.
  int bonus(int value) const;
  /// Works its powers out anew from level and equipment.
  void refresh();
  void learn(int skill, int skillLevel = 1);
  void practise(int skill);

  /// These take with a negative amount: false, and nothing is taken, when it hasn't so much.
  bool addMana(int amount);
  bool addGold(int64_t amount);
  bool addGems(int64_t amount);

  /// Empty goods for an empty slot and for one that doesn't exist.
  const Goods& goodsAt(int carry, int slot) const;
  int slots(int carry) const { return size_t(carry) < carries_.size() ? int(carries_[size_t(carry)].size()) : 0; }
  int freeSlot(int carry) const;  // -1: none
  int freeSlots(int carry) const;
  /// In place of what was there; empty goods clear the slot. `gained` lets the client announce them.
  void put(int carry, int slot, Goods goods, bool gained = false);
  /// Takes so many pieces out of a slot, at most all.
  Goods remove(int carry, int slot, int pieces = INT32_MAX);
  /// Into the bag, on stacks first. False, and nothing is given, when they don't fit.
  bool give(Goods goods);
  bool hasRoomFor(const std::vector<Goods>& all) const;  // at once
  /// Into the bag, all that lies in another container. What finds no room stays, and is told of anew.
  void takeBack(Carry carry);
  /// In bag and belt. `take` is false, and takes nothing, when it hasn't so many.
  int countOf(int goodsId) const;
  bool take(int goodsId, int pieces = 1);
  /// A container as the client loads it.
  std::string carryText(int carry) const;
  /// Its slots, for a change that the topic reports by itself.
  std::vector<Goods>& carried(Carry carry) { return carries_[carry]; }

  const engine::Json description;            // a topic finds its own keys here
  std::string name, account, area, deleted;  // when it was deleted, "" if it wasn't
  int occupation, sex;
  int mp = 0, mpMax = 0, experience;
  int64_t gold, gems;
  std::map<int, Skill> skills;
  std::map<std::string, std::string> settings, scriptSettings;
  AttackMode attackMode = AttackMode::Peace;
  Place lastPlace;

  // Sent along with the hero. The topic that changes one of these tells of the change.
  std::string guild, stallName;
  std::set<std::string> enemyGuilds;
  std::set<int> badges;  // of the status-effect table, shown above its head
  int team = 0, teamMode = 1, pickMode = 0;
  int hair = 0, fashion = 0, battleFashion = 0, pkValue = 0, kills = 0, deaths = 0;
  int transmigration = 0, official = 0, godLevel = 0;
  int stallCells = 0, storePages = 1;
  bool gameMaster;
  bool isNew = false;  // until it has entered the world
  PlayMode playMode = PlayMode::Normal;
  std::map<int, int> granted;  // by a game master: fighting values, numbered as those of goods

  std::weak_ptr<Connection> client;
  std::function<void(const Message&)> listener;  // hears all that it is told, in place of a client

 private:
  Message lifeReport() const override { return Message(ServerMsgId::PlayerHPchange).u16(id).u32(uint32_t(hp)); }
  void workOutPowers();
  void showWorn(int slot);

  std::array<std::vector<Goods>, 10> carries_;
};

}  // namespace sample
