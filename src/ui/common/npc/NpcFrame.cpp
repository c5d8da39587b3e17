/*
 * One frame serves many dialogs: a caller opens it, gets the emptied content node to fill, and
 * leaves actions for closing and for the enter key.
 */
#include "ui/common/npc/NpcFrame.h"

#include "widget/Kit.h"
#include "widget/UIRoot.h"
#include "widget/button/Meant.h"

namespace GGAME {

bool NpcFrame::init() {
  if (!loadFullScreen("dialog/NpcFrame.csb")) return false;
  setTouchEnabled(true);
  UITools::addMouseStopPropagation(this);
  frame_ = need("frame");
  content_ = need("frame/content");
  frame_->setScale(frame_->scale() * look.scale());
  UITools::addTouchMoveLayout(frame_);
  kit::onClick(frame_->child<Widget>("close"), [this] { closeDialog(); });
  answerKeys(this, {.enter = [this] { return enter_ && enter_(); },
                    .escape = [this] { return closeDialog(), true; },
                    .tab = [this] { return openNextBox(*this); }});
  setVisible(false);
  return isComplete();
}

// A dialog still open is replaced without its close action being run.
engine::Widget* NpcFrame::getBgNodeAndOpenDialog(Act close, const void* user, AnswerKeys::Answer enter) {
  close_ = std::move(close);
  enter_ = std::move(enter);
  user_ = user;
  content_->removeAllChildren();
  hasChanged(content_);
  const engine::Size screen = getContentSize();
  frame_->setPosition(std::trunc(screen.width * 0.5f), std::trunc(screen.height * 0.65f));
  setVisible(true);
  UIRoot::getInstance()->closeTip();
  return content_;
}

// Unlike closeDialog(), this does not run the close action.
void NpcFrame::removeAllChildDialog() {
  content_->removeAllChildren();
  setVisible(false);
}

void NpcFrame::closeDialog() {
  setVisible(false);
  // close_ is emptied before the call, so the action runs once, and it may open another dialog
  // whose own close action then stays.
  if (const Act act = std::exchange(close_, nullptr)) act();
}

}  // namespace GGAME
