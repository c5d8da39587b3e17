/*
 * Lets a notice be typed and gives it to confirmCallback. show hangs the dialog into the UI root
 * and puts the focus into the text box; confirming or closing removes it from its parent again.
 * The mouse handlers and onTouchBegan first go through stop, which ends the event while the dialog
 * is visible and tells them whether to go on. Handlers that may close the dialog hold a reference
 * to it until they are done.
 */
#include "ui/classic/guild/GuildNoticeDialog.h"

#include "base/TextKeys.h"
#include "widget/AnswerKeys.h"
#include "widget/UIRoot.h"
#include "widget/UITools.h"
#include "widget/dialog/DialogParts.h"
#include "widget/text/GMyMultiEdit.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

bool GuildNoticeDialog::init() {
  if (!UISprite::init("ui/game_main/guild/guild_notice_edit_bg.png")) return false;
  setName("noticeEditor");
  DialogParts::centre(this);
  const float top = getContentSize().height;

  const auto edit = CE::GMyMultiEdit::create("", fontPath, 12, 566, 240, color::black, color::blue, color::white);
  edit->setPosition(18, top - 38);
  edit->listenThrough(edit);
  addChild(edit);
  addDragExclude(edit);
  edit_ = edit;

  auto* confirm = DialogParts::addButton(this, "confirm", [this] { onConfirmClick(); });
  UITools::_updateNodeUIPointAnchorSize(confirm, 514, top - 320, 0, 0);
  addDragExclude(confirm);

  closeArea_.setEnabled(true);
  closeArea_.setPosition(584, int(top) - 29);
  dragEnabled_ = true;
  answerKeys(this, {.isModal = true});
  if (GGameMgr::isMobile()) return true;
  // Only without the mobile interface: the comma drops stop's answer and false is returned, so the
  // touch is stopped but not claimed.
  listen(TouchHandlers{.began = [this](Touch*, Event* event) { return stop(event), false; }});
  return true;
}

void GuildNoticeDialog::show() {
  UIRoot::getInstance()->appendInputDialog(this);
  edit_->setFocus();
}

/// The dialog is out of the way before the answer is told: whoever hears it may open the next one.
void GuildNoticeDialog::onConfirmClick() {
  // close takes the dialog from its parent, which may give up the last reference; without this
  // one, confirmCallback could be gone before it is read below.
  const RefPtr<Node> held(this);
  UITools::playClick(UITools::SoundBig);
  edit_->killFocus();  // by touch nothing else has ended the typing
  const std::string notice = edit_->getString();
  close();
  // An empty text closes the dialog and changes nothing.
  if (confirmCallback && !notice.empty()) confirmCallback(notice);
}

// A hidden dialog leaves the event alone, and the callers then do nothing either.
bool GuildNoticeDialog::stop(Event* event) {
  const bool inSight = checkVisible();
  if (inSight) event->stop();
  return inSight;
}

void GuildNoticeDialog::onMouseDown(MouseEvent* event) {
  if (stop(event) && captureMouseEvent(event)) superMouseDown(event);
}

void GuildNoticeDialog::onMouseMove(MouseEvent* event) {
  if (stop(event)) superMouseMove(event);
}

void GuildNoticeDialog::onMouseUp(MouseEvent* event) {
  const RefPtr<Node> held(this);
  if (stop(event)) superMouseUp(event);
}

// Every touch is stopped while the dialog is visible, but only one on the close button is claimed
// and followed to its end.
bool GuildNoticeDialog::onTouchBegan(Touch* touch, Event* event) { return stop(event) && isCloseTouched(touch, event); }

void GuildNoticeDialog::onTouchEnded(Touch* touch, Event* event) {
  const RefPtr<Node> held(this);
  superTouchEnded(touch, event);
}

}  // namespace GGAME
