/*
 * Keeps the NPCs and turns a word said to one of them into a reply. Other topics register
 * functions for words, and talk() looks there before it falls back on the pages in the NPC's own
 * description. A choice is applied first and yields another word, which then selects the answer or
 * page as well as the markup. NPCs are added but not removed, and they live in a list, so pointers
 * handed out by add(), named() and inViewOf() hold as long as this topic.
 */
#include "sample/server/npc/Npcs.h"

#include "sample/server/World.h"

namespace sample {
namespace {

constexpr int firstActivity = 10000;  // these ids are those of the HUD's buttons
const Topic::Entry<Npcs> entry;

}  // namespace

void Npc::showTo(Hero& hero) const {
  Message message(ServerMsgId::NPCEnter);
  hero.tell(message.u16(id).s8(name).s8(description.value("look", "")).s8(description.value("script", "")).cell(cell));
}

Npcs::Npcs(World& world) : Topic(world), markup_(readData("world/markup.json")) {
  // Binding the reply id lets one talk() serve both requests, each answered with its own kind of
  // message.
  on(ExtRequestId::NPCRequest, std::bind_front(&Npcs::talk, this, ExtNotifyId::NPCResponse));
  on(ExtRequestId::NPCRequestVar1, std::bind_front(&Npcs::talk, this, ExtNotifyId::NPCResponseVar1));
  each(readData("world/npcs.json"), "npcs", [this](const engine::Json& description) { add(description); });
}

Npc* Npcs::add(const engine::Json& description) {
  const auto [map, cell] = world.placeOf(description);
  if (!map) return nullptr;
  Npc& npc = npcs_.emplace_back(description);
  // Ids count up from 1 in the order of adding. It is set before the map sees the NPC, since the
  // map gives an id to a Thing without one, and must stay below firstActivity for talk() to
  // answer.
  npc.id = int(npcs_.size());
  map->add(npc, cell);
  return &npc;
}

Npc* Npcs::named(const std::string& name) {
  const auto found = std::ranges::find(npcs_, name, &Npc::name);
  return found == npcs_.end() ? nullptr : &*found;
}

std::string Npcs::page(const Npc& npc, const std::string& word) {
  engine::Json found;
  return npc.description.value("says", engine::Json()).Get(word, found) ? found.print() : "";
}

Npc* Npcs::inViewOf(const Hero& hero, int id) {
  Npc* npc = hero.map->find<Npc>(id);
  return npc && Map::isInView(hero.cell, npc->cell) ? npc : nullptr;
}

std::string Npcs::markup(const Npc& npc, const std::string& word) const {
  engine::Json page;
  markup_.value(npc.name, engine::Json()).Get(word, page);
  std::string text, line;
  // Lines are joined by a backslash: "a" and "b" become a\b. A page that yields no lines but isn't
  // empty goes out as JSON.
  for (int index = 0; page.Get(index, line); ++index) text += (index ? "\\" : "") + line;
  return text.empty() && page.size() ? page.print() : text;
}

/// Each answer has its page in both forms; the client's script hands on the one that its interface reads.
void Npcs::talk(ExtNotifyId::Id reply, Hero& hero, Fields fields) {
  const int id = fields.u16();
  const std::string said = fields.s8(), typed = fields.s16();
  // Other topics listen to the same request and answer for these ids; a reply from here would be a
  // second one.
  if (id >= firstActivity) return;
  Npc* npc = inViewOf(hero, id);
  if (!npc) return hero.tell(Message(reply).u16(id).s8("").s16("").s16(""));
  // The chosen word replaces the one said from here on, so it may lead to a registered answer too.
  const std::string word = choices_.contains(said) ? choices_[said](hero, *npc, typed) : said;
  const auto answer = answers_.find(word);
  const std::string text = answer == answers_.end() ? page(*npc, word) : answer->second(hero, *npc, typed);
  hero.tell(Message(reply).u16(id).s8(npc->name).s16(text).s16(markup(*npc, word)));
}

}  // namespace sample
