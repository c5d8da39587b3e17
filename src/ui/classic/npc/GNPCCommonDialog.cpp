/*
 * Builds a modal question box and hands the answer to confirmAction. The input line starts hidden,
 * so the box is a plain confirmation until addInputBox places and shows it. Confirming and
 * cancelling both end in onCancelClick, which hides the box and takes it out of the scene; only
 * confirming calls the action, with an empty string if no line was shown.
 */
#include "ui/classic/npc/GNPCCommonDialog.h"

#include "base/TextKeys.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "widget/UIRoot.h"
#include "widget/dialog/DialogParts.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr kit::Place contentPlace{{11, 169}, {0, 1}};
constexpr Size contentSize{428, 158}, backingSize{370, 20}, inputSize{366, 18};
constexpr Vec2 confirmPlace{385, 36}, cancelPlace{294, 36};
constexpr int fontSize = 16;

}  // namespace

bool GNPCCommonDialog::init() {
  if (!Sprite::init() || !initWithFile(DialogParts::background)) return false;
  DialogParts::centre(this);
  content_ = kit::put(this, Node::create(), contentPlace);
  content_->setContentSize(contentSize);

  backing_ = kit::ground(content_, {0, 0, backingSize.width, backingSize.height}, color::black);
  input_ = kit::input(content_, "answer", {}, inputSize, usualAnswerLength, fontSize);
  backing_->setVisible(false);
  input_->setVisible(false);

  DialogParts::addButton(this, "confirm", [this] { onConfirmClick(); })->setPosition(confirmPlace);
  cancel_ = DialogParts::addButton(this, "cancel", [this] { onCancelClick(); });
  cancel_->setPosition(cancelPlace);
  // This way out obeys the same switch as the button: once setButtonQuitHide(false) has hidden
  // cancel, it does nothing.
  const auto escape = [this] {
    if (cancel_->isVisible()) onCancelClick();
  };
  DialogParts::makeModal(
      this, input_, [this] { onConfirmClick(); }, escape);
  return true;
}

void GNPCCommonDialog::addInputBox(int x, int y, int mode) {
  for (Node* part : {backing_, static_cast<Node*>(input_)}) {
    part->setPosition(float(x), float(y));
    part->setVisible(true);
  }
  input_->setInputMode(mode);
  input_->openBoxKeyboard();
}

void GNPCCommonDialog::show() {
  setVisible(true);
  UIRoot::getInstance()->appendInputDialog(this);
}

/// The box is out of the way before the answer is told: whoever hears it may ask the next question.
void GNPCCommonDialog::onConfirmClick() {
  input_->closeBoxKeyboard();  // what an input method is still composing belongs to the answer
  const std::string typed = input_->isVisible() ? input_->getString() : "";
  // Taken into a local because the box may be gone after onCancelClick; a second confirmation
  // finds null and tells nothing.
  const auto action = std::exchange(confirmAction, nullptr);
  onCancelClick();
  if (action) action(typed);
}

void GNPCCommonDialog::onCancelClick() {
  // Leaving the parent may drop the last other reference, so the box holds itself until this
  // method ends.
  const RefPtr<Node> held(this);
  UITools::playClick(UITools::SoundBig);
  setVisible(false);
  dismiss();
}

}  // namespace GGAME
