// The tables that the client is given too. The server reads copies of its own, once.
#pragma once

#include <functional>

#include "data/AreaConfigMgr.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GMonsterConfigMgr.h"
#include "data/GRoleAttributeConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "data/MapConfigMgr.h"
#include "engine/io/json.h"

namespace sample {

struct Tables {
  GSET::GGoodsConfigMgr goods;
  GSET::GMonsterConfigMgr monsters;
  GSET::GSkillConfigMgr skills;
  GSET::GRoleAttributeConfigMgr levels;
  GSET::MapConfigMgr maps;
  GSET::GSafeAreaConfigMgr safeAreas;
  GSET::GMiningAreaConfigMgr mines;

 private:
  Tables();
  friend const Tables& tables();
};

const Tables& tables();

/// What a list of the skill table says for this level.
int atLevel(const GSET::Numbers& values, int level);

/// A file below sample/data, such as "world/monsters.json".
engine::Json readData(const std::string& name);
/// Every entry of the array of this name.
void each(const engine::Json& parent, const char* name, const std::function<void(const engine::Json&)>& action);
std::vector<std::string> textsOf(const engine::Json& parent, const char* name);

}  // namespace sample
