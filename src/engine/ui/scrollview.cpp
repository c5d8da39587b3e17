/*
 * Scrolls an inner container behind the view's box, by finger, by timed movement or by running out
 * after a finger lets go. Every new place of the content goes through place(), which records the
 * sizes, moves the bar and calls the listener. Touches are followed beside the widgets that took
 * them, and become scrolling once the finger has gone far enough; then those widgets lose their
 * press. One timer drives the movements and the clock by which finger speed is measured.
 */
#include "engine/ui/scrollview.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/dispatcher.h"

namespace engine {

namespace {
// A distance in world units, a speed in units per second, and two times in seconds.
constexpr float takeOverDistance = 8, slowest = 20, speedMemory = 0.1f, returnTime = 0.2f;
const char* const timer = "ScrollView.tick";
}  // namespace

/// Holds the children. Its size and place are the view's affair.
struct ScrollView::Inner : Layout {
  ScrollView* view() const { return static_cast<ScrollView*>(parent()); }
  void take(Size size) { Layout::setContentSize(size); }
  void moveTo(Vec2 position) { Layout::setPosition(position); }
  void copy(const Inner& original) { copyFrom(original); }

  // Outside calls are sent to the view, which applies its limits and comes back through take() and
  // moveTo(). Those call Layout directly, or the two would call each other forever.
  void setContentSize(Size size) override { view()->setInnerContainerSize(size); }
  void setPosition(Vec2 position) override { view()->setInnerContainerPosition(position); }
  void childChanged(Node* child, ChildChange change) override {
    Layout::childChanged(child, change);
    view()->contentChanged(child, change);
  }
  void arrangeChildren() override {
    Layout::arrangeChildren();
    view()->arrangeContent();
  }
  void renewPlaces() { arrangeLater(); }
  void boxChanged() override {
    Layout::boxChanged();
    arrangeLater();
  }
  /// Children may draw beyond their box, but not further than the view is large.
  bool showsChild(const Node& child) const override {
    const Size own = child.getContentSize(), seen = view()->getContentSize();
    // A child without a size may still have something to draw, so it can't be ruled out.
    if (own.width <= 0 || own.height <= 0) return true;
    const Rect box = child.boundingBox();
    // The view's lower left corner in the content. With a view 100 wide and the content at x =
    // -300, children show that start before 500 and end after 200.
    const Vec2 corner = -position();
    return box.x < corner.x + 2 * seen.width && box.x + box.width > corner.x - seen.width &&
           box.y < corner.y + 2 * seen.height && box.y + box.height > corner.y - seen.height;
  }
};

RefPtr<ScrollView> ScrollView::create() { return engine::create<ScrollView>(); }

ScrollView::ScrollView() {
  setClipping(true);
  setTouchEnabled(true);
  auto inner = make<Inner>();
  addChild(inner);
  inner_ = inner;
  auto bar = Sprite::create();
  bar->setAnchorPoint({0, 0});
  bar->setTextureRect({0, 0, 1, 1});
  bar_ = bar;
  addPart(bar);
}

RefPtr<Node> ScrollView::makeSame() const { return create(); }

void ScrollView::copyFrom(const Node& original) {
  auto& from = static_cast<const ScrollView&>(original);
  Layout::copyFrom(original);
  inner_->copy(*from.inner_);
  wanted_ = from.wanted_;
  viewSize_ = from.viewSize_;
  innerSize_ = from.innerSize_;
  direction_ = from.direction_;
  bounce_ = from.bounce_;
  scrollListener_ = from.scrollListener_;
  barEnabled_ = from.barEnabled_;
  barWidth_ = from.barWidth_;
  barOffset_ = from.barOffset_;
  bar_->setColor(from.bar_->color());
  placeBar();
}

// While the constructor adds the inner container there is no inner_ yet, so the view itself holds
// it. Later children go into the container.
Node* ScrollView::childHolder() { return inner_ ? static_cast<Node*>(inner_) : this; }

void ScrollView::arrangeContentLater() { inner_->renewPlaces(); }

// Geometry

Layout* ScrollView::innerContainer() const { return inner_; }

Size ScrollView::innerContainerSize() const { return inner_->getContentSize(); }

Vec2 ScrollView::innerContainerPosition() const { return inner_->position(); }

/// The content's place with its top, and its right edge, visible.
Vec2 ScrollView::lowest() const {
  const Size view = getContentSize(), inner = inner_->getContentSize();
  // With a view 100 high and a content of 300 this is y = -200, where the top shows; at y = 0 the
  // bottom shows.
  return {view.width - inner.width, view.height - inner.height};
}

Vec2 ScrollView::clamped(Vec2 position) const {
  const Vec2 low = lowest();
  // Until settle() has run, the content may be smaller than the view and low positive. The min
  // keeps the bounds in the order that std::clamp demands.
  return {std::clamp(position.x, std::min(low.x, 0.f), 0.f), std::clamp(position.y, std::min(low.y, 0.f), 0.f)};
}

void ScrollView::boxChanged() {
  Layout::boxChanged();
  settle();
}

void ScrollView::setInnerContainerSize(Size size) {
  if (!areFinite(size.width, size.height)) return;
  wanted_ = size;
  settle();
}

void ScrollView::setContentHeight(float height) { setInnerContainerSize({wanted_.width, height}); }

/// After a new size of the view or the content: the distance between their tops stays, as far as it can.
void ScrollView::settle() {
  const Size view = getContentSize();
  const Vec2 before = inner_->position();
  // How much content lies above the view, by the sizes of the last placing. View 100, content 300
  // and y = -150 give 50; when the content grows to 400, lowest is -300 and y becomes -250, again
  // with 50 above.
  const float hidden = before.y + innerSize_.height - viewSize_.height;
  inner_->take({std::max(wanted_.width, view.width), std::max(wanted_.height, view.height)});
  const Vec2 after = clamped({before.x, lowest().y + hidden});
  // If nothing has changed, the listener isn't called.
  if (after != before || view != viewSize_ || inner_->getContentSize() != innerSize_) shift(after);
}

/// Moves the content by code. A finger that scrolls goes on from there.
void ScrollView::shift(Vec2 position) {
  if (drag_) drag_->origin += position - inner_->position();
  place(position);
}

void ScrollView::place(Vec2 position) {
  // Otherwise it keeps the view alive while the listener runs. Without a count yet, releasing such
  // a reference would destroy the view.
  const RefPtr<ScrollView> held(refCount() ? this : nullptr);  // a constructor may size us
  inner_->moveTo(position);
  // Recorded before the listener runs, so that a settle() caused by it starts from this placing.
  viewSize_ = getContentSize();
  innerSize_ = inner_->getContentSize();
  placeBar();
  // Zero inside the limits; a content pulled to y = 20, where 0 is the limit, gives -20.
  updateScrollBar(clamped(position) - position);
  const auto listener = scrollListener_;
  if (listener) listener(this);
}

void ScrollView::jump(Vec2 position) {
  stopAutoScroll();
  shift(position);
}

void ScrollView::setInnerContainerPosition(Vec2 position) {
  if (areFinite(position.x, position.y)) jump(clamped(position));
}

void ScrollView::jumpToTop() { jumpToPercentVertical(0); }

void ScrollView::jumpToBottom() { jumpToPercentVertical(100); }

void ScrollView::jumpToPercentVertical(float percent) { scrollToPercentVertical(percent, 0, false); }

void ScrollView::scrollToPercentVertical(float percent, float seconds, bool attenuated) {
  if (!areFinite(percent)) return;
  // With lowest at -200, 0 percent gives -200, 25 gives -150 and 100 gives 0.
  const float y = lowest().y * (1 - std::clamp(percent, 0.f, 100.f) / 100);
  startAutoScroll({inner_->position().x, y}, seconds, attenuated);
}

// Movement by itself

void ScrollView::startAutoScroll(Vec2 innerPosition, float seconds, bool attenuated) {
  if (!areFinite(innerPosition.x, innerPosition.y, seconds)) return;
  const Vec2 to = clamped(innerPosition);
  if (seconds <= 0) return jump(to);
  stopAutoScroll();
  start({.from = inner_->position(), .to = to, .seconds = seconds, .attenuated = attenuated});
}

void ScrollView::start(const Movement& movement) {
  movement_ = movement;
  schedule(timer, 0, [this](float dt) { tick(dt); });
}

void ScrollView::stopAutoScroll() { movement_.reset(); }

void ScrollView::stopScroll() {
  drag_.reset();
  stopAutoScroll();
}

void ScrollView::tick(float dt) {
  clock_ += dt;
  if (!movement_ && !drag_) {
    // The clock starts over only without a drag, as a drag's samples hold times of this clock.
    clock_ = 0;
    return unschedule(timer);
  }
  // A finger at work needs the clock alone; drag() moves the content.
  if (!movement_) return;
  Movement& movement = *movement_;
  Vec2 position;
  bool over = false;
  if (movement.seconds > 0) {
    movement.elapsed += dt;
    const float t = std::min(1.f, movement.elapsed / movement.seconds);
    // Attenuated movement starts fast and slows down: half the time covers 1 - 0.125 = 0.875 of
    // the way.
    const float share = movement.attenuated ? 1 - std::pow(1 - t, 3.f) : t;
    over = t == 1;
    position = over ? movement.to : movement.from + (movement.to - movement.from) * share;
  } else {
    // The speed falls to 0.95 every 1/60 s; the way is its integral.
    static const float decay = -60 * std::log(0.95f);
    const float kept = std::exp(-decay * dt);
    // The result doesn't hang on the frame rate. decay is about 3.08, so a speed of 1000 carries
    // the content some 318 units before it drops below slowest.
    const Vec2 aim = inner_->position() + movement.speed * ((1 - kept) / decay);
    position = clamped(aim);
    movement.speed = movement.speed * kept;
    // An edge stops this axis only; the other runs on.
    if (position.x != aim.x) movement.speed.x = 0;
    if (position.y != aim.y) movement.speed.y = 0;
    over = movement.speed.length() < slowest;
  }
  // Before shift(), whose listener may start a new movement that a later reset would wipe out.
  if (over) movement_.reset();
  shift(position);
}

// Fingers

void ScrollView::touchTaken(const Touch& touch) {
  follow(touch, this);
  Layout::touchTaken(touch);
}

void ScrollView::follow(const Touch& touch, Widget* taker) {
  // A touch that began outside the view's box doesn't scroll it.
  if (!isOnStage() || !Widget::isMouseMove(touch.start)) return;
  if (drag_ && drag_->touchId != touch.id) return;  // one finger at a time
  if (!drag_) {
    stopAutoScroll();
    drag_ = Drag{touch.id, touch.start, inner_->position(), false, {}, {{clock_, toLocal(touch.start)}}};
    schedule(timer, 0, [this](float dt) { tick(dt); });
  }
  drag_->takers.emplace_back(taker);
  // For our own touch, touchTaken() calls Layout::touchTaken itself, and it would happen twice.
  if (taker == this) return;
  Dispatcher::share(touch.id, this);
  Layout::touchTaken(touch);  // it is ours now too, so a view around us follows as well
}

void ScrollView::touchMoved(Touch* touch, Event* event) {
  const RefPtr<ScrollView> held(this);
  Layout::touchMoved(touch, event);
  if (drag_ && drag_->touchId == touch->id) drag(*touch);
}

bool ScrollView::canScroll(int direction) const {
  const Vec2 low = lowest();
  // Below 0 means that the content is larger than the view that way.
  return isTouchEnabled() && (direction_ & direction) && (direction == ScrollVertical ? low.y : low.x) < 0;
}

void ScrollView::drag(const Touch& touch) {
  const bool across = canScroll(ScrollHorizontal), down = canScroll(ScrollVertical);
  const Vec2 far = touch.location - drag_->start;
  if (!drag_->scrolling) {
    // Only a way along an axis that can scroll counts: 20 units sideways in a vertical list leave
    // the press as it is.
    if (!(across && std::abs(far.x) > takeOverDistance) && !(down && std::abs(far.y) > takeOverDistance)) return;
    takeOver();
    // Widgets that lose their press may run code that ends this drag.
    if (!drag_) return;
  }
  const Vec2 finger = toLocal(touch.location), way = finger - toLocal(drag_->start);
  std::erase_if(drag_->way, [&](const Sample& sample) { return sample.time < clock_ - speedMemory; });
  drag_->way.push_back({clock_, finger});
  const Vec2 position = drag_->origin + Vec2{across ? way.x : 0, down ? way.y : 0};
  // Not shift(), which would add the same way to the origin as well and move the content twice on
  // the next event.
  place(bounce_ ? position : clamped(position));
}

/// From now on the touch scrolls, and is no press any more.
void ScrollView::takeOver() {
  drag_->scrolling = true;
  const int touchId = drag_->touchId;
  endPresses(*drag_);
  for (Node* above = parent(); above; above = above->parent()) {
    auto* view = dynamic_cast<ScrollView*>(above);
    if (!view) continue;
    // Layout's version on purpose: the override would go on to that view's takers, we may be among
    // them, and our drag would end.
    view->Layout::losePress(touchId);
    if (view->drag_ && view->drag_->touchId == touchId) view->drag_.reset();
  }
}

void ScrollView::endPresses(const Drag& drag) {
  Layout::losePress(drag.touchId);
  // A copy, because a taker's losePress may reset the drag that was passed in.
  const auto takers = drag.takers;
  for (auto& taker : takers) {
    if (taker.get() && taker.get() != this) taker.get()->losePress(drag.touchId);
  }
}

/// A view around us takes over.
void ScrollView::losePress(int touchId) {
  if (!drag_ || drag_->touchId != touchId) return Layout::losePress(touchId);
  // Cleared first, so that a call that comes back here finds no drag and ends in Layout.
  const Drag lost = *std::exchange(drag_, std::nullopt);
  endPresses(lost);
}

void ScrollView::touchEnded(Touch* touch, Event* event) {
  const RefPtr<ScrollView> held(this);
  Layout::touchEnded(touch, event);
  if (!drag_ || drag_->touchId != touch->id) return;
  // Read before letGo() clears the drag.
  const bool tap = !drag_->scrolling;
  letGo(true);
  if (tap && !isGone(true)) tapEnded(*touch);
}

void ScrollView::touchCancelled(Touch* touch, Event* event) {
  const RefPtr<ScrollView> held(this);
  Layout::touchCancelled(touch, event);
  if (drag_ && drag_->touchId == touch->id) letGo(false);
}

void ScrollView::touchForgotten(Touch* touch) {
  Layout::touchForgotten(touch);
  if (drag_ && drag_->touchId == touch->id) letGo(false);
}

void ScrollView::letGo(bool runOut) {
  // Cancelled touches give no speed, but a content beyond its limits still returns.
  const Vec2 speed = runOut && drag_->scrolling ? fingerSpeed() : Vec2{};
  drag_.reset();
  const Vec2 position = inner_->position(), inside = clamped(position);
  // Going back inside comes before running out, so the finger's speed is dropped beyond an edge.
  if (position != inside) {
    start({.from = position, .to = inside, .seconds = returnTime, .attenuated = true});
  } else if (speed.length() >= slowest) {
    start({.speed = speed});
  }
}

Vec2 ScrollView::fingerSpeed() const {
  auto& way = drag_->way;
  const auto first =
      std::find_if(way.begin(), way.end(), [&](const Sample& sample) { return sample.time >= clock_ - speedMemory; });
  // Without a sample in the last 0.1 s the finger has rested. One taken at this very clock time
  // would divide by zero.
  if (first == way.end() || first->time >= clock_) return {};
  // Measured up to now, not to the last sample, so a short rest lowers the speed: 50 units since a
  // sample 0.05 s old make 1000 per second.
  const Vec2 speed = (way.back().finger - first->finger) / (clock_ - first->time);
  return {canScroll(ScrollHorizontal) ? speed.x : 0, canScroll(ScrollVertical) ? speed.y : 0};
}

void ScrollView::onExit() {
  Layout::onExit();
  drag_.reset();
  movement_.reset();
}

// The built-in bar

void ScrollView::placeBar() {
  const Size view = getContentSize(), inner = inner_->getContentSize();
  bar_->setVisible(barEnabled_ && inner.height > view.height);
  // Past this line the content is higher than the view, so lowest().y isn't 0 in the division
  // below.
  if (!bar_->isVisible()) return;
  const float track = std::max(0.f, view.height - 2 * barOffset_.y);
  // With a view of 100, a content of 400 and the first width and offset, the track is 96 and the
  // bar 24 long. Halfway, share is 0.5 and the bar stands at 2 + 72 * 0.5 = 38.
  const float length = std::min(track, std::max(track * view.height / inner.height, 2 * barWidth_));
  const float share = clamped(inner_->position()).y / lowest().y;  // 1 at the top
  bar_->setContentSize({barWidth_, length});
  bar_->setPosition(view.width - barOffset_.x - barWidth_, barOffset_.y + (track - length) * share);
}

void ScrollView::visit(Renderer& renderer) {
  Layout::visit(renderer);
  // Drawn after the content, to lie on top of it.
  if (isVisible()) bar_->visit(renderer);
}

void ScrollView::setBarEnabled(bool enabled) {
  barEnabled_ = enabled;
  placeBar();
}

void ScrollView::setBarWidth(float width) {
  if (!areFinite(width)) return;
  barWidth_ = std::max(width, 0.f);
  placeBar();
}

void ScrollView::setBarOffset(Vec2 offset) {
  if (!areFinite(offset.x, offset.y)) return;
  barOffset_ = offset;
  placeBar();
}

void ScrollView::setBarColor(Color3B color) { bar_->setColor(color); }

}  // namespace engine
