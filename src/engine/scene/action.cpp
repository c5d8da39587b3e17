/*
 * Changes nodes over time. An action is a description that can be shared and started more than
 * once; start() makes a run, which holds the progress of one performance and refers back to its
 * action, so the action must outlive it. ActionTask steps its run once with no time at the
 * beginning and then with the time of each frame. A step answers nothing while it is unfinished,
 * or else the time it didn't need, which sequences and repetitions hand to what comes next so that
 * no time is lost between actions.
 */
#include "engine/scene/action.h"

#include <algorithm>
#include <limits>
#include <numbers>

#include "engine/scene/sprite.h"

namespace engine {

namespace {
using Run = Action::Run;
using Left = std::optional<double>;
// An empty answer means that more steps are needed. It differs from 0, which means finished with
// no time to spare.
constexpr Left unfinished;

// Frames add up to a hair less than a duration where their numbers have no exact form.
constexpr double hair = 1e-5;

// Negative, infinite and undefined durations all become 0, so an interval's length is always
// finite.
float seconds(float duration) { return std::isfinite(duration) ? std::max(duration, 0.f) : 0; }

/// Changes a node as `share` goes from 0 to 1.
using Change = std::function<void(Node& node, float share)>;

struct Interval : Action {
  Interval(float duration, std::function<Change(Node&)> begin) : length(seconds(duration)), begin(std::move(begin)) {}
  float duration() const override { return length; }
  std::unique_ptr<Run> start() const override;

  const float length;
  // Called at the first step that shows something and not when the action is made, so an action
  // late in a sequence starts from where the earlier ones left the node.
  const std::function<Change(Node&)> begin;  // reads where the node stands when the time comes
  bool showsAtOnce = false;                  // its first state holds from the beginning
  bool rewinds = false;                      // a change serves for any number of rounds
  std::function<void(Node&)> stopped;
};

struct IntervalRun : Run {
  explicit IntervalRun(const Interval& interval) : interval(interval) {}

  Left step(const ActionTask& task, double dt) override {
    // At the beginning an interval with a length waits for its first frame. One without a length
    // goes on and takes effect at once.
    if (task.isBeginning() && interval.length > 0 && !interval.showsAtOnce) return unfinished;
    elapsed += dt;
    // With a length of 1, an elapsed time of 0.999995 counts as finished and gives a share of
    // exactly 1. The time left is then slightly negative and goes to the next action, which is why
    // `elapsed` can start below zero and is clamped for the share. A length of 0 is always
    // finished here, so it isn't divided by.
    const bool finished = elapsed + hair >= interval.length;
    const float share = finished ? 1 : float(std::max(elapsed, 0.) / interval.length);
    const double left = elapsed - interval.length;  // the change may end everything
    if (!change) change = interval.begin(*task.node);
    change(*task.node, share);
    return finished ? Left(left) : unfinished;
  }
  void stopped(Node& node) override {
    // Without a change the interval hasn't touched the node, so there is nothing to restore.
    if (interval.stopped && change) interval.stopped(node);
  }

  const Interval& interval;
  Change change;
  double elapsed = 0;
};

std::unique_ptr<Run> Interval::start() const { return std::make_unique<IntervalRun>(*this); }

struct Call : Action {
  explicit Call(std::function<void()> function) : function(std::move(function)) {}
  float duration() const override { return 0; }

  struct CallRun : Run {
    explicit CallRun(const Call& call) : call(call) {}
    Left step(const ActionTask& task, double dt) override {
      // A function isn't called while the task is still beginning but at the first frame after. It
      // takes no time, so all of `dt` is passed on.
      if (task.isBeginning()) return unfinished;
      if (call.function) call.function();
      return dt;
    }
    const Call& call;
  };
  std::unique_ptr<Run> start() const override { return std::make_unique<CallRun>(*this); }

  const std::function<void()> function;
};

struct Sequence : Action {
  explicit Sequence(std::vector<Act::Ptr> list) : actions(std::move(list)) {
    // Empty entries are dropped here, so duration() and the runs can use each action without a
    // check.
    std::erase_if(actions, [](auto& action) { return !action; });
  }
  float duration() const override {
    float sum = 0;
    for (auto& action : actions) sum += action->duration();
    return sum;
  }

  struct SequenceRun : Run {
    explicit SequenceRun(const Sequence& sequence) : actions(sequence.actions) {}
    Left step(const ActionTask& task, double dt) override {
      // One frame can pass through several actions. With lengths of 0.1 and 0.2 and a frame of
      // 0.25, the first leaves 0.15, and the second uses that up and has 0.05 to go.
      while (next < actions.size()) {
        if (!current) current = actions[next]->start();
        const Left left = current->step(task, dt);
        // A step may end the task itself, for instance from a called function; then no further
        // action may start.
        if (!left || task.hasEnded()) return unfinished;
        dt = *left;
        current.reset();
        ++next;
      }
      return dt;
    }
    void stopped(Node& node) override {
      if (current) current->stopped(node);
    }
    const std::vector<Act::Ptr>& actions;
    size_t next = 0;
    std::unique_ptr<Run> current;
  };
  std::unique_ptr<Run> start() const override { return std::make_unique<SequenceRun>(*this); }

  std::vector<Act::Ptr> actions;
};

struct Repetition : Action {
  explicit Repetition(Act::Ptr action) : action(std::move(action)) {}
  // An endless duration also tells Eased to pass the time on unchanged, as no share of it can be
  // computed.
  float duration() const override { return std::numeric_limits<float>::infinity(); }

  struct RepetitionRun : Run {
    explicit RepetitionRun(const Action& action) : action(action) {}
    Left step(const ActionTask& task, double dt) override {
      // Starts as many rounds as the frame has time for: rounds of 0.2 in a frame of 0.5 finish
      // twice, and a third stands at 0.1. Every way out answers unfinished, so actions placed
      // after a repetition in a sequence are not reached.
      for (;;) {
        if (!round) round = action.start();
        const Left left = round->step(task, dt);
        if (!left || task.hasEnded()) return unfinished;
        rewind();
        // Without this, a round that uses up no time, such as a lone function call, would keep the
        // loop going forever.
        if (dt - *left < hair / 2) return unfinished;  // a round without time: one a frame
        dt = *left;
      }
    }
    void stopped(Node& node) override {
      if (round) round->stopped(node);
    }
    /// An animation that loops costs no memory for each round.
    void rewind() {
      // Only an interval whose change can serve again is kept, with its clock set back. Any other
      // run is thrown away, so that the next round reads the node's state afresh.
      auto* run = dynamic_cast<IntervalRun*>(round.get());
      if (!run || !run->interval.rewinds) return round.reset();
      run->elapsed = 0;
    }
    const Action& action;
    std::unique_ptr<Run> round;
  };
  std::unique_ptr<Run> start() const override { return std::make_unique<RepetitionRun>(*action); }

  const Act::Ptr action;
};

/// Lets another action run by a clock that starts or ends slowly.
struct Eased : Action {
  using Curve = double (*)(double);
  Eased(Act::Ptr action, Curve curve) : action(std::move(action)), curve(curve) {}
  float duration() const override { return action->duration(); }

  struct EasedRun : Run {
    explicit EasedRun(const Eased& eased) : eased(eased), run(eased.action->start()), length(eased.duration()) {}
    Left step(const ActionTask& task, double dt) override {
      // Without a positive, finite length there is no share to bend, so the inner run gets the
      // plain time.
      if (!(length > 0 && std::isfinite(length))) return run->step(task, dt);
      elapsed += dt;
      const bool finished = elapsed + hair >= length;
      // The curve says where the inner clock should stand, and the inner run gets the difference
      // from the last step. For easeSineIn with a length of 2 and 1 elapsed, the curve gives about
      // 0.29, so the inner run has been given 0.59 by then.
      const double now = finished ? length : eased.curve(elapsed / length) * length;
      const double passed = now - std::exchange(shown, now);
      // The time left is counted on the real clock and not on the bent one, so that what follows
      // starts on time.
      return run->step(task, passed) && finished ? Left(elapsed - length) : unfinished;
    }
    void stopped(Node& node) override { run->stopped(node); }
    const Eased& eased;
    const std::unique_ptr<Run> run;
    const double length;
    double elapsed = 0, shown = 0;
  };
  std::unique_ptr<Run> start() const override { return std::make_unique<EasedRun>(*this); }

  const Act::Ptr action;
  const Curve curve;
};

template <class T>
T between(T from, T to, float share) {
  // Answers the target itself at the end, since the sum could miss it by a rounding error.
  return share >= 1 ? to : from + (to - from) * share;
}

Act::Ptr interval(float duration, std::function<Change(Node&)> begin) {
  return make<Interval>(duration, std::move(begin));
}

/// Moves by what `way` answers, wherever others move the node meanwhile.
Act::Ptr moveAlong(float duration, std::function<Vec2(float share)> way) {
  return interval(duration, [way](Node& node) -> Change {
    return [way, start = node.position(), last = node.position()](Node& node, float share) mutable {
      // Whatever the node moved since the last step was the work of others, and the start is
      // shifted by it. If this run left the node at x = 10 and finds it at 13, the start moves by
      // 3. That lets several such moves run on one node and add up.
      start += node.position() - last;
      last = start + way(share);
      node.setPosition(last);
    };
  });
}

Act::Ptr fadeTo(float duration, uint8_t opacity) {
  return interval(duration, [opacity](Node& node) -> Change {
    return [opacity, from = node.opacity()](Node& node, float share) {
      // Rounded, because a plain cast would cut 254.9 to 254.
      node.setOpacity(uint8_t(std::lround(between(float(from), float(opacity), share))));
    };
  });
}

Act::Ptr setVisible(bool visible) {
  // With no length the change is applied in the task's beginning, before any frame passes.
  return interval(0, [visible](Node&) -> Change { return [visible](Node& node, float) { node.setVisible(visible); }; });
}
}  // namespace

ActionTask::ActionTask(Node* node, RefPtr<Action> action)
    : Task(Actions, node), action_(std::move(action)), run_(action_->start()) {}

void ActionTask::begin() {
  // The step may release other references to the node; this one keeps it alive until the function
  // returns.
  const RefPtr<Node> held = node;
  beginning_ = true;
  // Lets changes without a length and first pictures show at once. A task that consists only of
  // such changes ends right here.
  const bool finished = run_->step(*this, 0).has_value();
  beginning_ = false;
  if (finished) end();
}

void ActionTask::run(float dt) {
  // Nothing follows the whole action, so the time left over is not used.
  if (run_->step(*this, dt)) end();
}

namespace Act {

Ptr moveTo(float seconds, Vec2 position) {
  return interval(seconds, [position](Node& node) -> Change {
    // The position is set from the fixed start and target, so moves by others in the meantime are
    // overwritten, unlike in moveBy.
    return [position, from = node.position()](Node& node, float share) {
      node.setPosition(between(from, position, share));
    };
  });
}

Ptr moveBy(float seconds, Vec2 delta) {
  return moveAlong(seconds, [delta](float share) { return delta * share; });
}

Ptr jumpBy(float seconds, Vec2 delta, float height, int jumps) {
  return moveAlong(seconds, [delta, height, jumps = float(std::max(jumps, 1))](float share) {
    if (share >= 1) return delta;
    // Each jump is a parabola that peaks in its middle. With two jumps and a share of 0.25, `t` is
    // 0.5, and 4 * 0.5 * 0.5 gives the full height.
    const float t = std::fmod(share * jumps, 1.f);
    return delta * share + Vec2{0, height * 4 * t * (1 - t)};
  });
}

Ptr scaleTo(float seconds, float scale) {
  return interval(seconds, [scale](Node& node) -> Change {
    return [scale, x = node.scaleX(), y = node.scaleY()](Node& node, float share) {
      node.setScaleX(between(x, scale, share));
      node.setScaleY(between(y, scale, share));
    };
  });
}

Ptr scaleBy(float seconds, float factor) {
  return interval(seconds, [factor](Node& node) -> Change {
    return [factor, x = node.scaleX(), y = node.scaleY()](Node& node, float share) {
      // The factor multiplies the scale found at the start: from a scale of 2 with a factor of 3,
      // half the time gives 4.
      node.setScaleX(x * between(1.f, factor, share));
      node.setScaleY(y * between(1.f, factor, share));
    };
  });
}

Ptr rotateTo(float seconds, float degrees) {
  return interval(seconds, [degrees](Node& node) -> Change {
    return
        [degrees, from = node.rotation()](Node& node, float share) { node.setRotation(between(from, degrees, share)); };
  });
}

Ptr rotateBy(float seconds, float degrees) {
  const auto turn = make<Interval>(seconds, [degrees](Node& node) -> Change {
    return [degrees, from = node.rotation()](Node& node, float share) { node.setRotation(from + degrees * share); };
  });
  // After a full turn the node looks as it did at the start, so the same start serves each round.
  // With 90 degrees the next round has to read the new angle, or the node would jump back.
  turn->rewinds = std::abs(degrees) == 360;
  return turn;
}

Ptr fadeIn(float seconds) { return fadeTo(seconds, 255); }

Ptr fadeOut(float seconds) { return fadeTo(seconds, 0); }

Ptr blink(float seconds, int times) {
  const auto blinking = make<Interval>(seconds, [times = float(std::max(times, 0))](Node&) -> Change {
    return [times, shown = true](Node& node, float share) mutable {
      // Each blink shows the node in its first half and hides it in the second. With two blinks it
      // is hidden for shares from 0.25 to 0.5 and from 0.75 up to the end, where it is shown
      // again.
      const bool show = share >= 1 || std::fmod(share * times, 1.f) < 0.5f;
      if (show != shown || share >= 1) node.setVisible(show);
      shown = show;
    };
  });
  blinking->rewinds = true;
  // A blink can be stopped while the node is hidden, which would leave it so.
  blinking->stopped = [](Node& node) { node.setVisible(true); };
  return blinking;
}

Ptr animate(float secondsPerFrame, std::vector<RefPtr<SpriteFrame>> frames) {
  // Done before the length is computed, so missing pictures take up no time.
  std::erase_if(frames, [](auto& frame) { return !frame; });
  const float length = seconds(secondsPerFrame) * float(frames.size());
  const auto animation = make<Interval>(length, [frames = std::move(frames)](Node& node) -> Change {
    // The change refers to the list inside the action instead of copying it. The impossible index
    // -1 makes the first step set a picture.
    return [&frames, sprite = dynamic_cast<Sprite*>(&node), shown = size_t(-1)](Node&, float share) mutable {
      if (!sprite || frames.empty()) return;
      const size_t count = frames.size();
      // The small addition lifts products that fall just short of a whole number. With 4 frames a
      // share of 0.5 picks index 2, and a share of 1 would give 4, which is held at 3.
      const size_t at = std::min(size_t(share * float(count) + 1e-4f), count - 1);
      if (at != std::exchange(shown, at)) sprite->setSpriteFrame(frames[at]);
    };
  });
  animation->showsAtOnce = animation->rewinds = true;
  return animation;
}

Ptr delay(float seconds) {
  return interval(seconds, [](Node&) -> Change { return [](Node&, float) {}; });
}

Ptr call(std::function<void()> function) { return make<Call>(std::move(function)); }

Ptr show() { return setVisible(true); }

Ptr hide() { return setVisible(false); }

Ptr sequence(std::vector<Ptr> actions) { return make<Sequence>(std::move(actions)); }

// An empty action gives an empty result, which a sequence then leaves out.
Ptr repeatForever(Ptr action) { return action ? Ptr(make<Repetition>(std::move(action))) : nullptr; }

Ptr easeSineIn(Ptr action) {
  constexpr auto curve = [](double t) { return 1 - std::cos(t * std::numbers::pi / 2); };
  return action ? Ptr(make<Eased>(std::move(action), curve)) : nullptr;
}

Ptr easeSineOut(Ptr action) {
  constexpr auto curve = [](double t) { return std::sin(t * std::numbers::pi / 2); };
  return action ? Ptr(make<Eased>(std::move(action), curve)) : nullptr;
}

}  // namespace Act
}  // namespace engine
