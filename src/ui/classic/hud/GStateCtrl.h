// The right end of the main bar: the clock, level, experience and load, and five round buttons.
#pragma once

#include "engine/scene/label.h"
#include "engine/scene/layer.h"
#include "engine/scene/sprite.h"

namespace GGAME {

class GStateCtrl : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;

  void setLevel(int level) { level_->setString(std::to_string(level)); }
  void setExp(int64_t current, int64_t most) { exp_.show(current, most); }
  void setWeight(int current, int most) { weight_.show(current, most); }
  // Takes load and limit from the hero, unlike setWeight, which gets them from the caller.
  void updateBagWeight();

  // Read back from the label, so it is what the screen shows.
  std::string getLevel() const { return level_->getString(); }
  float getExpPercent() const { return exp_.percent; }
  float getWeightPercent() const { return weight_.percent; }

 private:
  struct Gauge {
    engine::Sprite* bar = nullptr;
    // Kept beside the bar, whose width is cut to whole units and would give a coarser value.
    float percent = 0;

    void show(int64_t current, int64_t most);
  };

  void addButtons();
  void showTime();

  engine::Label *clock_ = nullptr, *level_ = nullptr;
  engine::Sprite* sun_ = nullptr;
  Gauge exp_, weight_;
  int frames_ = 0;
  // Minutes since the epoch; -1 matches no current minute, so the first call draws.
  int64_t shownMinute_ = -1;
};

}  // namespace GGAME
