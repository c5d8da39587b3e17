/*
 * Adds a menu on the right button and an editor for the notice to the shared guild window.
 * addEditor has to succeed before beginEditing and endEditing are called, since both use editor_
 * without a check.
 */
#include "ui/desktop/guild/GuildView.h"

#include "base/TextKeys.h"
#include "widget/text/GMyMultiEdit.h"

using namespace engine;

namespace GGAME {

GuildView::GuildView()
    : GuildWindow(desktopLook, {.leastName = 80, .nameStep = 40, .leastTitles = 70, .titleMargin = 20}) {}

bool GuildView::init() {
  if (!GuildWindow::init()) return false;
  // The point comes in the view's own coordinates, but the items are tested and the menu is placed
  // in world coordinates. A press beside every item does nothing.
  UITools::addMouseRightListener(need("guild2/view"), [this](Widget* view, int x, int y) {
    const Vec2 world = view->toWorld({float(x), float(y)});
    const auto hit = std::ranges::find_if(items(), [&](const Item& item) { return item.node->isMouseMove(world); });
    if (hit != items().end()) openMenu(*hit, world);
  });
  return true;
}

bool GuildView::addEditor(Widget* panel) {
  const Size size = panel->getContentSize();
  const auto editor =
      CE::GMyMultiEdit::create("", fontPath, 12, size.width, size.height, color::black, color::blue, color::white);
  if (!editor) return false;
  editor->setPosition(0, size.height);
  editor->listenThrough(panel);
  panel->addChild(editor);
  editor_ = editor;
  return true;
}

void GuildView::beginEditing(const std::string& notice) {
  editor_->setString(notice);
  editor_->setFocus();
}

std::string GuildView::endEditing() {
  editor_->killFocus();
  // Read before the box is cleared, or the notice would be lost.
  std::string notice = editor_->getString();
  editor_->setString("");
  return notice;
}

}  // namespace GGAME
