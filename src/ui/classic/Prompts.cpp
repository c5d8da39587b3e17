/*
 * Each call creates a dialog, fills it and shows it, and returns without waiting: the answer comes
 * later through the callbacks. These are therefore set before show, and what they capture must
 * live until the player answers. If no dialog can be created, the call ends quietly and no
 * callback runs.
 */
#include "ui/classic/Prompts.h"

#include "widget/dialog/CommonDialog.h"
#include "widget/dialog/CommonInputDialog.h"

namespace GGAME::Prompts {
namespace {

void show(TipType type, const std::string& text, Act onYes, Act onNo) {
  const auto dialog = CommonDialog::create();
  if (!dialog) return;
  dialog->setTipType(type);
  dialog->setTips(text);
  dialog->confirmCallback = std::move(onYes);
  dialog->cancelCallback = std::move(onNo);
  dialog->show();
}

}  // namespace

void tell(const std::string& text) { show(TIP_CONFIRM, text, {}, {}); }

void confirm(const std::string& question, Act onYes, Act onNo) {
  // The type depends on whether onNo holds a function, so it is chosen before onNo is moved away.
  const TipType type = onNo ? TIP_CONFIRM_CANCEL_2 : TIP_CONFIRM_CANCEL;
  show(type, question, std::move(onYes), std::move(onNo));
}

void ask(const std::string& question, int maxLength, std::function<void(const std::string&)> onAnswer, int inputMode) {
  const auto dialog = CommonInputDialog::create();
  if (!dialog) return;
  dialog->setTips(question);
  if (maxLength > 0) dialog->setMaxLength(maxLength);
  dialog->setInputType(inputMode);
  dialog->inputCallback = std::move(onAnswer);
  dialog->show();
}

}  // namespace GGAME::Prompts
