// Changes of a node over time.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/scene/schedule.h"

namespace engine {

struct ActionTask;

/// A description of a change. Running leaves it as it is, so it may be run again, also on several nodes at once.
struct Action : Ref {
  virtual float duration() const = 0;  // infinite for repetitions

  /// The change itself, while it runs on a node.
  struct Run {
    virtual ~Run() = default;
    /// Moves on by `dt` seconds. Answers the time left over, or nothing while it isn't finished.
    virtual std::optional<double> step(const ActionTask& task, double dt) = 0;
    virtual void stopped(Node&) {}  // ended early
  };
  virtual std::unique_ptr<Run> start() const = 0;
};

/// An action at work on a node.
struct ActionTask : Task {
  ActionTask(Node* node, RefPtr<Action> action);
  void begin();  // what takes no time happens at once, except functions
  bool isBeginning() const { return beginning_; }
  void run(float dt) override;
  void stopped(Node& node) override { run_->stopped(node); }

 private:
  const RefPtr<Action> action_;
  const std::unique_ptr<Action::Run> run_;
  bool beginning_ = false;
};

namespace Act {  // linear unless eased
using Ptr = RefPtr<Action>;
Ptr moveTo(float seconds, Vec2 position);
Ptr moveBy(float seconds, Vec2 delta);
Ptr jumpBy(float seconds, Vec2 delta, float height, int jumps = 1);
Ptr scaleTo(float seconds, float scale);
Ptr scaleBy(float seconds, float factor);
Ptr rotateTo(float seconds, float degrees);
Ptr rotateBy(float seconds, float degrees);
Ptr fadeIn(float seconds);   // opacity to 255
Ptr fadeOut(float seconds);  // to 0
Ptr blink(float seconds, int times);
Ptr animate(float secondsPerFrame, std::vector<RefPtr<SpriteFrame>> frames);  // on a Sprite
Ptr delay(float seconds);
Ptr call(std::function<void()> function);
Ptr show();  // through setVisible, as hide
Ptr hide();
Ptr sequence(std::vector<Ptr> actions);
Ptr repeatForever(Ptr action);
Ptr easeSineIn(Ptr action);   // 1 - cos(t pi/2)
Ptr easeSineOut(Ptr action);  // sin(t pi/2)
}  // namespace Act

}  // namespace engine
