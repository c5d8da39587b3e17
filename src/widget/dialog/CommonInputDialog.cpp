/*
 * Asks for one line of text in a box laid over the shared dialog picture. init builds the text,
 * the field and the two buttons, and create then fills them from a Prompt, so the setters need a
 * dialog whose init has succeeded. Enter and the confirm button both lead to onConfirmClick, which
 * closes the dialog through onCancelClick before it hands the text on. Escape and the cancel
 * button close it without telling anyone.
 */
#include "widget/dialog/CommonInputDialog.h"

#include "base/TextKeys.h"
#include "widget/Screen.h"
#include "widget/UIRoot.h"
#include "widget/UITools.h"
#include "widget/dialog/DialogParts.h"

using namespace engine;

namespace GGAME {

RefPtr<CommonInputDialog> CommonInputDialog::create(Prompt prompt) {
  const auto dialog = create();
  if (!dialog) return nullptr;
  dialog->setTips(prompt.text);
  dialog->input_->setString(prompt.initial);
  dialog->input_->selectAll();
  // With 0 or less, the limit of 30 set in init stays.
  if (prompt.maxLength > 0) dialog->setMaxLength(prompt.maxLength);
  dialog->setInputType(prompt.mode);
  dialog->inputCallback = std::move(prompt.onAnswer);
  return dialog;
}

bool CommonInputDialog::init() {
  if (!Sprite::init() || !initWithFile(DialogParts::background)) return false;
  DialogParts::centre(this);
  tips_ = DialogParts::addText(this, 42, 370, 5);

  auto field = Sprite::create();
  field->setTextureRect({0, 0, 370, 18});
  field->setColor({29, 22, 19});
  field->setAnchorPoint({0, 0});
  field->setPosition(40, 81);
  addChild(field);
  auto input = CE::GMyInputBox::create("", fontPath, 14, 366, 16, color::black, color::blue, color::white, false,
                                       Screen::classicScale);
  if (!input) return false;
  input->setBoxMaxLength(30);
  input->setAnchorPoint({0, 0.5f});
  // The field reaches from 81 to 99, so the box, anchored at half its height, lies on its middle
  // at 90.
  input->setPosition({41, 90});
  input->setTag(100);
  addChild(input);
  input->openBoxKeyboard();
  input_ = input;

  auto* confirm = DialogParts::addButton(this, "confirm", [this] { onConfirmClick(); });
  auto* cancel = DialogParts::addButton(this, "cancel", [this] { onCancelClick(); });
  // The buttons are placed from the right edge: in a dialog 450 wide with buttons 80 wide, cancel
  // stands at 330 and confirm at 240.
  const float width = confirm->getContentSize().width, right = getContentSize().width - width - 40;
  UITools::_updateNodeUIPointAnchorSize(confirm, right - width - 10, 18, 0, 0);
  UITools::_updateNodeUIPointAnchorSize(cancel, right, 18, 0, 0);
  DialogParts::makeModal(
      this, input_, [this] { onConfirmClick(); }, [this] { onCancelClick(); });
  return true;
}

void CommonInputDialog::setTips(Str text) { tips_->setString(text); }

void CommonInputDialog::setMaxLength(int characters) { input_->setBoxMaxLength(characters); }

void CommonInputDialog::setInputType(int mode) { input_->setInputMode(mode); }

void CommonInputDialog::show() {
  setVisible(true);
  UIRoot::getInstance()->appendInputDialog(this);
}

/// The dialog is out of the way before the answer is told: whoever hears it may ask the next question.
void CommonInputDialog::onConfirmClick() {
  // Closing may drop the last other reference, and members are still used after it.
  const RefPtr<Node> held(this);
  input_->closeBoxKeyboard();  // what an input method is still composing belongs to the answer
  const std::string text = input_->getString();
  // Taking the callback out of the member lets it run once at most and keeps it alive while it
  // runs.
  const auto callback = std::exchange(inputCallback, nullptr);
  onCancelClick();
  input_->setString("");
  // An empty answer ends like a cancel: the dialog is gone and nobody is told.
  if (text.empty()) return;
  if (inputDelegate) inputDelegate->onInputCallback(text);
  if (callback) callback(text);
}

// This is also the closing half of a confirm, so whatever is added here happens for both answers.
void CommonInputDialog::onCancelClick() {
  const RefPtr<Node> held(this);
  UITools::playClick(UITools::SoundBig);
  setVisible(false);
  dismiss();
}

}  // namespace GGAME
