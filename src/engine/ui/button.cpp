/*
 * Shows one of three frames on a single picture, chosen by the widget's state. New frames are
 * stored first, then the fitting one is shown and the button takes its size; a copy takes the
 * frames over and chooses again.
 */
#include "engine/ui/button.h"

namespace engine {

RefPtr<Button> Button::create(Str normal, Str pressed, Str disabled, int pictureKind) {
  auto button = engine::create<Button>();
  button->setPictures(normal, pressed, disabled, pictureKind);
  return button;
}

Button::Button() : face_(addPicture()) { setTouchEnabled(true); }

RefPtr<Node> Button::makeSame() const { return create(); }

void Button::copyFrom(const Node& original) {
  Widget::copyFrom(original);
  auto& from = static_cast<const Button&>(original);
  normal_ = from.normal_;
  pressed_ = from.pressed_;
  disabled_ = from.disabled_;
  lookChanged();
}

void Button::setPictures(Str normal, Str pressed, Str disabled, int pictureKind) {
  setFrames(WidgetPicture::find(normal, pictureKind), WidgetPicture::find(pressed, pictureKind),
            WidgetPicture::find(disabled, pictureKind));
}

void Button::setFrames(RefPtr<SpriteFrame> normal, RefPtr<SpriteFrame> pressed, RefPtr<SpriteFrame> disabled) {
  normal_ = std::move(normal);
  pressed_ = std::move(pressed);
  disabled_ = std::move(disabled);
  lookChanged();
  // The normal frame alone gives the size, so a larger pressed frame does not change it.
  fitTo(normal_ ? normal_->untrimmedSize() : Size{});
}

void Button::lookChanged() {
  // Disabled is asked first, so it wins over pressed.
  const auto& special = !isEnabled() ? disabled_ : isPressed() ? pressed_ : nullptr;
  face_->show(special ? special : normal_);
}

}  // namespace engine
