/*
 * Lists the deleted roles and lets the player restore one or delete it for good. find() ties the
 * rows and buttons to the layout and must succeed before open(), which uses the panel unchecked. A
 * click on a row stores its index in chosen_, and the two buttons pass that index to the role
 * model.
 */
#include "ui/touch/RoleRestoreForm.h"

#include "engine/base/log.h"
#include "engine/ui/text.h"
#include "model/ModelManager.h"
#include "model/RoleModel.h"
#include "ui/touch/RoleText.h"
#include "widget/UITools.h"
#include "world/GChoiceRoleMgr.h"

namespace GGAME {
namespace {

constexpr engine::Color3B chosenColor{255, 0, 0}, usualColor{255, 255, 255};

auto* model() { return GMODEL::ModelManager::getInstance()->getRoleModel(); }

void setText(engine::Widget* row, const char* name, const std::string& string) {
  // A row that lacks this text is passed over.
  if (auto* text = row->child<engine::Text>(name)) text->setString(string);
}

}  // namespace

bool RoleRestoreForm::find(engine::Node* root) {
  panel_ = root->child<engine::Widget>("resumeRole");
  if (!panel_) return false;
  // open() puts the panel back at this place each time.
  home_ = panel_->position();
  UITools::updateQuorinScale(panel_);

  for (int i = 0; i < static_cast<int>(rows_.size()); ++i) {
    // The layout counts from 1: row 0 is panel1.
    rows_[i] = panel_->child<engine::Widget>("panel" + std::to_string(i + 1));
    if (!rows_[i]) return false;
    UITools::addNodeClickListener(rows_[i], [this, i](engine::Widget*) {
      UITools::playClick(UITools::SoundSmall);
      chooseResume(i);
    });
  }
  const auto bind = [this](const char* button, void (GMODEL::RoleModel::*act)(int)) {
    const auto press = [this, act](engine::Widget*) {
      // Negative means that no row is chosen, and then both buttons do nothing.
      if (chosen_ < 0) return;
      engine::log("%d", chosen_);
      (model()->*act)(chosen_);
    };
    UITools::addNodeThreeTouchListener(panel_, button, press, UITools::SoundSmall);
  };
  bind("sure", &GMODEL::RoleModel::onResumeRole);
  bind("del", &GMODEL::RoleModel::deleteRoleReal);
  UITools::addNodeThreeTouchListener(
      panel_, "close", [this](engine::Widget*) { hide(); }, UITools::SoundSmall);
  return true;
}

void RoleRestoreForm::open() {
  updateResumeRole();
  panel_->setPosition(home_);
  panel_->setVisible(true);
}

void RoleRestoreForm::chooseResume(int row) {
  chosen_ = row;
  // Repaints all rows, so the former choice loses its colour. With -1 no row matches and all get
  // the usual one.
  for (int i = 0; i < static_cast<int>(rows_.size()); ++i) rows_[i]->setColor(i == row ? chosenColor : usualColor);
}

void RoleRestoreForm::updateResumeRole() {
  // The choice is an index, which could mean another role once the list has changed, so it is
  // dropped before the rows are filled.
  chooseResume(-1);
  const auto& roles = model()->getDeleteRoles();
  for (size_t i = 0; i < rows_.size(); ++i) {
    auto* row = rows_[i];
    // With two deleted roles only the first two rows show. Roles beyond the last row aren't
    // listed.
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
