// The form for a new role: its name, occupation and sex.
#pragma once

#include <span>
#include <vector>

#include "ui/classic/entry/EntryPieces.h"
#include "widget/dialog/GDlgCommon.h"

namespace GGAME {

class GSceneChoiceRole;

class GDlgCreateRole : public CE::GDlgCommon {
 public:
  using GDlgCommon::GDlgCommon;
  bool init() override;
  void setVisible(bool visible) override;
  void onEnterPressed() override;

  // A view of the member itself, so it must not outlive the dialog; it is empty as long as there
  // is no box.
  std::span<CE::GMyInputBox* const> boxes() const { return {&name_, name_ ? 1u : 0u}; }
  std::string getName() const { return name_ ? name_->getString() : ""; }
  // Counted from 1, as GRoleAnimation needs it for its picture numbers.
  int occupation() const { return occupation_.value; }
  int sex() const { return sex_.value; }

 private:
  /// One of a row of buttons, counted from 1.
  struct Choice {
    std::string (*textOf)(int value) = nullptr;
    // The mark at index i belongs to value i + 1.
    std::vector<engine::Node*> marks;
    engine::Label* label = nullptr;
    // The first button is chosen at the start; later the value stays while the dialog is hidden.
    int value = 1;

    void show() const;
  };

  EntryPieces pieces() const;
  void addChoice(Choice& choice, const char* captionKey, std::span<const EntryPieces::Key> keys);
  void choose(Choice& choice, int value);
  void tellScene(void (GSceneChoiceRole::*action)(GDlgCreateRole*));

  CE::GMyInputBox* name_ = nullptr;
  Choice occupation_, sex_;
};

}  // namespace GGAME
