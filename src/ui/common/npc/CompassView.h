// A needle that spins, slows down and stops where the server wants it.
#pragma once

#include "ui/common/npc/NpcSubPanel.h"

namespace GGAME {

class CompassView : public NpcSubPanel {
 public:
  static engine::RefPtr<CompassView> create() { return engine::create<CompassView>(); }
  bool init() override;
  void update(float dt) override;

  void resetCompass();
  void startWithEndPoint(int end);

  Act onEnd;

 private:
  enum class State { Idle, Running, Stopped };
  void enter(State state);

  Nodes arrows_;
  State state_ = State::Idle;
  int current_ = 0, end_ = 0;
  float total_ = 0, step_ = 0;
};

}  // namespace GGAME
