// A ball on a bar, for values from 0 to 100.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct Slider : Widget {
  enum : int { PercentChanged, BallDown, BallUp, BallCancelled };
  static RefPtr<Slider> create();
  static RefPtr<Slider> create(Str bar, Str ball, Str ballPressed, Str progress);
  Slider();
  void setSliderListener(std::function<void(Slider*, int kind)> listener);
  void setPercent(int percent);
  int percent() const;
};

}  // namespace engine
