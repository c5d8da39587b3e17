// The player's tasks, and the walk to the NPC of one of them.
#pragma once

#include <map>
#include <optional>

#include "model/Notified.h"
#include "model/task/TaskItem.h"

namespace GMODEL {

struct TaskNotify : Notify {
  virtual void updateContent(const std::string& text) = 0;
  virtual void updateTasks(std::map<int, TaskItem>& tasks) = 0;
  virtual void onUpdate(float dt) = 0;
};

struct TaskCtrlNotify : Notify {
  enum Panel { TaskPanel, TeamPanel };
  virtual void notifyOpenCtrl(int panel, bool open) = 0;
};

class TaskModel {
 public:
  void update(float dt);
  void onTask(const std::string& text);  // the scripts bring the server's list
  void doTask(int taskId);               // walks to its NPC, within this map only
  void clearTrack() { track_.reset(); }
  void openTaskCtrl(bool open);
  void openTeamCtrl(bool open);

  Notified<TaskNotify> notify;
  Notified<TaskCtrlNotify> ctrlNotify;

 private:
  struct Track {
    int taskId, cellX, cellY;
    std::string npcName;
    float sinceCheck = 0;
  };
  bool checkArrival(Track track);

  std::map<int, TaskItem> tasks_;
  std::optional<Track> track_;
  bool firstOpen_ = true;
};

}  // namespace GMODEL
