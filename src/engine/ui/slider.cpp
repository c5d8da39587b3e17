/*
 * Lets a finger set a whole percentage by dragging a ball along a bar. A touch goes to Widget
 * first, which keeps account of the press; then its place becomes a percentage, which is stored in
 * progress_ and reported if it differs from the last. boxChanged() places the three pictures from
 * the size and that percentage; lookChanged() picks the ball's picture first.
 */
#include "engine/ui/slider.h"

#include <algorithm>
#include <cmath>

namespace engine {

RefPtr<Slider> Slider::create() { return engine::create<Slider>(); }

RefPtr<Slider> Slider::create(Str bar, Str ball, Str ballPressed, Str progress) {
  auto slider = create();
  slider->bar_->show(WidgetPicture::find(bar, PictureFile));
  slider->ballFrame_ = WidgetPicture::find(ball, PictureFile);
  slider->ballPressed_ = WidgetPicture::find(ballPressed, PictureFile);
  slider->progress_.whole = WidgetPicture::find(progress, PictureFile);
  slider->fitTo(slider->bar_->pictureSize());
  slider->lookChanged();
  return slider;
}

Slider::Slider() : bar_(addPicture()), progress_{addPicture()} {
  // Made here and not in the initializer list: ball_ is declared before progress_, so there it
  // would be added first and drawn under the progress.
  ball_ = addPicture();
  progress_.percent = 0;
  setTouchEnabled(true);
}

RefPtr<Node> Slider::makeSame() const { return create(); }

void Slider::copyFrom(const Node& original) {
  Widget::copyFrom(original);
  auto& from = static_cast<const Slider&>(original);
  progress_.whole = from.progress_.whole;
  progress_.percent = from.progress_.percent;
  ballFrame_ = from.ballFrame_;
  ballPressed_ = from.ballPressed_;
  sliderListener_ = from.sliderListener_;
  lookChanged();
}

void Slider::setPercent(int percent) {
  progress_.percent = float(std::clamp(percent, 0, 100));
  boxChanged();
}

void Slider::boxChanged() {
  const Size size = getContentSize(), ball = ball_->pictureSize();
  bar_->fill({0, 0, size.width, size.height});
  progress_.fill(size);
  // At 25 percent of a bar 200 wide the middle is 50, so a ball 20 wide starts at 40.
  const Vec2 middle{size.width * progress_.percent / 100, size.height / 2};
  ball_->fill({middle.x - ball.width / 2, middle.y - ball.height / 2, ball.width, ball.height});
}

void Slider::lookChanged() {
  ball_->show(isPressed() && ballPressed_ ? ballPressed_ : ballFrame_);
  boxChanged();
}

Rect Slider::touchBox() const {
  const Size size = getContentSize(), ball = ball_->pictureSize();
  // For a bar of 200 by 10 and a ball of 30 by 30 this is 10; the box then starts at -15, -10 and
  // measures 230 by 30.
  const float above = std::max(0.f, (ball.height - size.height) / 2);
  return {-ball.width / 2, -above, size.width + ball.width, size.height + 2 * above};
}

void Slider::report(int kind) {
  const auto listener = sliderListener_;
  if (listener) listener(this, kind);
}

void Slider::moveBall(Vec2 world) {
  const float width = getContentSize().width;
  // On a bar 200 wide, x = 50 gives 25 and x = 230 is held at 100.
  const int percent = width > 0 ? int(std::lround(std::clamp(toLocal(world).x / width, 0.f, 1.f) * 100)) : 0;
  if (percent == this->percent()) return;
  setPercent(percent);
  report(PercentChanged);
}

bool Slider::onTouchBegan(Touch* touch, Event* event) {
  if (!Widget::onTouchBegan(touch, event)) return false;
  if (isPressed()) report(BallDown);  // what is called may end the press, as by removing us
  if (isPressed()) moveBall(touch->location);
  return true;
}

void Slider::onTouchMoved(Touch* touch, Event* event) {
  Widget::onTouchMoved(touch, event);
  if (isPressed()) moveBall(touch->location);  // else a scroll view has taken over
}

void Slider::onTouchEnded(Touch* touch, Event* event) {
  // Read before the base call, whose listeners may take the slider off the stage; BallUp is then
  // not sent.
  const bool onStage = isOnStage();
  Widget::onTouchEnded(touch, event);
  if (!isGone(onStage)) report(BallUp);
}

void Slider::onTouchCancelled(Touch* touch, Event* event) {
  const bool onStage = isOnStage();
  Widget::onTouchCancelled(touch, event);
  if (!isGone(onStage)) report(BallCancelled);
}

}  // namespace engine
