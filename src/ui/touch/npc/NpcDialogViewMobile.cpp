/*
 * Offers an empty, movable frame for one server-built dialog at a time. getBgNodeAndOpenDialog()
 * clears the frame, shows it and keeps the caller's close callback. closeDialog() hides it and
 * runs that callback, while removeAllChildDialog() empties it without a call.
 */
#include "ui/touch/npc/NpcDialogViewMobile.h"

#include "engine/scene/director.h"
#include "widget/UIRoot.h"

namespace GGAME {

bool NpcDialogViewMobile::init() {
  if (!Widget::init()) return false;
  setContentSize(engine::Director::visibleSize());
  setAnchorPoint({0, 0});
  setTouchEnabled(true);

  frame_ = UITools::createLayout(this);
  auto ground = UITools::createImageView(frame_, "csbMobile/public2/public_2.png");
  ground->setAnchorPoint({0, 0});
  frame_->setAnchorPoint({0.5f, 0.5f});
  frame_->setContentSize(ground->getContentSize());
  frame_->setScale(UITools::getQuorinScale() * 1.5f);
  UITools::addTouchMoveLayout(frame_);

  auto content = engine::Widget::create();
  content->setAnchorPoint({0, 0});
  frame_->addChild(content);
  content_ = content;
  setVisible(false);
  return true;
}

engine::Widget* NpcDialogViewMobile::getBgNodeAndOpenDialog(UITools::Callback close) {
  // A callback still stored from an earlier dialog is replaced without being run.
  close_ = std::move(close);
  content_->removeAllChildren();
  const auto screen = engine::Director::visibleSize();
  frame_->setPosition(std::trunc(screen.width * 0.5f), std::trunc(screen.height * 0.65f));
  setVisible(true);
  UIRoot::getInstance()->closeTip();
  return content_;
}

void NpcDialogViewMobile::removeAllChildDialog() {
  content_->removeAllChildren();
  setVisible(false);
}

void NpcDialogViewMobile::closeDialog() {
  setVisible(false);
  // The callback is taken out before it runs, so a second close can't repeat it, and one that
  // opens a new dialog doesn't lose the callback stored for that.
  if (const auto act = std::exchange(close_, nullptr)) act(this);
}

}  // namespace GGAME
