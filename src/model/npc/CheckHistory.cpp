/*
 * Keeps the ticks of NPC pages in a JSON file in the writable folder. Reading replaces all that is
 * in memory; saving writes all of it back, one entry for each page with its key and its list of
 * ticks.
 */
#include "model/npc/CheckHistory.h"

#include "base/LeadingInt.h"
#include "engine/io/files.h"
#include "engine/io/json.h"

namespace GMODEL {
namespace {

using engine::Json;

std::string path() { return engine::Files::writablePath() + "npcCheckHistory.json"; }

}  // namespace

void CheckHistory::readNpcCheck() {
  pages.clear();
  const Json entries = Json(engine::Files::readText(path())).value("data", Json());
  for (int index = 0; index < entries.size(); ++index) {
    Json entry, states;
    if (!entries.Get(index, entry) || !entry.Get("data", states) || !states.isArray()) continue;
    // If a key occurs twice, the later entry wins. The list starts with zeros, one for each stored
    // box.
    std::vector<int>& ticks = pages[entry.value("npcId", "")] = std::vector<int>(size_t(states.size()));
    for (int box = 0; box < states.size(); ++box) {
      std::string text;
      // A tick may be stored as a number or as text; text is tried when reading a number fails.
      if (!states.Get(box, ticks[size_t(box)]) && states.Get(box, text))
        ticks[size_t(box)] = int(GBASE::leadingInt(text));
    }
  }
}

void CheckHistory::saveNpcCheck() const {
  Json file, entries("[]");
  for (const auto& [key, ticks] : pages) {
    Json entry, states("[]");
    for (int tick : ticks) states.append(tick);
    entry.set("npcId", key);
    entry.set("data", states);
    entries.append(entry);
  }
  file.set("data", entries);
  engine::Files::writeText(path(), file.print());
}

}  // namespace GMODEL
