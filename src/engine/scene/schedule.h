// What runs in every frame: actions, then timers, then updates, each in the order they were started.
#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

/// Something that a node does over time. It runs while its node is on stage, until it ends.
struct Task : Ref {
  enum Kind { Actions, Timers, Updates, Kinds };

  Task(Kind kind, Node* node) : kind(kind), node(node) {}
  virtual void run(float dt) = 0;
  virtual void stopped(Node&) {}  // ended early
  void end();                     // lets go of the node
  bool hasEnded() const { return !node; }

  const Kind kind;
  Node* node;
  bool isListed = false;  // among those that run
};

namespace Schedule {
void add(RefPtr<Task> task);  // its first run comes with the next frame
void advance(float dt);       // once a frame; stops when a scene change is asked for
}  // namespace Schedule

}  // namespace engine
