// Boxes that are selected or not, alone or one of a group.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

struct RadioGroup;

/// The ground, the ground while pressed, the mark over it while selected.
struct CheckBox : Widget {
  static RefPtr<CheckBox> create();
  static RefPtr<CheckBox> create(Str background, Str selectedBackground, Str cross);
  CheckBox();
  void setSelected(bool selected);
  bool isSelected() const { return cross_->isVisible(); }
  void setCheckListener(std::function<void(CheckBox*, bool selected)> listener);  // taps only

 protected:
  void setPictures(Str background, Str selectedBackground, Str cross);
  void boxChanged() override;
  void lookChanged() override;
  void tapped() override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  WidgetPicture *ground_, *cross_;
  RefPtr<SpriteFrame> normal_, pressed_;
  std::function<void(CheckBox*, bool)> checkListener_;
};

struct RadioButton : CheckBox {
  static RefPtr<RadioButton> create();
  static RefPtr<RadioButton> create(Str background, Str selectedBackground, Str cross);
  ~RadioButton() override;

 protected:
  void tapped() override;
  RefPtr<Node> makeSame() const override;

 private:
  friend struct RadioGroup;
  RefPtr<RadioGroup> group_;
};

/// Links buttons that are children elsewhere; lives as long as one of them.
struct RadioGroup : Ref {
  static RefPtr<RadioGroup> create();
  void addButton(RadioButton* button);
  int selectedIndex() const;  // -1 at first
  void select(int index);     // always reports
  void setSelectListener(std::function<void(RadioButton*, int index)> listener);
  int indexOf(const RadioButton* button) const;

 private:
  std::vector<WeakPtr<RadioButton>> buttons_;
  std::function<void(RadioButton*, int)> selectListener_;
};

}  // namespace engine
