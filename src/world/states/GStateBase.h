// The state that a role is in: it picks the frames by the clock, as its rule says, and reports its end.
#pragma once

#include <memory>

#include "engine/base/types.h"
#include "world/effects/EffectSheet.h"
#include "world/states/CompositeFrames.h"
#include "world/states/GStateMachine.h"
#include "world/states/StateRules.h"
#include "world/states/Wardrobe.h"

namespace GCORE {

/// One object serves for all states of its role. The role may start the next from within the report of an end, so that
/// is the last thing a function here does.
class GStateBase {
 public:
  explicit GStateBase(GRole& role) : role_(role) {}

  void onEnter(const StateOrder& order, const std::string& effect);
  void onExit();
  void update();
  void onLooksChanged();

  const StateRule* rule() const { return rule_; }  // null between exit and entry
  bool getMainProcessFinished() const;

 private:
  CE::Clip clipNow() const;
  int frameAt(int64_t elapsed, int count) const;  // -1: nothing can be drawn
  bool advanceTo(int index);                      // true: it has to be drawn

  void playOnce(const Wardrobe& wardrobe, int64_t elapsed);
  void playAction(const Wardrobe& wardrobe, int64_t elapsed);
  void playStep(const Wardrobe& wardrobe, int64_t elapsed);
  void playBump(const Wardrobe& wardrobe, int64_t elapsed);
  void wait(int64_t elapsed);
  void moveBy(int64_t parts, int whole, int frame);
  void end();

  void show(const Wardrobe& wardrobe, int index);
  void showFigure(const Pose& pose);
  void showWaitingPicture();
  engine::SpriteFrame* composite(Pose pose);
  engine::SpriteFrame* damageOverlay(const Wardrobe& wardrobe) const;

  GRole& role_;
  const StateRule* rule_ = nullptr;
  StateOrder order_;
  CE::EffectSheet skill_;
  CE::Clip entryClip_{}, clip_{};  // the second follows damage, and what the sheet has
  engine::Vec2 way_;               // to the target cell, in pixels
  int64_t start_ = 0, lastChange_ = 0;
  int index_ = -1;      // of the frame that is shown
  bool stale_ = false;  // it has to be shown again
  bool showsWaitingPicture_ = false, mainProcessFinished_ = false;
  std::unique_ptr<CompositeFrames> composites_;  // while it is seen through things
};

}  // namespace GCORE
