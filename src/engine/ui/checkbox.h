// Boxes that are selected or not, alone or one of a group.
#pragma once

#include "engine/ui/widget.h"

namespace engine {

/// The ground, the ground while pressed, the mark over it while selected.
struct CheckBox : Widget {
  static RefPtr<CheckBox> create();
  static RefPtr<CheckBox> create(Str background, Str selectedBackground, Str cross);
  CheckBox();
  void setSelected(bool selected);
  bool isSelected() const;
  void setCheckListener(std::function<void(CheckBox*, bool selected)> listener);  // taps only
};

struct RadioButton : CheckBox {
  static RefPtr<RadioButton> create();
  static RefPtr<RadioButton> create(Str background, Str selectedBackground, Str cross);
};

/// Links buttons that are children elsewhere; lives as long as one of them.
struct RadioGroup : Ref {
  static RefPtr<RadioGroup> create();
  void addButton(RadioButton* button);
  int selectedIndex() const;  // -1 at first
  void select(int index);     // always reports
  void setSelectListener(std::function<void(RadioButton*, int index)> listener);
};

}  // namespace engine
