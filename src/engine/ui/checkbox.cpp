/*
 * Draws a box as a ground picture with a mark over it, and keeps no flag for being selected: the
 * visibility of the mark is the state. A tap flips the mark and then tells the check listener. A
 * radio button ignores taps while selected, and otherwise passes its tap on to its group, which
 * clears the others. Buttons hold their group strongly and the group holds them weakly, so they
 * form no ownership cycle.
 */
#include "engine/ui/checkbox.h"

namespace engine {

RefPtr<CheckBox> CheckBox::create() { return engine::create<CheckBox>(); }

RefPtr<CheckBox> CheckBox::create(Str background, Str selectedBackground, Str cross) {
  auto box = create();
  box->setPictures(background, selectedBackground, cross);
  return box;
}

CheckBox::CheckBox() : ground_(addPicture()), cross_(addPicture()) {
  cross_->setVisible(false);
  setTouchEnabled(true);
}

RefPtr<Node> CheckBox::makeSame() const { return create(); }

void CheckBox::copyFrom(const Node& original) {
  Widget::copyFrom(original);
  auto& from = static_cast<const CheckBox&>(original);
  normal_ = from.normal_;
  pressed_ = from.pressed_;
  checkListener_ = from.checkListener_;
  setSelected(from.isSelected());
  lookChanged();
}

void CheckBox::setPictures(Str background, Str selectedBackground, Str cross) {
  normal_ = WidgetPicture::find(background, PictureFile);
  pressed_ = WidgetPicture::find(selectedBackground, PictureFile);
  cross_->show(WidgetPicture::find(cross, PictureFile));
  // The ground has to be shown first, because fitTo takes its size from it.
  lookChanged();
  fitTo(ground_->pictureSize());
  boxChanged();
}

/// The mark stays in the middle, stretched like the ground.
void CheckBox::boxChanged() {
  const Size size = getContentSize(), ground = ground_->pictureSize();
  Size mark = cross_->pictureSize();
  if (ground.width > 0 && ground.height > 0) {
    // With a ground of 40x40, a mark of 20x20 and a box of 80x40, the mark becomes 40x20 and lies
    // at (20, 10).
    mark = {mark.width * size.width / ground.width, mark.height * size.height / ground.height};
  }
  ground_->fill({0, 0, size.width, size.height});
  cross_->fill({(size.width - mark.width) / 2, (size.height - mark.height) / 2, mark.width, mark.height});
}

void CheckBox::lookChanged() { ground_->show(isPressed() && pressed_ ? pressed_ : normal_); }

void CheckBox::setSelected(bool selected) { cross_->setVisible(selected); }

void CheckBox::setCheckListener(std::function<void(CheckBox*, bool)> listener) { checkListener_ = std::move(listener); }

void CheckBox::tapped() {
  setSelected(!isSelected());
  // Called through a copy, so that a listener that sets another one does not destroy the function
  // it is running in.
  const auto listener = checkListener_;
  if (listener) listener(this, isSelected());
}

RefPtr<RadioButton> RadioButton::create() { return engine::create<RadioButton>(); }

RefPtr<RadioButton> RadioButton::create(Str background, Str selectedBackground, Str cross) {
  auto button = create();
  button->setPictures(background, selectedBackground, cross);
  return button;
}

RadioButton::~RadioButton() = default;

RefPtr<Node> RadioButton::makeSame() const { return create(); }

void RadioButton::tapped() {
  if (isSelected()) return;
  // Noted before the listener runs, because that may take the button off the stage.
  const bool onStage = isOnStage();
  CheckBox::tapped();
  if (group_ && !isGone(onStage)) group_->select(group_->indexOf(this));
}

RefPtr<RadioGroup> RadioGroup::create() { return make<RadioGroup>(); }

void RadioGroup::addButton(RadioButton* button) {
  if (!button || button->group_ == this) return;
  button->group_ = this;
  buttons_.emplace_back(button);
}

// Entries are never removed, so an index keeps its meaning after other buttons have died. Null and
// strangers give -1.
int RadioGroup::indexOf(const RadioButton* button) const {
  for (size_t i = 0; i < buttons_.size(); ++i) {
    if (button && buttons_[i].get() == button) return int(i);
  }
  return -1;
}

int RadioGroup::selectedIndex() const {
  for (size_t i = 0; i < buttons_.size(); ++i) {
    const auto* button = buttons_[i].get();
    if (button && button->isSelected()) return int(i);
  }
  return -1;
}

void RadioGroup::select(int index) {
  if (index < 0 || index >= int(buttons_.size())) return;
  // The listener may drop the last button that holds this group, so the group and the chosen
  // button are held until the end.
  const RefPtr<RadioGroup> held(this);
  const RefPtr<RadioButton> chosen(buttons_[size_t(index)].get());
  if (!chosen) return;
  for (auto& button : buttons_) {
    // This goes past the check listeners, which hear of taps and not of changes made by the group.
    if (button.get()) button.get()->setSelected(button.get() == chosen.get());
  }
  const auto listener = selectListener_;
  if (listener) listener(chosen, index);
}

void RadioGroup::setSelectListener(std::function<void(RadioButton*, int)> listener) {
  selectListener_ = std::move(listener);
}

}  // namespace engine
