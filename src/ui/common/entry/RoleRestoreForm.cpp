/*
 * Lists the deleted roles and has the model restore or finally delete the chosen one. A row's
 * index is also the role's index in the model's list, so the choice is valid only as long as that
 * list is unchanged. The owner therefore calls updateResumeRole after each success, which refills
 * the rows and clears the choice.
 */
#include "ui/common/entry/RoleRestoreForm.h"

#include "engine/ui/text.h"
#include "model/ModelManager.h"
#include "model/entry/RoleModel.h"
#include "ui/common/entry/RoleText.h"
#include "widget/Kit.h"
#include "world/GChoiceRoleMgr.h"

namespace GGAME {
namespace {

auto* model() { return GMODEL::ModelManager::getInstance()->getRoleModel(); }

void setText(engine::Widget* row, const char* name, const std::string& string) {
  if (auto* text = row->child<engine::Text>(name)) text->setString(string);
}

}  // namespace

bool RoleRestoreForm::find(engine::Node* root) {
  panel_ = root->child<engine::Widget>("resumeRole");
  if (!panel_) return false;
  home_ = panel_->position();
  UITools::updateQuorinScale(panel_);

  for (int i = 0; i < static_cast<int>(rows_.size()); ++i) {
    // Widget names count from 1, rows from 0: "panel1" is row 0.
    const std::string row = "panel" + std::to_string(i + 1);
    rows_[i] = panel_->child<engine::Widget>(row);
    // chooseResume uses this mark unchecked.
    if (!rows_[i] || !rows_[i]->childByName("chosen")) return false;
    kit::onTap(panel_, row, [this, i] { chooseResume(i); });
  }
  kit::onClick(panel_, "sure", [this] { restoreChosen(); });
  kit::onClick(panel_, "del", [this] { model()->deleteRoleReal(chosen_); });
  kit::onClick(panel_, "close", [this] { hide(); });
  return true;
}

void RoleRestoreForm::restoreChosen() const { model()->onResumeRole(chosen_); }

void RoleRestoreForm::open() {
  updateResumeRole();
  // updateResumeRole has just set which rows are visible, so this picks the first role only if
  // there is one.
  if (rows_[0]->isVisible()) chooseResume(0);
  panel_->setPosition(home_);
  panel_->setVisible(true);
}

void RoleRestoreForm::chooseResume(int row) {
  chosen_ = row;
  // With -1 no row matches and every mark is hidden.
  for (int i = 0; i < static_cast<int>(rows_.size()); ++i) rows_[i]->childByName("chosen")->setVisible(i == row);
}

void RoleRestoreForm::updateResumeRole() {
  // After a change the old index could mean another role.
  chooseResume(-1);
  const auto& roles = model()->getDeleteRoles();
  for (size_t i = 0; i < rows_.size(); ++i) {
    auto* row = rows_[i];
    // With two deleted roles, rows 0 and 1 show and the rest are hidden; roles beyond the last row
    // are not listed.
    row->setVisible(i < roles.size());
    if (i >= roles.size()) continue;
    const auto& role = *roles[i];
    setText(row, "textName", role.name);
    setText(row, "textLv", std::to_string(role.level));
    setText(row, "textPro", occupationText(role.occupation));
    setText(row, "textSex", sexText(role.sex));
  }
}

}  // namespace GGAME
