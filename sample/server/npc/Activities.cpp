// What the round buttons of the HUD ask for: each is a voice without a body that tells of something and offers a way
// there, or a gift.
#include <set>

#include "sample/server/World.h"
#include "sample/server/npc/Npcs.h"

namespace sample {
namespace {

class Activities : public Topic {
 public:
  explicit Activities(World& world) : Topic(world) {
    on(ExtRequestId::NPCRequest, &Activities::talk);
    each(readData("world/activities.json"), "activities",
         [this](const engine::Json& activity) { activities_[activity.value("id", 0)] = activity; });
  }

 private:
  void talk(Hero& hero, Fields fields) {
    const auto found = activities_.find(fields.u16());
    if (found == activities_.end()) return;
    const auto& [id, activity] = *found;
    const bool accepts = fields.s8() == "accept";
    if (accepts) grant(hero, id, activity);
    hero.tell(
        Message(ExtNotifyId::NPCResponse).u16(id).s8(activity.value("name", "")).s16(accepts ? "" : page(activity)));
  }

  void grant(Hero& hero, int id, const engine::Json& activity) {
    if (activity.has("map") && hero.canAct()) world.carry(hero, world.placeOf(activity));
    if (!activity.has("gold")) return;
    if (!gifted_.emplace(hero.name, id).second) return hero.inform("You have had yours.");
    hero.addGold(activity.value("gold", 0));
  }

  static std::string page(const engine::Json& activity) {
    engine::Json page(R"({"info": {"id": "5"}})"), lines;
    const auto add = [&](const char* form, const std::string& text) {
      engine::Json line(form);
      line.set("text", text);
      if (!text.empty()) lines.append(line);
    };
    add(R"({"x": "20", "y": "138", "w": "340", "h": "16"})", activity.value("text", ""));
    add(R"({"x": "20", "y": "56", "var": "1", "h": "16", "g": "220", "b": "120", "event": "accept"})",
        activity.value("offer", ""));
    add(R"({"x": "20", "y": "28", "var": "1", "h": "16", "g": "220", "b": "120", "event": "exitAll"})",
        "Another time.");
    page.set("data", lines);
    return page.print();
  }

  std::map<int, engine::Json> activities_;
  std::set<std::pair<std::string, int>> gifted_;
};
const Topic::Entry<Activities> entry;

}  // namespace
}  // namespace sample
