/*
 * Gives the guild window a text box for editing the notice and a menu for an item chosen again.
 * addEditor() has to succeed before beginEditing() and endEditing(), which use the box unchecked.
 */
#include "ui/touch/guild/GuildViewMobile.h"

#include "widget/text/GMyInputBox.h"

namespace GGAME {

GuildViewMobile::GuildViewMobile()
    : GuildWindow(touchLook, {.leastName = 120, .nameStep = 60, .leastTitles = 96, .titleMargin = 30}) {}

bool GuildViewMobile::addEditor(Widget* panel) {
  // The box is made from the parent and the panel's name, so a panel without a parent can't have
  // one.
  if (!panel->parent()) return false;
  editor_ = UITools::createEditBoxOnly(panel->parent(), panel->name(), CE::GMyInputBox::ModeAny, 200, 10000, false,
                                       engine::color::black);
  return editor_;
}

void GuildViewMobile::beginEditing(const std::string& notice) {
  editor_->setString(notice);
  editor_->openBoxKeyboard();
}

std::string GuildViewMobile::endEditing() {
  editor_->closeBoxKeyboard();
  // Copied before the box is emptied for the next time.
  std::string notice = editor_->getString();
  editor_->setString("");
  return notice;
}

void GuildViewMobile::onChosenAgain(const Item& item) {
  openMenu(item, item.node->toWorld({item.node->getContentSize().width, 0}));
}

}  // namespace GGAME
