/*
 * Gives the small dialogs their common frame: load builds it hidden, bindAnswer and bindKeys
 * connect buttons and keys, and open shows it with a new text. The answers of buttons and keys
 * pass through answer, which hides the dialog before the act runs. An act can therefore open the
 * same dialog again, and it stays open.
 */
#include "ui/common/dialog/ModalDialog.h"

#include "engine/scene/director.h"
#include "engine/scene/ime.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"
#include "widget/UIRoot.h"
#include "widget/button/Meant.h"

namespace GGAME {

bool ModalDialog::load(engine::Str name, engine::Str panel, engine::Str info) {
  if (!loadLayout(name)) return false;
  const auto screen = engine::Director::visibleSize();
  setContentSize(screen);
  setTouchEnabled(true);
  UITools::addMouseStopPropagation(this);
  engine::TextInput::spare(this, true);

  panel_ = need(panel);
  info_ = need<engine::Text>(panel + "/" + info);
  layout()->setAnchorPoint({0.5f, 0.5f});
  layout()->setPosition(std::trunc(screen.width / 2), std::trunc(screen.height) * 0.65f);
  look.fit(layout());
  panel_->setAnchorPoint({0, 0});
  UITools::addTouchMoveLayout(panel_);
  setVisible(false);
  return isComplete();
}

void ModalDialog::bindAnswer(engine::Str name, int soundKind, Act act) {
  kit::onAnswer(panel_, name, soundKind, [this, act = std::move(act)] { answer(act); });
}

void ModalDialog::bindKeys(Act onEnter, Act onEscape) {
  // Goes through the virtual close(), so a subclass drops its pending acts.
  if (!onEscape) onEscape = [this] { close(), UIRoot::getInstance()->closeTipDialog(); };
  const auto answering = [this](const Act& act) -> AnswerKeys::Answer {
    if (!act) return {};
    return [this, act] { return answer(act), true; };
  };
  answerKeys(this, {.enter = answering(onEnter), .escape = answering(onEscape), .leavesEnter = &leavesEnter_});
}

void ModalDialog::answer(const Act& act) {
  const engine::RefPtr<ModalDialog> kept(this);
  setVisible(false);
  act();
}

void ModalDialog::open(const std::string& text, bool byOthers) {
  leavesEnter_ = byOthers;
  hasChanged(this);
  const int z = localZOrder();
  // Ends at the value it began with, for example 100, 101, 100.
  for (int each : {z + 1, z}) setLocalZOrder(each);  // in front of the other dialogs, that have come before
  panel_->setPosition(0, 0);
  info_->setString(text);
  // Cleared here, so a subclass has to set it after open(), not before.
  about = nullptr;
  setVisible(true);
  UIRoot::getInstance()->closeTip();
}

}  // namespace GGAME
