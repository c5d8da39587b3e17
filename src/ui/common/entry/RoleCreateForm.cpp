/*
 * Runs the form for a new role. Sex and occupation are numbered from 1, and each choice is stored,
 * marked on its row of buttons and passed to the preview callback. find must succeed before any
 * other method is called, as they use the widgets unchecked. The form never learns the outcome of
 * submit: its owner hides it on success.
 */
#include "ui/common/entry/RoleCreateForm.h"

#include "model/ModelManager.h"
#include "model/entry/RoleModel.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {

constexpr int longestName = 7;

/// The chosen button stays pressed and takes no more touches.
template <size_t count>
void markChosen(const std::array<engine::Widget*, count>& buttons, int chosen) {
  for (size_t i = 0; i < count; ++i) {
    // Buttons count from 1: with 2 chosen, the one at index 1 is pressed and locked.
    const bool isChosen = static_cast<int>(i) + 1 == chosen;
    buttons[i]->setTouchEnabled(!isChosen);
    if (auto* pressed = buttons[i]->childByName("img3")) pressed->setVisible(isChosen);
  }
}

template <size_t count>
bool findButtons(engine::Widget* panel, const std::string& name, std::array<engine::Widget*, count>& buttons,
                 const std::function<void(int number)>& choose) {
  for (size_t i = 0; i < count; ++i) {
    const int number = static_cast<int>(i) + 1;
    const std::string button = name + std::to_string(number);
    buttons[i] = panel->child<engine::Widget>(button);
    if (!buttons[i]) return false;
    // The handler needs its own copy of choose, since the reference may be to a temporary that is
    // gone after this call.
    kit::onClick(panel, button, [choose, number] { choose(number); });
  }
  return true;
}

}  // namespace

bool RoleCreateForm::find(engine::Node* root, Preview preview, std::function<void()> onClose) {
  panel_ = root->child<engine::Widget>("createRole");
  if (!panel_ || !panel_->childByName("inputName")) return false;
  preview_ = std::move(preview);
  onClose_ = std::move(onClose);
  // Noted before any dragging, so that open can put the form back.
  home_ = panel_->position();
  UITools::updateQuorinScale(panel_);
  name_ = UITools::createEditBoxOnly(panel_, "inputName", CE::GMyInputBox::ModeSingleLine, longestName, 0, false,
                                     {26, 26, 26, 0});
  const auto chooseSex = [this](int sex) {
    updateChangeSex(sex);
    showChoice();
  };
  const auto chooseOccupation = [this](int occupation) {
    updateChangePro(occupation);
    showChoice();
  };
  if (!findButtons(panel_, "sex", sexes_, chooseSex) || !findButtons(panel_, "pro", occupations_, chooseOccupation))
    return false;
  kit::onClick(panel_, "sure", [this] { submit(); });
  kit::onClick(panel_, "close", [this] { hide(); });
  // Sets the marks without showChoice, so the preview is not called before the form is opened.
  updateChangeSex(1);
  updateChangePro(1);
  return true;
}

void RoleCreateForm::open() {
  name_->setString("");
  updateChangeSex(1);
  updateChangePro(1);
  panel_->setPosition(home_);
  panel_->setVisible(true);
  // Last, so the hero matches the values just reset.
  showChoice();
}

/// If the name is refused, the next one takes its place.
void RoleCreateForm::submit() const {
  GMODEL::ModelManager::getInstance()->getRoleModel()->submitCreateRole(name_->getString(), occupation_, sex_);
  name_->selectAll();
}

void RoleCreateForm::hide() {
  // The role view calls this even when the form is closed; onClose_ must run only when it really
  // closes.
  if (!panel_->isVisible()) return;
  panel_->setVisible(false);
  onClose_();
}

void RoleCreateForm::updateChangeSex(int sex) {
  sex_ = sex;
  markChosen(sexes_, sex);
}

void RoleCreateForm::updateChangePro(int occupation) {
  occupation_ = occupation;
  markChosen(occupations_, occupation);
}

}  // namespace GGAME
