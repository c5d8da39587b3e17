// How the login view's forms are filled in without the mouse.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "widget/text/GMyInputBox.h"

namespace GGAME {

/// Tab leads from box to box. So does Enter, and in the last one it does what the form's main button does.
class EntryKeys {
 public:
  struct Form {
    engine::Widget* panel;
    std::vector<CE::GMyInputBox*> boxes;  // at least one
    std::function<void()> submit;
    bool submitsFromAnyBox = false;
  };

  void add(Form form) { forms_.push_back(std::move(form)); }
  void onTab() const;
  void onEnter() const;
  std::span<CE::GMyInputBox* const> boxes() const;  // of the form that is shown

 private:
  const Form* shown() const;

  std::vector<Form> forms_;
};

}  // namespace GGAME
