/*
 * Loads the layout of a small window, wires its buttons and shows it. A derived init() calls
 * load() first, because bindButton() looks in the panel found there. The window stays hidden until
 * open() sets the text.
 */
#include "ui/touch/dialog/ModalDialog.h"

#include "engine/scene/director.h"
#include "engine/ui/layoutfile.h"
#include "ui/touch/Buttons.h"
#include "widget/UIRoot.h"

namespace GGAME {

bool ModalDialog::load(engine::Str layout) {
  const auto screen = engine::Director::visibleSize();
  setContentSize(screen);
  setAnchorPoint({0, 0});
  setTouchEnabled(true);

  auto frame = engine::LayoutFile::load(layout);
  panel_ = frame ? frame->child<engine::Widget>("panel") : nullptr;
  info_ = frame ? frame->child<engine::Text>("panel/info") : nullptr;
  if (!panel_ || !info_) return false;
  frame->setAnchorPoint({0.5f, 0.5f});
  // The width is halved in whole numbers: 1135 by 640 puts the frame at x 567 and y 416.
  frame->setPosition(static_cast<float>(static_cast<int>(screen.width) / 2), static_cast<int>(screen.height) * 0.65f);
  UITools::updateQuorinScale(frame);
  UITools::rectifyTexts(frame);
  panel_->setAnchorPoint({0, 0});
  UITools::addTouchMoveLayout(panel_);
  addChild(frame);
  setVisible(false);
  return true;
}

void ModalDialog::bindButton(engine::Str name, int soundKind, std::function<void()> act) {
  onAnswer(panel_, name, soundKind, [this, act = std::move(act)] {
    // The callback may drop the last other reference to the dialog.
    const engine::RefPtr<ModalDialog> kept(this);
    setVisible(false);
    act();
  });
}

void ModalDialog::open(const std::string& text) {
  panel_->setPosition(0, 0);
  info_->setString(text);
  setVisible(true);
  UIRoot::getInstance()->closeTip();
}

}  // namespace GGAME
