// A ball on a bar, for values from 0 to 100.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

// Draws bar, progress and ball as three pictures of one widget. The value has no field of its own:
// it is the percent of progress_.
struct Slider : Widget {
  // The kinds a listener gets. PercentChanged comes from touches alone; setPercent() moves the
  // ball without a report.
  enum : int { PercentChanged, BallDown, BallUp, BallCancelled };
  static RefPtr<Slider> create();
  static RefPtr<Slider> create(Str bar, Str ball, Str ballPressed, Str progress);
  Slider();
  void setSliderListener(std::function<void(Slider*, int kind)> listener) { sliderListener_ = std::move(listener); }
  void setPercent(int percent);
  int percent() const { return int(progress_.percent); }

  bool onTouchBegan(Touch*, Event*) override;
  void onTouchMoved(Touch*, Event*) override;
  void onTouchEnded(Touch*, Event*) override;
  void onTouchCancelled(Touch*, Event*) override;

 protected:
  Rect touchBox() const override;  // the ball may stand out of the bar
  void boxChanged() override;
  void lookChanged() override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  void report(int kind);
  void moveBall(Vec2 world);

  WidgetPicture *bar_, *ball_;
  PictureShare progress_;
  // ballPressed_ may be null; the ball then keeps ballFrame_ while it is held.
  RefPtr<SpriteFrame> ballFrame_, ballPressed_;
  std::function<void(Slider*, int)> sliderListener_;
};

}  // namespace engine
