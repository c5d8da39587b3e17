/*
 * Counts living chores and holds workers back through two atomics, without a lock.
 */
#include "engine/base/chore.h"

#include <atomic>
#include <chrono>
#include <thread>

namespace engine {

namespace {
std::atomic<int> undone{0};
std::atomic<bool> heldBack{false};
}  // namespace

Chore::Chore() { ++undone; }

Chore::~Chore() { --undone; }

// `isDropped` is asked again in each round; an empty function counts as not dropped.
void Chore::awaitTurn(const std::function<bool()>& isDropped) {
  while (heldBack && !(isDropped && isDropped())) std::this_thread::sleep_for(std::chrono::microseconds(200));
}

void Chore::holdBack(bool held) { heldBack = held; }

bool Chore::areDone() { return undone == 0; }

}  // namespace engine
