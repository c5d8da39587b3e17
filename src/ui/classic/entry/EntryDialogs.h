// How the classic scenes before the game speak to the player.
#pragma once

#include "engine/scene/node.h"
#include "ui/common/entry/FormKeyboard.h"
#include "widget/Dialogs.h"
#include "widget/dialog/CommonDialog.h"

namespace GGAME {

/// A member of its scene; it speaks from now on.
class EntryDialogs : public Dialogs {
 public:
  explicit EntryDialogs(engine::Node* scene) : scene_(scene) { setInstance(this); }
  void showMessage(Notice notice) override { show(CommonDialog::create(Notice{notice.text, std::move(notice.onOk)})); }
  void showQuestion(Question question) override { show(CommonDialog::create(std::move(question))); }
  /// Each frame, with the boxes of the form that is shown, if there is one.
  void giveKeyboard(FormKeyboard::Boxes form) {
    keyboard_.update(scene_->childByTag(tag) ? FormKeyboard::Boxes() : form);
  }

 private:
  static constexpr int tag = 4643;

  void show(engine::RefPtr<CommonDialog> dialog);

  engine::Node* scene_;
  FormKeyboard keyboard_;
};

}  // namespace GGAME
