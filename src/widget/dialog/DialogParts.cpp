/*
 * Builds the pieces that the classic dialogs share, from the place on the screen to the handlers
 * that keep input away from what lies below. centre and addText read the dialog's content size, so
 * its picture has to be loaded before they are called. The text and button they return are
 * children of the dialog, which keeps them alive.
 */
#include "widget/dialog/DialogParts.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "engine/scene/director.h"
#include "widget/AnswerKeys.h"
#include "widget/GSpriteTool.h"
#include "widget/Screen.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME::DialogParts {

void centre(Node* dialog) {
  const Size screen = Director::winSize(), size = dialog->getContentSize();
  dialog->setAnchorPoint({0, 0});
  // The casts drop fractions, so that the picture lies on whole units: a dialog 400 wide on a
  // screen 1025 wide stands at 312, not at 312.5.
  dialog->setPosition(float(int((screen.width - size.width) / 2)), float(int((screen.height - size.height) / 2)));
}

Label* addText(Node* dialog, float fromTop, float width, int lines) {
  auto label = Label::create("", fontPath, 15);
  label->setAnchorPoint({0, 1});
  label->setPosition(40, dialog->getContentSize().height - fromTop);
  dialog->addChild(label);
  GASSIST::StringTool::rectifyLabelFont(label);
  // The area is measured before scaling: at a scale of 0.5, a width of 370 needs an area of 740.
  // The scale is therefore read after rectifyLabelFont has worked on the label.
  label->setArea({width / label->scaleX(), float(lines) * label->fontSize()});
  return label;
}

Button* addButton(Node* dialog, Str name, std::function<void()> click) {
  const std::string picture = "ui/game_main/widget/btn_" + name;
  auto button = Button::create(picture + "_normal.png", picture + "_pressed.png");
  button->setClickListener(deliberately(std::move(click), Repeats::No));
  button->setName(name);
  dialog->addChild(button);
  return button;
}

void makeModal(Node* dialog, CE::GMyInputBox* box, std::function<void()> onEnter, std::function<void()> onEscape) {
  TextInput::spare(dialog, true);
  hasChanged(dialog);
  // A hidden dialog lets events through, so the handlers can stay registered while it is out of
  // sight.
  const auto stop = [dialog](Event* event) {
    if (GASSIST::GSpriteTool::isVisible(dialog, 10)) event->stop();
  };
  dialog->listen(TouchHandlers{.began = [stop, box](Touch*, Event* event) {
    if (!TextInput::isHidden(*box)) box->openBoxKeyboard();
    return stop(event), false;
  }});
  answerKeys(dialog, {.enter = [onEnter] { return onEnter(), true; },
                      .escape = [onEscape] { return onEscape(), true; },
                      .isModal = true});
  if (Screen::mobile) return;
  dialog->listen(MouseHandlers{.down = stop, .up = stop, .move = stop});
}

}  // namespace GGAME::DialogParts
