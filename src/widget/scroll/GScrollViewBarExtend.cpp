/*
 * Links a scroll bar and a view in both directions. Arrows and drags scroll the view, and
 * onScrolled turns the view's position back into the thumb's place. The parts are optional and
 * made one by one after init, but the arrows must come before the thumb, because placeThumb
 * measures them to find the track. Touch screens and mice have separate handlers that share grab,
 * handleDragMove and letGo.
 */
#include "widget/scroll/GScrollViewBarExtend.h"

#include <algorithm>

#include "engine/scene/action.h"
#include "widget/GSpriteTool.h"
#include "widget/Screen.h"
#include "widget/UITools.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

namespace {

constexpr float stepLength = 20, stepTime = 0.1f;
// The name by which showPressed finds the picture again among a part's children.
const char* const pressedPicture = "pressed";

void addPressedPicture(ImageView* parent, Str file, int pictureKind) {
  if (file.empty()) return;
  const auto picture = UITools::createImageView(parent, file, pictureKind);
  picture->setName(pressedPicture);
  picture->setVisible(false);
  UITools::setPointCenter(picture, parent);
}

void showPressed(Widget* part, bool pressed) {
  // Parts that were never made, or were made without a pressed picture, are passed over.
  if (auto* picture = part ? part->childByName(pressedPicture) : nullptr) picture->setVisible(pressed);
}

}  // namespace

bool GScrollViewBarExtend::init(ScrollView* view, Size size) {
  if (!Layout::init()) return false;
  scrollView = view;
  setContentSize(size);
  // The whole height for now; placeThumb later takes off the arrows and the thumb.
  trackLength_ = size.height;
  listenToInput();
  return true;
}

// Parts

ImageView* GScrollViewBarExtend::createArrow(Str normal, Str pressed, int pictureKind, Direction direction) {
  const auto arrow = UITools::createImageView(this, normal, pictureKind);
  const Size size = getContentSize();
  arrow->setAnchorPoint({0.5f, direction == Up ? 1.f : 0.f});
  arrow->setPosition(size.width / 2, direction == Up ? size.height : 0);
  arrow->setLocalZOrder(2);
  addPressedPicture(arrow, pressed, pictureKind);
  arrow->setTouchEnabled(true);
  arrow->setTouchListener([this, direction](Widget* sender, int touchKind) {
    // With a mouse, the handler in listenToInput presses the arrow instead, so it doesn't step
    // twice.
    if (touchKind == TouchBegan && Screen::mobile) pressArrow(sender, direction);
    if (touchKind < TouchEnded) return;
    showPressed(sender, false);
    // Ends the repetition that pressArrow has started on this arrow.
    sender->stopAllActions();
  });
  return arrow;
}

void GScrollViewBarExtend::createClickButton(Str upNormal, Str downNormal, Str upPressed, Str downPressed,
                                             int pictureKind) {
  upButton = createArrow(upNormal, upPressed, pictureKind, Up);
  downButton = createArrow(downNormal, downPressed, pictureKind, Down);
}

void GScrollViewBarExtend::createBackground(Str file, int pictureKind) {
  const auto picture = UITools::createImageView(this, file, pictureKind);
  UITools::setPointCenter(picture, this);
  background_ = picture;
}

void GScrollViewBarExtend::createBackground(Str file, Rect capInsets, int pictureKind) {
  createBackground(file, pictureKind);
  background_->setCapInsets(capInsets);
  // Cap insets matter only for a stretched picture, so it is fitted to the bar at once.
  setBackgroundSize(getContentSize());
}

void GScrollViewBarExtend::setBackgroundSize(Size size) {
  if (!background_) return;
  background_->setNinePatch(true);
  background_->setContentSize(size);
}

void GScrollViewBarExtend::createBarImage(Str file, Rect capInsets, Size size, int pictureKind) {
  const auto picture = UITools::createImageView(this, file, capInsets, pictureKind);
  // Has to precede placeThumb, which works with the thumb's height.
  picture->setContentSize(size);
  thumb = picture;
  placeThumb();
}

void GScrollViewBarExtend::createBarImage(Str file, Str pressedFile, int pictureKind) {
  const auto picture = UITools::createImageView(this, file, pictureKind);
  addPressedPicture(picture, pressedFile, pictureKind);
  thumb = picture;
  placeThumb();
}

void GScrollViewBarExtend::createBarImageStartDir(bool atBottom) {
  // Moves only the thumb, not the view; without atBottom it stays where placeThumb has put it.
  if (thumb && atBottom) thumb->setPositionY(trackBottom_);
}

/// At the top of the track, which lies between the arrows.
void GScrollViewBarExtend::placeThumb() {
  const auto heightOf = [](ImageView* part) { return part ? part->getContentSize().height : 0; };
  const Size size = getContentSize();
  // The track is measured for the thumb's centre. In a bar of 200 with arrows of 16 and a thumb of
  // 40, it starts at 20 + 16 = 36 and is 200 - 40 - 32 = 128 long, so the thumb begins at 164.
  trackBottom_ = heightOf(thumb) / 2 + heightOf(downButton);
  trackLength_ = std::max(0.f, size.height - heightOf(thumb) - heightOf(upButton) - heightOf(downButton));
  thumb->setLocalZOrder(1);
  thumb->setPosition(size.width / 2, trackBottom_ + trackLength_);
}

// The view

float GScrollViewBarExtend::hiddenHeight() const {
  const auto* view = scrollView.get();
  // 0 means there is nothing to scroll, be it for want of a view or because the content fits.
  // Callers that find more than 0 may therefore use the view without checking it.
  return view ? std::max(0.f, view->innerContainerSize().height - view->getContentSize().height) : 0;
}

void GScrollViewBarExtend::onScrolled() {
  const float hidden = hiddenHeight();
  if (!thumb || hidden <= 0) return;
  // The container's y runs from -hidden at the top of the content to 0 at its end. With 400 hidden
  // and y at -100, the share above is 0.75, and on a track of 128 from 36 the thumb goes to 36 +
  // 32 = 68.
  const float shareAbove = std::clamp(scrollView.get()->innerContainerPosition().y / hidden + 1, 0.f, 1.f);
  thumb->setPositionY(trackBottom_ + (1 - shareAbove) * trackLength_);
}

void GScrollViewBarExtend::step(Direction direction) {
  const float hidden = hiddenHeight();
  if (hidden <= 0) return;
  const float aim = scrollView.get()->innerContainerPosition().y + float(direction) * stepLength;
  // The same reckoning as in onScrolled: with 400 hidden, an aim of -80 is 80 %.
  scrollView.get()->scrollToPercentVertical((aim / hidden + 1) * 100, stepTime, true);
}

/// Steps once, and again and again until the arrow is let go.
void GScrollViewBarExtend::pressArrow(Widget* arrow, Direction direction) {
  UITools::playClick(UITools::SoundSmall);
  step(direction);
  showPressed(arrow, true);
  // Drops a repetition that is still running, so that two of them don't add up.
  arrow->stopAllActions();
  arrow->runAction(
      Act::repeatForever(Act::sequence({Act::delay(stepTime), Act::call([this, direction] { step(direction); })})));
}

// Input

bool GScrollViewBarExtend::isHit(Vec2 world) const {
  return GSpriteTool::worldPosInNode(const_cast<GScrollViewBarExtend*>(this), world);
}

void GScrollViewBarExtend::grab(Vec2 world) {
  if (!GSpriteTool::worldPosInNode(thumb, world)) return;
  dragging_ = true;
  showPressed(thumb, true);
  UITools::playClick(UITools::SoundSmall);
}

void GScrollViewBarExtend::letGo() {
  dragging_ = false;
  showPressed(thumb, false);
}

void GScrollViewBarExtend::handleDragMove(Vec2 own) {
  if (!dragging_ || !thumb || trackLength_ <= 0) return;
  // The thumb's centre goes to the pointer, wherever the thumb was grabbed; beyond the ends it
  // stops.
  const float y = std::clamp(own.y, trackBottom_, trackBottom_ + trackLength_);
  if (hiddenHeight() > 0) {
    // The reverse of onScrolled: y 68 on a track of 128 from 36 gives 75 %.
    scrollView.get()->jumpToPercentVertical((1 - (y - trackBottom_) / trackLength_) * 100);
  } else {
    // Without anything to scroll, no position of the view can place the thumb, so it is moved
    // directly.
    thumb->setPositionY(y);
  }
}

void GScrollViewBarExtend::listenToInput() {
  if (Screen::mobile) {
    setTouchEnabled(true);
    const auto ended = [this](Touch*, Event*) { letGo(); };
    listen(TouchHandlers{.began =
                             [this](Touch* touch, Event* event) {
                               if (!isHit(touch->location)) return false;
                               event->stop();
                               grab(touch->location);
                               // Claims the touch anywhere on the bar, even where grab finds no
                               // thumb and no drag begins.
                               return true;
                             },
                         .moved = [this](Touch* touch, Event*) { handleDragMove(toLocal(touch->location)); },
                         .ended = ended,
                         .cancelled = ended});
    return;
  }
  listen(MouseHandlers{.down =
                           [this](MouseEvent* event) {
                             // Comes before the checks, so any new press, even beside the bar,
                             // ends a drag whose release wasn't heard.
                             letGo();
                             pressed_ = event->button == 0 && isHit(event->location());
                             if (!pressed_) return;
                             event->stop();
                             grab(event->location());
                             for (auto [arrow, direction] : {std::pair{downButton, Down}, {upButton, Up}}) {
                               if (GSpriteTool::worldPosInNode(arrow, event->location())) pressArrow(arrow, direction);
                             }
                           },
                       .up =
                           [this](MouseEvent* event) {
                             // Stops the release only if its press was on the bar too. The drag
                             // ends below in either case, even when the button is released
                             // elsewhere.
                             if (std::exchange(pressed_, false) && isHit(event->location())) event->stop();
                             letGo();
                           },
                       .move =
                           [this](MouseEvent* event) {
                             const bool isOver = isHit(event->location());
                             // Doesn't ask for isOver, so a drag goes on while the pointer is
                             // beside the bar.
                             if (event->button == 0) handleDragMove(toLocal(event->location()));
                             UITools::hover(this, event, isOver);  // who has lost the pointer won't hear of it
                             if (isOver) event->stop();
                           }});
}

}  // namespace GGAME
