/*
 * Asks for one line of text and gives it to the caller's function, unless it holds sensitive
 * words. init() puts an input box into the layout's place for it, openDialog() stores the function
 * and fills the box, and submit() ends the round when the button is pressed.
 */
#include "ui/touch/dialog/DialogInputViewSureMobile.h"

#include "base/StringTool.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"

namespace GGAME {

bool DialogInputViewSureMobile::init() {
  if (!ModalDialog::init() || !load("csbMobile/dialog/DialogTipInput.csb")) return false;
  auto* place = panel()->child<engine::Widget>("inputPanel");
  if (!place) return false;
  // The box takes the size of its place in the layout, so the layout decides how large it is.
  const auto size = place->getContentSize();
  auto box = CE::GMyInputBox::create("", "fonts/simsun.ttc", 18, size.width, size.height, engine::color::black,
                                     engine::color::blue, engine::color::white, false, 1);
  if (!box) return false;
  box->setBoxMaxLength(10);
  box->setAnchorPoint({0, 0});
  box->setPosition({0, 0});
  box->setInputMode(CE::GMyInputBox::ModeSingleLine);
  place->addChild(box, 0, 100);
  box_ = box;
  bindButton("sure", UITools::SoundBig, [this] { submit(); });
  return true;
}

void DialogInputViewSureMobile::openDialog(const std::string& text, std::function<void(const std::string&)> sure,
                                           const std::string& initial) {
  sure_ = std::move(sure);
  box_->setString(initial);
  open(text);
  box_->openBoxKeyboard();
}

void DialogInputViewSureMobile::submit() {
  // Taken out first, so the function runs at most once and one stored by a new opening isn't
  // erased.
  const auto act = std::exchange(sure_, nullptr);
  const std::string entered = box_->getString();
  box_->setInputMode(CE::GMyInputBox::ModeSingleLine);  // first: the answer may open this dialog anew
  if (!act) return;
  // A refused text brings a tip instead of the answer. The function is already gone by then, so
  // the caller hears nothing.
  if (GASSIST::StringTool::hasSensitiveWords(entered))
    GMODEL::ModelManager::getInstance()->getBagModel()->showTipsDialog(GSET::text("err_input_style_tip"));
  else
    act(entered);
}

}  // namespace GGAME
