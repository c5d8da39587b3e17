// How the login view's forms are filled in without the mouse.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "widget/text/GMyInputBox.h"

namespace GGAME {

/// Tab leads from box to box. So does Enter, and in the last one it sends the form, as its main button does.
class EntryKeys {
 public:
  struct Form {
    engine::Widget* panel;
    std::vector<CE::GMyInputBox*> boxes;  // at least one
    std::function<void()> submit;
    bool submitsFromAnyBox = false;
  };

  void add(Form form, const char* mainButton);
  void onTab() const;
  void onEnter() const;
  std::span<CE::GMyInputBox* const> boxes() const;  // of the form that is shown

 private:
  const Form* shown() const;
  static void send(const Form& form);

  std::vector<Form> forms_;
};

}  // namespace GGAME
