/*
 * Shows the chat as a scrolling history with a bar and a menu about a player, all children of one
 * painted ground. init makes the history first, since the bar is built on it. A new message goes
 * into the history and, if it was said aloud, into a bubble. A click on a name comes back from the
 * line through showDialog, and the item chosen in the menu goes on to speakers.
 */
#include "ui/common/chat/MessageList.h"

#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "ui/common/chat/Speakers.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"

using GASSIST::GSpriteTool;

namespace GGAME {

bool MessageList::init(engine::Size size) {
  if (!Layout::init()) return false;
  setName("chatList");
  setContentSize(size);
  setBackgroundSolid(true);  // most lines are dark, and have no ground of their own here
  setBackgroundColor({0xe0, 0xd4, 0xba});
  const auto history = ChatHistory::create(size, this);
  addChild(history);
  scrollView = history;
  addScrollBar();
  addMenu();
  listen(engine::MouseHandlers{.scroll = [this](engine::MouseEvent* event) { onWheel(event); }});
  return true;
}

void MessageList::addScrollBar() {
  const auto picture = [](const std::string& part) { return "publicUI/main_scroller_" + part + ".png"; };
  const engine::Size size = getContentSize();
  const auto bar = GScrollViewBarExtend::create(scrollView, {16, size.height});
  bar->setAnchorPoint({1, 0});
  // The right edge lies 13 beyond the list: at width 400 the bar of 16 covers 397 to 413.
  bar->setPosition(size.width + 13, 0);
  bar->createClickButton(picture("up_normal"), picture("down_normal"), picture("up_pressed"), picture("down_pressed"));
  bar->createBackground(picture("bg"));
  bar->createBarImage(picture("thumb"), picture("thumb2"));
  bar->createBarImageStartDir(true);
  bar->setVisible(false);
  addChild(bar);
  scrollView->barExtend = scrollBar = bar;
}

void MessageList::addMenu() {
  const auto menu = ListPopMenu::create();
  menu->addItems(speakers::menuTexts());
  menu->setVisible(false);
  menu->menuDelegate = this;
  addChild(menu, 10000);
  menu_ = menu;
}

void MessageList::addItem(const Message& message) {
  scrollView->add(message);
  speakers::showBubble(message);
}

bool MessageList::sendMessage(const std::string& typed) {
  // A refusal comes back as a message and is added only to this list.
  return GMODEL::models()->getMessageModel()->sendAtOnce(typed, [this](const Message& why) { addItem(why); });
}

std::string MessageList::getLastReceiver() { return GMODEL::models()->getMessageModel()->getLastReceiver(); }

// The mouse

void MessageList::onWheel(engine::MouseEvent* event) {
  if (!isVisible() || !captureMouseEvent(event)) return;
  scrollView->scrollMouse(10 * event->scrollY);
  // Stopped here, so that nothing else scrolls with the same turn of the wheel.
  event->stop();
}

bool MessageList::captureMouseEvent(engine::MouseEvent* event) {
  return GSpriteTool::mouseInObjectSprite(scrollView, event);
}

void MessageList::showDialog(Message message, engine::MouseEvent* event) {
  // Kept because the menu later gives only the index of the item.
  menuMessage_ = std::move(message);
  kit::openBeside(menu_, event->location());
}

void MessageList::dismissDialog(engine::MouseEvent* event) {
  if (menu_->isVisible() && !GSpriteTool::mouseInObjectSprite(menu_, event)) menu_->setVisible(false);
}

void MessageList::onPopMenuItemClick(int index) { speakers::onMenuItem(index, menuMessage_); }

}  // namespace GGAME
