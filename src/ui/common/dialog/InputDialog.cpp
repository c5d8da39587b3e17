/*
 * Asks for one line of text and hands it to the callback given to openDialog, at most once for
 * each opening. The sure button and Enter both end in submit, which passes on text without
 * sensitive words and answers other text with a notice. The quit button and Escape end in close,
 * which drops the callback.
 */
#include "ui/common/dialog/InputDialog.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "widget/Dialogs.h"

namespace GGAME {

bool InputDialog::init() {
  if (!load("dialog/DialogTipInput.csb")) return false;
  Widget* place = need("panel/inputPanel");
  const auto size = place->getContentSize();
  auto box = CE::GMyInputBox::create("", fontPath, 18, size.width, size.height, engine::color::black,
                                     engine::color::blue, engine::color::white, false, 1);
  if (!box) return false;
  box->setBoxMaxLength(usualAnswerLength);
  box->setAnchorPoint({0, 0});
  box->setPosition({0, 0});
  place->addChild(box, 0, 100);
  box_ = box;
  kit::keepKeyboard(this, box_);
  const auto sure = [this] { submit(); };
  bindAnswer("sure", UITools::SoundBig, sure);
  bindAnswer("quit", UITools::SoundBig, [this] { close(); });
  bindKeys(sure);
  return isComplete();
}

void InputDialog::openDialog(const std::string& text, Answer sure, const std::string& initial) {
  sure_ = std::move(sure);
  box_->setInputMode(CE::GMyInputBox::ModeSingleLine);
  box_->setString(initial);
  open(text);
  box_->openBoxKeyboard();
  box_->selectAll();
}

// The limit outlasts an opening: openDialog sets the input mode back, but not this.
void InputDialog::setMaxLength(int characters) { box_->setBoxMaxLength(characters ? characters : usualAnswerLength); }

void InputDialog::close() {
  sure_ = nullptr;
  box_->closeBoxKeyboard();
  setVisible(false);
}

void InputDialog::submit() {
  box_->closeBoxKeyboard();
  const Answer act = std::exchange(sure_, nullptr);  // it may open this dialog anew
  // Copied before the callback runs, since opening this dialog anew would overwrite the box.
  const std::string entered = box_->getString();
  if (!act) return;
  if (!GASSIST::StringTool::hasSensitiveWords(entered)) return act(entered);
  dialogs::tell(GSET::text(TextKey::err_input_style_tip));
}

}  // namespace GGAME
