// Those who stand at their posts, and the pages that they answer with.
#pragma once

#include <list>

#include "engine/io/json.h"
#include "sample/server/Topic.h"
#include "sample/server/map/Thing.h"

namespace sample {

struct Npc : Thing {
  explicit Npc(const engine::Json& description) : name(description.value("name", "")), description(description) {}

  void showTo(Hero& hero) const override;
  Message leaving() const override { return Message(ServerMsgId::NPCLeave).u16(id); }
  bool blocks() const override { return true; }

  const std::string name;
  const engine::Json description;  // its entry in "world/npcs.json"
};

class Npcs : public Topic {
 public:
  /// Gives the page to show, as JSON text; "" for none. `typed` is what the player wrote into the page before.
  using Answer = std::function<std::string(Hero&, Npc&, const std::string& typed)>;

  explicit Npcs(World& world);

  /// Lets a topic answer this word, said to any NPC, in place of a page of the data.
  void onWord(const std::string& word, Answer answer) { answers_[word] = std::move(answer); }
  /// The same for a topic that only chooses among the pages of the data: its answer is the word of one.
  void onChoice(const std::string& word, Answer choose) { choices_[word] = std::move(choose); }
  Npc* add(const engine::Json& description);
  Npc* named(const std::string& name);
  const std::list<Npc>& all() const { return npcs_; }
  static Npc* inViewOf(const Hero& hero, int id);
  /// The page that the NPC's "says" has for this word.
  static std::string page(const Npc& npc, const std::string& word);

 private:
  void talk(ExtNotifyId::Id reply, Hero& hero, Fields fields);
  std::string markup(const Npc& npc, const std::string& word) const;

  const engine::Json markup_;
  std::list<Npc> npcs_;
  std::map<std::string, Answer> answers_, choices_;
};

}  // namespace sample
