/*
 * Gathers the skills and goods a player may place and finds where a kind of goods is carried. The
 * two lists are built afresh from the current state at each call. The belt is never changed here:
 * putOnBelt() only sends a request to move goods.
 */
#include "ui/common/pad/Placeable.h"

#include <algorithm>

#include "data/GGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GResMgr.h"
#include "ui/common/pad/SkillIcon.h"
#include "ui/common/pad/SkillSlots.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;

namespace GGAME {
namespace {

constexpr int highestSkill = 98;
constexpr unsigned usableGoods = 3;  // their type

GCarry& carried(int container) { return *GPlayerHost::getInstance()->getCarry(container); }

}  // namespace

// Skills without a configuration, of type 0 or with an id outside lowestId to 98 are left out.
// Without a pad none counts as placed.
std::vector<Placeable> skillsToPlace(int lowestId, const SkillSlots* pad) {
  std::vector<Placeable> found;
  for (const auto& [id, skill] : GSkillMgr::getInstance()->all()) {
    const auto* config = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(id);
    if (!config || config->type == 0 || id < lowestId || id > highestSkill) continue;
    found.push_back({id, skillFrame(id), pad && pad->holds(id)});
  }
  return found;
}

std::vector<Placeable> goodsToPlace() {
  std::vector<Placeable> found;
  for (int container : {CarryBelt, CarryBag}) {
    for (int cell = 0; cell < carried(container).getSize(); ++cell) {
      const GGoods* goods = carried(container).getGoods(cell);
      // The belt is walked first, so a kind that lies both there and in the bag gets one entry,
      // marked as placed; its later finds are skipped here.
      if (!goods || goods->type != usableGoods || std::ranges::count(found, goods->configId, &Placeable::id)) continue;
      engine::SpriteFrame* picture = GRES::GResMgr::getInstance()->getGoodsSpriteBig(goods->config->modal);
      found.push_back({goods->configId, picture, container == CarryBelt});
    }
  }
  return found;
}

// The bag comes first so that putOnBelt() draws on its stock before it moves goods from one belt
// cell to another. If nothing is found, goods is null.
Carried findCarried(int kind) {
  for (int container : {CarryBag, CarryBelt}) {
    for (int cell = 0; cell < carried(container).getSize(); ++cell) {
      GGoods* goods = carried(container).getGoods(cell);
      if (goods && goods->configId == kind) return {container, cell, goods};
    }
  }
  return {};
}

void putOnBelt(int kind, int cell) {
  const Carried source = findCarried(kind);
  if (cell < 0 || !source.goods) return;
  // A cell that already holds this kind needs no request, even if the goods found are another
  // pile.
  if (const GGoods* there = carried(CarryBelt).getGoods(cell); there && there->configId == kind) return;
  GNET::GNetBehaviorMgr::getInstance()->requestMoveGoods(source.container, source.cell, CarryBelt, cell);
}

}  // namespace GGAME
