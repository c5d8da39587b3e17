/*
 * Turns a choice of group and area into a login server's address for the network. With a view,
 * loadArea fills it, selectSection swaps the areas and submitArea takes the marked pair;
 * takeRememberedArea goes from the saved names to the address without a view. Both ways end in
 * findLoginServer, which is also handed the public fields that the login and the recharge ratio
 * read later.
 */
#include "model/entry/AreaModel.h"

#include <charconv>
#include <vector>

#include "data/ServerConfigMgr.h"
#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "model/entry/AreaNotify.h"
#include "model/settings/GUserLocalMgr.h"
#include "net/GNetWorkMgr.h"

namespace GMODEL {

void AreaModel::loadArea() {
  std::string section, area, displayName;
  GCORE::GUserLocalMgr::getInstance()->getSection(section, area, displayName);
  if (!notify) return;
  const auto* list = GSET::ServerConfigMgr::getInstance();
  const int groupIndex = list->getSectionIndex(section);
  // The saved display name wins; the area's own name serves when there is none.
  std::string& name = displayName.empty() ? area : displayName;
  const int areaIndex = list->getAreaIndex(groupIndex, name);
  std::vector<std::string> areas;
  list->findAreasBySection(groupIndex, areas);
  notify->updateGroupData(list->sectionNames(), groupIndex);
  notify->updateAreaData(areas, areaIndex, groupIndex);
  notify->updateHistoryName(name);
}

void AreaModel::selectSection(int groupIndex) {
  if (!notify) return;
  std::vector<std::string> areas;
  GSET::ServerConfigMgr::getInstance()->findAreasBySection(groupIndex, areas);
  // A newly opened group starts with its first area marked.
  notify->updateAreaData(areas, 0, groupIndex);
}

void AreaModel::submitArea() {
  if (!notify) return;
  // This address goes to the network whether or not the lookup below succeeds, so it needs a value
  // beforehand.
  std::string address = "127.0.0.1:6020", section;
  const bool listed =
      GSET::ServerConfigMgr::getInstance()->findLoginServer(notify->getIndexPanel(), notify->getIndexArea(), address,
                                                            section, areaId, areaName, gameId, serverId, rechargeRatio);
  engine::log("AreaModel::submitArea server = %s \n", address.c_str());
  GNET::GNetWorkMgr::getInstance()->addLoginServer(address);
  // Without a server list there is no choice to remember: the one of the last time stays.
  if (listed) GCORE::GUserLocalMgr::getInstance()->saveSection(section, areaId, areaName);
  notify->closeView();
}

void AreaModel::takeRememberedArea() {
  std::string section, area, displayName, address;
  GCORE::GUserLocalMgr::getInstance()->getSection(section, area, displayName);
  const auto* list = GSET::ServerConfigMgr::getInstance();
  const int groupIndex = list->getSectionIndex(section);
  const int areaIndex = list->getAreaIndex(groupIndex, displayName.empty() ? area : displayName);
  // Unlike in submitArea, a failed lookup adds no server here.
  if (list->findLoginServer(groupIndex, areaIndex, address, section, areaId, areaName, gameId, serverId, rechargeRatio))
    GNET::GNetWorkMgr::getInstance()->addLoginServer(address);
}

int AreaModel::getRechargeRatio() const {
  constexpr int usual = 2000;
  int ratio = 0;
  // Text without a leading number leaves ratio at 0, so "" and "abc" give 2000, as does "-5";
  // "1500" gives 1500.
  std::from_chars(rechargeRatio.data(), rechargeRatio.data() + rechargeRatio.size(), ratio);
  return ratio > 0 ? ratio : usual;
}

/// The choice of a server lasts as long as the program.
AreaModel* ModelManager::getAreaModel() {
  static auto* const model = new AreaModel;
  return model;
}

}  // namespace GMODEL
