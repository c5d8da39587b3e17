// Small errands: somebody to see, perhaps after a hunt, and a reward.
#include "sample/server/World.h"
#include "sample/server/fight/Monsters.h"
#include "sample/server/npc/Npcs.h"

namespace sample {
namespace {

using engine::Json;

constexpr int taskNpc = 18888;  // the lists travel as its pages
enum ListType { Add = 1, Remove };

// A task goes from add() through died(), which counts the prey, to talk(), which finishes it at
// its NPC. There is no step of accepting: each hero who isn't a townsman is told of all tasks on
// entering. tell() sends the full state of one task after each change.
class Tasks : public Topic {
 public:
  explicit Tasks(World& world) : Topic(world) { on(ExtRequestId::NPCRequest, &Tasks::talk); }

  void start() override {
    world.after(0, [this] {  // when every topic has placed its NPCs
      each(readData("world/tasks.json"), "tasks", [this](const Json& entry) { add(entry); });
    });
  }

  void entered(Hero& hero) override {
    if (hero.isTownsman()) return;
    for (Task& task : tasks_) tell(hero, task, task.doneBy.contains(&hero) ? Remove : Add);  // its client may know more
  }

  void died(Fighter& victim, Fighter& by) override {
    const auto* monster = dynamic_cast<Monster*>(&victim);
    // Null when no hero stands behind the killer; then nobody's count rises.
    Hero* hunter = by.master();
    if (!monster || !hunter) return;
    for (Hero& hero : world.heroes()) {
      // The first test of hero.team keeps two heroes without a team from passing for team-mates.
      const bool tookPart = &hero == hunter || (hero.team && hero.team == hunter->team && hero.map == hunter->map);
      if (!tookPart || hero.isTownsman()) continue;
      for (Task& task : tasks_) {
        // A hero's first lookup creates a count of 0. Counting stops at the goal, and a task
        // without a hunt has count 0, so it is skipped at once.
        if (task.prey != monster->kind.id || task.kills[&hero] >= task.count) continue;
        ++task.kills[&hero];
        tell(hero, task, Add);
      }
    }
  }

 private:
  // Filled by position in add(), so the order of the members matters; kills and doneBy start
  // empty. Progress is tied to the Hero object by its address. The NPC belongs to Npcs.
  struct Task {
    Json entry;
    int id, prey, count;
    const Npc* npc;
    Cell stand;  // in front of the NPC
    Goods reward;
    std::map<const Hero*, int> kills;
    std::set<const Hero*> doneBy;
  };

  void add(const Json& entry) {
    const std::string name = entry.value("npc", "");
    const Npc* npc = world.topic<Npcs>().named(name);
    // One task without its NPC is logged and left out; the others still load.
    if (!npc) return engine::log("sample world: no NPC %s for task %d", name.c_str(), entry.value("id", 0));
    const Json reward = entry.value("reward", Json());
    // Direction 4 is straight down, the opposite of 0. The NPC's map isn't null, since Npcs keeps
    // only those it could place.
    tasks_.push_back({entry, entry.value("id", 0), entry.value("hunt", 0), entry.value("count", 0), npc,
                      npc->map->freeCellNear(ahead(npc->cell, 4)),
                      Goods::fresh(reward.value("id", 0), reward.value("count", 1))});
  }

  void talk(Hero& hero, Fields fields) {
    const Npc* npc = Npcs::inViewOf(hero, fields.u16());
    // Whatever the hero says to the NPC will do. Out of view npc is null, which matches no task,
    // as add() admits none without an NPC.
    for (Task& task : tasks_)
      if (npc == task.npc && task.kills[&hero] >= task.count && !task.doneBy.contains(&hero)) finish(hero, task);
  }

  void finish(Hero& hero, Task& task) {
    // Without room the task stays open, and the next talk tries again.
    if (!hero.give(task.reward)) return hero.inform("Your bag has no room for the reward.");
    task.doneBy.insert(&hero);
    hero.note("Task done: " + task.entry.value("title", ""));
    tell(hero, task, Remove);
  }

  static Json line(const std::string& desc, const char* key, const auto& value) {
    Json line;
    line.set("desc", desc);
    line.set(key, value);
    return line;
  }

  /// Where the hero is needed next: among its prey, then before the NPC.
  Place goalOf(const Task& task, bool hunts) {
    // Takes the home of the first such monster that has one; if there is none, the goal falls back
    // to the NPC.
    if (hunts)
      for (const Monster& monster : world.topic<Monsters>().all())
        if (monster.kind.id == task.prey && monster.home.map) return monster.home;
    return {task.npc->map, task.stand};
  }

  Json describe(const Task& task, int kills) {
    // With a count of 5, 3 kills mean hunts and a score of "3/5", and 5 kills mean hasHunted. With
    // a count of 0 both are false and the task only sends the hero to the NPC.
    const bool hasHunted = task.count && kills >= task.count, hunts = kills < task.count;
    const auto [map, cell] = goalOf(task, hunts);
    const std::string score = std::to_string(kills) + "/" + std::to_string(task.count);
    const int pieces = task.reward.pieces();
    Json states, rewards, item;
    if (task.count) states.append(line(task.entry.value("prey", "") + " " + score, "state", int(hasHunted)));
    states.append(line("See " + task.npc->name, "state", 0));
    rewards.append(
        line("Reward", "detail", (pieces > 1 ? std::to_string(pieces) + " " : "") + task.reward.config().name));
    item.set("id", task.id);
    item.set("title", task.entry.value("title", ""));
    item.set("mapname", map->name());
    item.set("npcname", hunts ? task.entry.value("prey", "") : task.npc->name);
    item.set("cellX", int(cell.x));
    item.set("cellY", int(cell.y));
    item.set("blink", int(hasHunted));
    item.set("states", states);
    item.set("rewards", rewards);
    return item;
  }

  void tell(Hero& hero, Task& task, ListType type) {
    Json data, list;
    // Removal carries the same description as adding; only taskType tells them apart. The lookup
    // may create the hero's count, hence the non-const task.
    data.append(describe(task, task.kills[&hero]));
    list.set("taskType", int(type));
    list.set("data", data);
    hero.tell(Message(ExtNotifyId::NPCResponse).u16(taskNpc).s8("").s16(list.print()));
  }

  std::vector<Task> tasks_;
};

const Topic::Entry<Tasks> entry;

}  // namespace
}  // namespace sample
