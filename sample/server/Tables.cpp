/*
 * Loads the JSON tables that the rules look things up in, and offers helpers that pick values out
 * of JSON and out of lists by level. The first call of tables() builds the one Tables object and
 * reads its files; later calls return that same object, as const.
 */
#include "sample/server/Tables.h"

#include "sample/pack/Pack.h"

namespace sample {
namespace {

template <class Table>
void read(Table& table, const std::string& name, void (Table::*reader)(const char*, int) = &Table::Read) {
  const std::string text = pack::readFile(SAMPLE_DATA "config/" + name + ".json");
  (table.*reader)(text.data(), int(text.size()));
}

}  // namespace

Tables::Tables() {
  read(goods, "cfg_goods");
  read(monsters, "cfg_monster");
  read(skills, "cfg_skill");
  read(maps, "cfg_map");
  read(safeAreas, "cfg_safearea");
  read(mines, "cfg_mining_area");
  // Three files fill the same levels object, each through a reader of its own in place of the
  // default Read.
  read(levels, "role/warrior", &GSET::GRoleAttributeConfigMgr::ReadWarrior);
  read(levels, "role/magic", &GSET::GRoleAttributeConfigMgr::ReadMagic);
  read(levels, "role/taoist", &GSET::GRoleAttributeConfigMgr::ReadTaoist);
}

const Tables& tables() {
  static const Tables all;
  return all;
}

int atLevel(const GSET::Numbers& values, int level) {
  // Level 0 takes the first value, and a level past the end takes the last: of three values, level
  // 7 reads index 2.
  return values.empty() ? 0 : values[std::min(size_t(level), values.size() - 1)];
}

engine::Json readData(const std::string& name) {
  engine::Json content(pack::readFile(SAMPLE_DATA + name));
  if (content.isEmpty()) engine::log("sample world: cannot read %s", name.c_str());
  return content;
}

void each(const engine::Json& parent, const char* name, const std::function<void(const engine::Json&)>& action) {
  engine::Json list, entry;
  parent.Get(name, list);
  for (int i = 0; i < list.size(); ++i)
    if (list.Get(i, entry)) action(entry);
}

std::vector<std::string> textsOf(const engine::Json& parent, const char* name) {
  const auto list = parent.value(name, engine::Json());
  std::vector<std::string> texts(size_t(list.size()));
  for (size_t i = 0; i < texts.size(); ++i) list.Get(int(i), texts[i]);
  return texts;
}

}  // namespace sample
