/*
 * Keeps one list of tasks for each kind and runs them frame by frame. add() appends a task unless
 * it is listed already, and advance() runs those whose node is on stage. Only afterwards are the
 * others taken out, so that indexes hold while tasks run.
 */
#include "engine/scene/schedule.h"

#include <array>
#include <vector>

#include "engine/scene/director.h"

namespace engine {

namespace {
using Tasks = std::array<std::vector<RefPtr<Task>>, Task::Kinds>;
Tasks& running() {
  static auto* all = new Tasks;
  return *all;
}

bool isAwake(const Task& task) { return task.node && task.node->isOnStage(); }

void dropSleepers() {
  for (auto& tasks : running()) {
    // Letting go of a task may destroy what its function holds, which may start tasks: not while erasing.
    std::vector<RefPtr<Task>> dropped;
    std::erase_if(tasks, [&](RefPtr<Task>& task) {
      if (isAwake(*task)) return false;
      task->isListed = false;
      dropped.push_back(std::move(task));
      return true;
    });
  }
}
}  // namespace

void Task::end() {
  // Erasing it from the node's list may drop the last other reference.
  const RefPtr<Task> held = this;
  if (Node* const worker = std::exchange(node, nullptr)) std::erase(worker->extras().tasks, held);
}

namespace Schedule {

void add(RefPtr<Task> task) {
  if (std::exchange(task->isListed, true)) return;
  auto& tasks = running()[task->kind];
  tasks.push_back(std::move(task));
}

void advance(float dt) {
  std::array<size_t, Task::Kinds> started;
  // All lists are measured before anything runs: a timer that an action starts waits for the next
  // frame.
  for (size_t kind = 0; kind < started.size(); ++kind) started[kind] = running()[kind].size();
  for (size_t kind = 0; kind < started.size(); ++kind) {
    for (size_t i = 0; i < started[kind] && !Director::isChangingScene(); ++i) {
      // A copy, since run() may add tasks and so move the list's storage.
      const RefPtr<Task> task = running()[kind][i];
      if (!isAwake(*task)) continue;
      const RefPtr<Node> node = task->node;
      task->run(dt);
    }
  }
  dropSleepers();
}

}  // namespace Schedule
}  // namespace engine
