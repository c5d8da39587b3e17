/*
 * Scrolls a view from a thumb between two arrows. Arrows, drags and presses on the track all end
 * in moveThumb, which limits the place, moves the thumb and its pressed twin, and has onScroll
 * turn the place into a percentage for the view. The way back doesn't exist: the thumb's position
 * is the bar's only record of how far it has scrolled. setHeight lays out the parts and computes
 * the track and the step.
 */
#include "widget/scroll/CustomScrollBar.h"

#include <algorithm>

#include "widget/GSpriteTool.h"
#include "widget/Screen.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

namespace {
float heightOf(const Node* node) { return node->getContentSize().height; }
}  // namespace

bool CustomScrollBar::init() {
  const std::string folder = "ui/game_main/scroller/";
  return init(folder + "scroller_bg.png", folder + "scroller_thumb.png", folder + "scroller_down_normal.png",
              folder + "scroller_down_pressed.png", folder + "scroller_up_normal.png",
              folder + "scroller_up_pressed.png");
}

bool CustomScrollBar::init(Str background, Str thumb, Str downNormal, Str downPressed, Str upNormal, Str upPressed) {
  if (!Layout::init()) return false;
  if (!background.empty()) {
    auto picture = ImageView::create(background);
    picture->setNinePatch(true);
    picture->setAnchorPoint({0, 0});
    addChild(picture, -1);
    background_ = picture;
  }
  up_ = addArrow(upNormal, upPressed, Up);
  down_ = addArrow(downNormal, downPressed, Down);
  auto sprite = Sprite::create();
  sprite->setPicture(thumb);
  // Anchored at its upper edge, so its y is directly what lowest() and highest() limit.
  sprite->setAnchorPoint({0.5f, 1});
  sprite->setPositionX(thumbOffsetX + barWidth / 2.f);
  addChild(sprite);
  thumb_ = sprite;
  // Needs both arrows and the thumb, whose heights bound the track.
  setHeight(height_);
  listenToInput();
  return true;
}

Button* CustomScrollBar::addArrow(Str normal, Str pressed, Direction direction) {
  auto arrow = Button::create(normal, pressed);
  arrow->setAnchorPoint({0.5f, direction == Up ? 1.f : 0.f});
  // The down arrow stays at 0; setHeight lifts the other one to the top.
  arrow->setPosition(barWidth / 2.f, 0);
  arrow->setClickListener([this, direction](Widget*) { doScroll(direction); });
  addChild(arrow);
  return arrow;
}

void CustomScrollBar::addScrollerThumbTwoSprite(Str file) {
  auto sprite = Sprite::create();
  sprite->setPicture(file);
  // Copies the thumb's place, so init must have run before.
  sprite->setAnchorPoint(thumb_->anchorPoint());
  sprite->setPosition(thumb_->position());
  sprite->setVisible(false);
  addChild(sprite, 1);
  thumbPressed_ = sprite;
}

void CustomScrollBar::setHeight(int height) {
  height_ = height;
  const Size size{float(barWidth), float(height)};
  setContentSize(size);
  if (background_) background_->setContentSize(size);
  up_->setPositionY(size.height);
  // The thumb returns to the top, but the view isn't scrolled with it.
  thumb_->setPositionY(highest());
  if (thumbPressed_) thumbPressed_->setPositionY(highest());
  computeAllHeight();
}

void CustomScrollBar::computeAllHeight() {
  trackLength_ = int(highest() - lowest());
  int range = 100;
  if (const auto* view = scrollView.get()) range = int(view->innerContainerSize().height - heightOf(view));
  // With a track of 148 and 400 of hidden content, a divisor of 20 gives 400 / 20 + 1 = 21 steps
  // of about 7. The 1 avoids a division by zero when the range is smaller than the divisor. If
  // nothing is hidden, the old step stays.
  if (range >= 1) step_ = float(trackLength_) / float(range / std::max(1, stepDivisor) + 1);
}

// Here the thumb's lower edge rests on the down arrow.
float CustomScrollBar::lowest() const { return heightOf(down_) + heightOf(thumb_); }

float CustomScrollBar::highest() const { return float(height_) - heightOf(up_); }

// Scrolling

void CustomScrollBar::doScroll(int direction) { moveThumb(thumb_->position().y + (direction == Up ? step_ : -step_)); }

void CustomScrollBar::moveThumb(float y) {
  // If the bar is too short for its parts, lowest() exceeds highest() and wins; std::clamp
  // wouldn't allow such limits.
  y = std::max(lowest(), std::min(highest(), y));
  // Also keeps onScroll from dividing by a track of 0.
  if (trackLength_ <= 0 || y == thumb_->position().y) return;
  thumb_->setPositionY(y);
  if (thumbPressed_) thumbPressed_->setPositionY(y);
  onScroll();
}

void CustomScrollBar::onScroll() {
  // The top is 0 % and the bottom 100 %: with lowest() at 36 and a track of 148, a thumb at 110
  // gives 50 %.
  const float percent = 100 - (thumb_->position().y - lowest()) / float(trackLength_) * 100;
  if (auto* view = scrollView.get()) view->scrollToPercentVertical(percent, 0.5f, true);
}

// Input

bool CustomScrollBar::isHit(Vec2 world) { return GSpriteTool::worldPosInNode(this, world); }

void CustomScrollBar::holdThumb(bool held) {
  dragging_ = held;
  if (!thumbPressed_) return;
  thumb_->setVisible(!held);
  thumbPressed_->setVisible(held);
}

bool CustomScrollBar::touchBegan(Vec2 world) {
  if (!isHit(world)) return false;
  const float y = toLocal(world).y, top = thumb_->position().y;
  if (GSpriteTool::worldPosInNode(thumb_, world)) {
    holdThumb(true);
    // Keeps the thumb from jumping to the finger: grabbed at 112 with its edge at 120, it goes to
    // 108 when the finger is at 100.
    grip_ = top - y;
  } else {
    moveThumb(top > y ? y + heightOf(thumb_) : y);  // its nearer edge comes to the finger
  }
  return true;
}

void CustomScrollBar::touchMoved(Vec2 world) {
  if (!dragging_) return;
  if (isHit(world)) {
    moveThumb(toLocal(world).y + grip_);
  } else {
    // Leaving the bar ends the drag; coming back doesn't resume it.
    holdThumb(false);
  }
}

void CustomScrollBar::listenToInput() {
  const auto ended = [this](Touch*, Event*) { holdThumb(false); };
  listen(TouchHandlers{.began =
                           [this](Touch* touch, Event* event) {
                             if (!touchBegan(touch->location)) return false;
                             event->stop();
                             return true;
                           },
                       .moved = [this](Touch* touch, Event*) { touchMoved(touch->location); },
                       .ended = ended,
                       .cancelled = ended});
  if (Screen::mobile) {
    setTouchEnabled(true);
    return;
  }
  const auto stopHit = [this](MouseEvent* event) {
    if (!isHit(event->location())) return false;
    event->stop();
    return true;
  };
  // The handlers copy stopHit, a local that is gone when they run.
  listen(MouseHandlers{.down = [=, this](MouseEvent* event) { pressed_ = stopHit(event); },
                       .up =
                           [=, this](MouseEvent* event) {
                             if (std::exchange(pressed_, false)) stopHit(event);
                           },
                       .move = stopHit});
}

}  // namespace GGAME
