#include "ui/classic/Pieces.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "widget/dialog/CommonDialog.h"
#include "widget/dialog/CommonInputDialog.h"

using namespace engine;

namespace GGAME::pieces {
namespace {

void showDialog(TipType type, const std::string& text, Act onSure, Act onCancel) {
  const auto dialog = CommonDialog::create();
  if (!dialog) return;
  dialog->setTipType(type);
  dialog->setTips(text);
  dialog->confirmCallback = std::move(onSure);
  dialog->cancelCallback = std::move(onCancel);
  dialog->show();
}

}  // namespace

Label* label(Node* parent, Str text, Place place, Color4B color, int fontSize) {
  Label* made = put(parent, Label::create(text, fontPath, float(fontSize)), place);
  made->setTextColor(color);
  GASSIST::StringTool::rectifyLabelFont(made);
  return made;
}

void squeeze(Label* label, float room) {
  label->setScaleX(std::min(label->scaleY(), room / std::max(1.f, label->getContentSize().width)));
}

Label* digits(Node* parent, Str text, Place place) {
  return put(parent, Label::createBitmap("fonts/number.fnt", text), place);
}

Sprite* picture(Node* parent, Str file, Place place) {
  const auto made = Sprite::create();
  if (!file.empty()) made->setPicture(file);
  return put(parent, made, place);
}

Button* button(Node* parent, Str normal, Str pressed, Place place, Act onClick, int sound) {
  Button* made = put(parent, Button::create(normal, pressed), place);
  made->setClickListener([sound, onClick = std::move(onClick)](Widget*) {
    UITools::playClick(sound);
    onClick();
  });
  return made;
}

void tell(const std::string& text, Act onOk) { showDialog(TIP_CONFIRM, text, std::move(onOk), {}); }

void ask(const std::string& text, Act onSure, Act onCancel) {
  showDialog(TIP_CONFIRM_CANCEL, text, std::move(onSure), std::move(onCancel));
}

void askText(const std::string& text, int maxLength, std::function<void(const std::string&)> onAnswer, int mode) {
  const auto dialog = CommonInputDialog::create();
  if (!dialog) return;
  dialog->setTips(text);
  if (maxLength > 0) dialog->setMaxLength(maxLength);
  dialog->setInputType(mode);
  dialog->inputCallback = std::move(onAnswer);
  dialog->show();
}

void notice(const std::string& text) {
  GMODEL::models()->getMessageModel()->addMessage({.type = MSG_SYSTEM, .content = text});
}

}  // namespace GGAME::pieces
