#include "widget/dialog/CommonDialog.h"

#include "engine/scene/ime.h"
#include "widget/AnswerKeys.h"
#include "widget/Screen.h"
#include "widget/UIRoot.h"
#include "widget/UITools.h"
#include "widget/button/Meant.h"
#include "widget/dialog/DialogParts.h"

using namespace engine;

namespace GGAME {

RefPtr<CommonDialog> CommonDialog::create(Notice notice) {
  const auto dialog = create(Question{notice.text, std::move(notice.onOk), {}, notice.about, notice.byOthers});
  if (dialog) dialog->setTipType(TIP_CONFIRM);
  return dialog;
}

RefPtr<CommonDialog> CommonDialog::create(Question question) {
  const auto dialog = create();
  if (!dialog) return nullptr;
  dialog->setTips(question.text);
  dialog->confirmCallback = std::move(question.onYes);
  dialog->cancelCallback = std::move(question.onNo);
  dialog->byOthers_ = dialog->leavesEnter_ = question.byOthers;
  return dialog;
}

bool CommonDialog::init() {
  if (!UISprite::init(DialogParts::background)) return false;
  DialogParts::centre(this);
  confirm_ = DialogParts::addButton(this, "confirm", [this] { onConfirmClick(); });
  cancel_ = DialogParts::addButton(this, "cancel", [this] { onCancelClick(); });
  for (auto* button : {confirm_, cancel_}) addDragExclude(button);
  setTipType(TIP_CONFIRM_CANCEL);
  tips_ = DialogParts::addText(this, 38, 390, 10);
  dragEnabled_ = true;
  if (!Screen::mobile)
    listen(TouchHandlers{.began = [this](Touch* touch, Event* event) { return onTouchBegan(touch, event); }});
  answerKeys(this, {.enter = [this] { return onConfirmClick(), true; },
                    .isModal = true,
                    .leavesDigits = &byOthers_,
                    .leavesEnter = &leavesEnter_});
  // An Enter that a notice leaves to the chat, as it leads on, would begin a line that nobody hears.
  listen(KeyHandlers{.pressed = [this](int, Event* event) {
    if (!confirmCallback || cancel_->isVisible() || isTypingOutside(*this)) return;
    event->stop();
    leavesEnter_ = false;  // whoever wrote line after line has seen by now that it isn't for the chat
  }});
  TextInput::spare(this, true);
  hasChanged(this);
  return true;
}

void CommonDialog::setTips(Str text) { tips_->setString(text); }

/// The confirm button stands left of the cancel button, alone in its place.
void CommonDialog::setTipType(TipType type) {
  const Size button = confirm_->getContentSize();
  const Vec2 left{float(int(getContentSize().width - 1.5f * button.width - 52)), float(int(20 + button.height / 2))};
  const Vec2 right{left.x + button.width + 10, left.y};
  cancel_->setPosition(right);
  cancel_->setVisible(type != TIP_CONFIRM);
  confirm_->setPosition(type == TIP_CONFIRM ? right : left);
}

void CommonDialog::show() {
  setVisible(true);
  UIRoot::getInstance()->appendDialog(this);
}

void CommonDialog::dismiss() {
  if (!isVisible()) return;
  const RefPtr<Node> held(this);
  setVisible(false);
  confirmCallback = cancelCallback = nullptr;
  removeFromParent();
}

/// The dialog is out of the way before the answer is told: whoever hears it may ask the next question.
void CommonDialog::answer(std::function<void()>& callback) {
  const RefPtr<Node> held(this);
  UITools::playClick(UITools::SoundBig);
  const auto act = std::exchange(callback, nullptr);
  dismiss();
  if (act) act();
}

// Nothing reaches what lies below a dialog in sight.

bool CommonDialog::onTouchBegan(Touch*, Event* event) {
  if (checkVisible()) event->stop();
  return false;
}

void CommonDialog::onMouseDown(MouseEvent* event) {
  if (!checkVisible()) return;
  event->stop();
  if (captureMouseEvent(event)) superMouseDown(event);
}

void CommonDialog::onMouseMove(MouseEvent* event) {
  if (!checkVisible()) return;
  event->stop();
  if (captureMouseEvent(event)) superMouseMove(event);
}

void CommonDialog::onMouseUp(MouseEvent* event) {
  if (!checkVisible()) return;
  event->stop();
  superMouseUp(event);
}

}  // namespace GGAME
