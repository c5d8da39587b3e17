#include "model/task/TaskModel.h"

#include "engine/io/json.h"
#include "model/ModelManager.h"
#include "scripting/GScript.h"
#include "world/actors/fixed/GMapNPC.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"

using engine::Json;
using GCORE::GCell;
using GCORE::GPlayerHost;

namespace GMODEL {
namespace {

enum TaskType { Add = 1, Remove, Replace };

constexpr int firstTask = 1;        // is done by arriving,
constexpr long taskNpc = 18888;     // which this one is told
constexpr int fixedEntry = 100000;  // leads nowhere,
constexpr long fixedNpc = 10015;    // but asks this one
constexpr float checkPeriod = 1;    // seconds

int numberOf(const Json& object, const char* key) {
  int number = 0;
  if (!object.Get(key, number)) object.GetCompatible(key, number);
  return number;
}

template <class Read>
auto listOf(const Json& object, const char* key, Read read) {
  std::vector<decltype(read(object))> list;
  const Json array = object.value(key, Json());
  for (int i = 0; array.isArray() && i < array.size(); ++i) {
    if (Json entry; array.Get(i, entry) && entry.isObject()) list.push_back(read(entry));
  }
  return list;
}

TaskState stateOf(const Json& line) { return {line.value("desc", ""), uint8_t(numberOf(line, "state"))}; }
TaskReward rewardOf(const Json& line) { return {line.value("desc", ""), line.value("detail", "")}; }

TaskItem taskOf(const Json& task) {
  return {.id = numberOf(task, "id"),
          .mapName = task.value("mapname", ""),
          .npcName = task.value("npcname", ""),
          .cellX = numberOf(task, "cellX"),
          .cellY = numberOf(task, "cellY"),
          .blink = numberOf(task, "blink"),
          .title = task.value("title", ""),
          .states = listOf(task, "states", stateOf),
          .rewards = listOf(task, "rewards", rewardOf)};
}

/// When somebody else stands there, it is enough to have come near.
bool hasArrivedAt(GCell cell) {
  constexpr int near = 2;  // from here nobody sets out for a cell that is taken
  auto* host = GPlayerHost::getInstance();
  const int way = host->getPosition().Distance(cell);
  if (!way || way > near || !host->stateMachine.getIdle()) return !way;
  return GCORE::GBattleNodeMgr::getInstance()->getNodeRealBlocked(cell.x, cell.y);
}

}  // namespace

void TaskModel::onTask(const std::string& text) {
  const Json document(text);
  const int type = numberOf(document, "taskType");
  std::vector<TaskItem> listed = listOf(document, "data", taskOf);

  bool changed = false;
  if (type == Remove) {
    for (const TaskItem& task : listed) changed |= tasks_.erase(task.id) > 0;
  } else if ((type == Add || type == Replace) && !listed.empty()) {
    for (TaskItem& task : listed) std::swap(tasks_[task.id], task);
    changed = true;
    if (std::exchange(firstOpen_, false)) openTaskCtrl(true);
  }
  if (changed && notify) notify->updateTasks(tasks_);
}

void TaskModel::update(float dt) {
  if (notify) notify->onUpdate(dt);
  if (!track_ || (track_->sinceCheck += dt) <= checkPeriod) return;
  track_->sinceCheck = 0;
  checkArrival(*track_);
}

void TaskModel::doTask(int taskId) {
  GPlayerHost* host = GPlayerHost::getInstance();
  host->trackClear();
  if (taskId == fixedEntry) return GScript::getInstance()->callVoidFunc("npc_onClicked", fixedNpc, "");

  const auto found = tasks_.find(taskId);
  if (found == tasks_.end()) return;
  const TaskItem& task = found->second;
  if (task.mapName.empty() || task.npcName.empty() || task.cellX < 0 || task.cellY < 0) return;
  if (!host->getMap() || host->getMap()->name != task.mapName) return;

  const Track track{taskId, task.cellX, task.cellY, task.npcName};
  if (checkArrival(track)) return;
  host->trackTo(GCell(track.cellX, track.cellY));
  track_ = track;
}

// By value: the click may end the track.
bool TaskModel::checkArrival(Track track) {
  if (!hasArrivedAt({track.cellX, track.cellY})) return false;
  if (auto* npc = GCORE::GMapNPCMgr::getInstance()->findNPC(track.npcName)) npc->performClick();
  if (track.taskId == firstTask) GScript::getInstance()->callVoidFunc("npc_recvCommand", taskNpc, "", "finish");
  clearTrack();
  return true;
}

void TaskModel::openTaskCtrl(bool open) {
  if (ctrlNotify) ctrlNotify->notifyOpenCtrl(TaskCtrlNotify::TaskPanel, open);
}

void TaskModel::openTeamCtrl(bool open) {
  if (ctrlNotify) ctrlNotify->notifyOpenCtrl(TaskCtrlNotify::TeamPanel, open);
}

TaskModel* ModelManager::getTaskModel() { return get<TaskModel>(); }

}  // namespace GMODEL
