#include "ui/classic/npc/GNPCCommonDialog.h"

#include "base/TextKeys.h"
#include "ui/classic/Pieces.h"
#include "widget/UIRoot.h"
#include "widget/dialog/DialogParts.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr pieces::Place contentPlace{{11, 169}, {0, 1}};
constexpr Size contentSize{428, 158}, backingSize{370, 20}, inputSize{366, 18};
constexpr Vec2 confirmPlace{385, 36}, cancelPlace{294, 36};
constexpr int fontSize = 16, longestAnswer = 7;

}  // namespace

bool GNPCCommonDialog::init() {
  if (!Sprite::init() || !initWithFile(DialogParts::background)) return false;
  DialogParts::centre(this);
  content_ = pieces::put(this, Node::create(), contentPlace);
  content_->setContentSize(contentSize);

  Layout* backing = pieces::put(content_, Layout::create(), {});
  backing->setContentSize(backingSize);
  backing->setBackgroundSolid(true);
  backing->setBackgroundColor({0, 0, 0});
  backing_ = backing;
  input_ = pieces::put(content_,
                       CE::GMyInputBox::create("", fontPath, fontSize, inputSize.width, inputSize.height, color::black,
                                               color::blue, color::white, false, GGameMgr::getInstance()->classicScale),
                       {});
  input_->setName("answer");
  input_->setBoxMaxLength(longestAnswer);
  backing_->setVisible(false);
  input_->setVisible(false);

  DialogParts::addButton(this, "confirm", [this] { onConfirmClick(); })->setPosition(confirmPlace);
  cancel_ = DialogParts::addButton(this, "cancel", [this] { onCancelClick(); });
  cancel_->setPosition(cancelPlace);
  DialogParts::makeModal(this, [this] { onConfirmClick(); });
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
  const std::string typed = input_->isVisible() ? input_->getString() : "";
  const auto action = std::exchange(confirmAction, nullptr);
  onCancelClick();
  if (action) action(typed);
}

void GNPCCommonDialog::onCancelClick() {
  const RefPtr<Node> held(this);
  UITools::playClick(UITools::SoundBig);
  setVisible(false);
  dismiss();
}

}  // namespace GGAME
