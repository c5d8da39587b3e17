// The role view's form for a new role: name, sex, occupation.
#pragma once

#include <array>
#include <functional>
#include <span>

#include "engine/ui/widget.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

class RoleCreateForm {
 public:
  using Preview = std::function<void(int occupation, int sex)>;

  bool find(engine::Node* root, Preview preview, std::function<void()> onClose);
  void open();  // empty, at its place in the layout
  void hide();
  void submit() const;
  engine::Widget* panel() const { return panel_; }
  std::span<CE::GMyInputBox* const> boxes() const { return {&name_, 1}; }

 private:
  void updateChangeSex(int sex);
  void updateChangePro(int occupation);
  void showChoice() { preview_(occupation_, sex_); }

  engine::Widget* panel_ = nullptr;
  engine::Vec2 home_;
  CE::GMyInputBox* name_ = nullptr;
  std::array<engine::Widget*, 2> sexes_{};
  std::array<engine::Widget*, 3> occupations_{};
  int sex_ = 1, occupation_ = 1;
  Preview preview_;
  std::function<void()> onClose_;
};

}  // namespace GGAME
