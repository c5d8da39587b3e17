/*
 * Builds a button out of up to three stacked pictures and turns touch and mouse input into looks,
 * a click sound and callbacks. A press passes onTouchBegan's pixel test before beginPress takes
 * it, and the touch listener set in init then hands its stages to touched. On the desktop a mouse
 * listener also stops events over opaque pixels and drives the hover picture. Both paths share one
 * mask, pixels_, taken from a single picture.
 */
#include "widget/button/AlphaButton.h"

#include "engine/ui/text.h"
#include "widget/Screen.h"
#include "widget/UITools.h"

using namespace engine;

bool AlphaButton::init(Str normal, Str hover, Str pressed, bool alphaTest) {
  if (!Widget::init()) return false;
  setAnchorPoint({0, 0});
  // The hover picture has the highest z of the three, so it covers the normal one, which stays
  // visible beneath it.
  normal_ = addPicture(normal, 1);
  hover_ = addPicture(hover, 2);
  pressed_ = addPicture(pressed, 0);
  look(false, false);

  // The first picture present, in the order normal, hover, pressed, gives both the size and the
  // pixel mask. With only hover and pressed files, hover decides both.
  const ImageView* first = normal_ ? normal_ : hover_ ? hover_ : pressed_;
  if (first) setContentSize(first->getContentSize());
  if (first && alphaTest) pixels_.setFile(first->pictureName());

  setTouchEnabled(true);
  setTouchListener([](Widget* sender, int touchKind) {
    if (auto* button = dynamic_cast<AlphaButton*>(sender)) button->touched(touchKind);
  });
  if (!Screen::mobile) addMouseListener();
  return true;
}

ImageView* AlphaButton::addPicture(Str file, int z) {
  if (file.empty()) return nullptr;
  auto picture = ImageView::create(file);
  picture->setAnchorPoint({0, 0});
  addChild(picture, z);
  return picture;
}

// Each picture may be null. Hovering doesn't hide the normal picture, pressing does.
void AlphaButton::look(bool pressed, bool hovered) {
  if (normal_) normal_->setVisible(!pressed);
  if (hover_) hover_->setVisible(hovered);
  if (pressed_) pressed_->setVisible(pressed);
}

void AlphaButton::addClickListener(std::function<void(Widget*)> callback, int soundKind) {
  clickCallback_ = std::move(callback);
  soundKind_ = soundKind;
}

void AlphaButton::addMouseMoveListener(std::function<void(Widget*, bool)> callback) {
  hoverCallback_ = std::move(callback);
}

void AlphaButton::setTouchHighlight() {
  highlightLock_ = true;
  // Without a pressed picture the look stays as it is, since look(true, false) would hide the
  // normal picture and show nothing in its place.
  if (pressed_) look(true, false);
}

void AlphaButton::addButtonText(Str text, float fontSize, float x, float y) {
  auto label = Text::create(text, "", fontSize);
  label->setPosition(x, y);
  addChild(label, 3);  // above all three pictures
}

bool AlphaButton::onTouchBegan(Touch* touch, Event* event) {
  // The order matters: beginPress runs only once the point is inside and not blank, so a press on
  // an empty pixel never starts.
  return isMouseMove(touch->location) && !inBlank(toLocal(touch->location)) && beginPress(touch, event);
}

void AlphaButton::touched(int touchKind) {
  if (highlightLock_ || touchKind == TouchMoved) return;
  // A button without a pressed picture keeps its normal one during the press. Whatever the stage,
  // the hover picture goes.
  look(touchKind == TouchBegan && pressed_, false);
  if (touchKind != TouchEnded) return;
  UITools::playClick(soundKind_);
  // The callback runs from a copy because it may set another click listener or destroy the button,
  // and either would destroy the function while it runs. Nothing after the call may use this
  // button.
  const auto callback = clickCallback_;
  if (callback) callback(this);
}

// The mouse

void AlphaButton::addMouseListener() {
  const auto stopHits = [this](MouseEvent* event) {
    if (isOpaqueHit(event->location())) event->stop();
  };
  listen(MouseHandlers{
      .down = stopHits, .up = stopHits, .move = [this](MouseEvent* event) { mouseMoved(event); }, .scroll = stopHits});
}

bool AlphaButton::isOpaqueHit(Vec2 world) const { return isMouseMove(world) && !inBlank(toLocal(world)); }

void AlphaButton::mouseMoved(MouseEvent* event) {
  if (event->button >= 0) return;
  // A marked event counts as a miss even over an opaque pixel, so the hover picture is hidden. The
  // miss is passed on below too, not just the hit.
  const bool isHit = !event->mark && isOpaqueHit(event->location());
  if (hover_) hover_->setVisible(isHit);
  if (hover_ || hoverCallback_) UITools::hover(this, event, isHit, hoverCallback_);
}
