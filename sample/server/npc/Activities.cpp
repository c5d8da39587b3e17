// What the round buttons of the HUD ask for: each is a voice without a body that tells of something and offers a way
// there, or a gift.
#include <set>

#include "sample/server/World.h"
#include "sample/server/npc/Npcs.h"

namespace sample {
namespace {

// Shares NPCRequest with Npcs, Services and Tasks, so it answers just the ids found in its data
// and stays silent on others. The reply goes out in both cases: the page with the offer, or an
// empty one after "accept".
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
    // The way and the gift are independent: a hero who can't act now isn't carried, yet may still
    // get the gold.
    if (activity.has("map") && hero.canAct()) world.carry(hero, world.placeOf(activity));
    if (!activity.has("gold")) return;
    // emplace() both checks and records: its second is false when this hero's name already has
    // this activity's gift. The set lives in memory alone.
    if (!gifted_.emplace(hero.name, id).second) return hero.inform("You have had yours.");
    hero.addGold(activity.value("gold", 0));
  }

  static engine::Json line(int y, const std::string& text, const std::string& event = "") {
    engine::Json line(event.empty() ? "{}" : R"({"var": "1", "h": "16", "g": "220", "b": "120"})");
    line.set("x", "20");
    line.set("y", std::to_string(y));
    line.set("text", text);
    line.set("event", event);
    return line;
  }

  static std::string page(const engine::Json& activity) {
    engine::Json page(R"({"info": {"w": "300", "h": "170"}})"), lines;
    int y = 126;
    // Texts start at y 126 and step down by 22: 126, 104, 82. The offer is fixed at 52 and the
    // closing line at 24, so a fourth text, at 60, already crowds the offer.
    for (const std::string& text : textsOf(activity, "says")) lines.append(line(std::exchange(y, y - 22), text));
    const std::string offer = activity.value("offer", "");
    if (!offer.empty()) lines.append(line(52, offer, "accept"));
    lines.append(line(24, offer.empty() ? "Thank you." : "Another time.", "exitAll"));
    page.set("data", lines);
    return page.print();
  }

  std::map<int, engine::Json> activities_;
  std::set<std::pair<std::string, int>> gifted_;
};
const Topic::Entry<Activities> entry;

}  // namespace
}  // namespace sample
