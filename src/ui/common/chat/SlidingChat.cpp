/*
 * Slides a chat panel in and out, gathers messages while it is hidden, and runs the input box and
 * two menus. openDialog opens or closes the panel, and moving_ blocks it until the slide ends. A
 * message goes straight into the history while the panel is visible, otherwise into unseen_, which
 * showUnseen empties into the history. The derived panel has to make inputBox_ and call addHistory
 * and addMenus before anything is opened or added, since the other methods rely on them.
 */
#include "ui/common/chat/SlidingChat.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/action.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "ui/common/chat/ChatHistory.h"
#include "ui/common/chat/Speakers.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"
#include "widget/menu/GDialogListPopMenu.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;

namespace GGAME {

// Sliding

void SlidingChat::openDialog() {
  if (moving_) return;
  channelMenu_->setVisible(false);
  playerMenu_->setVisible(false);
  const float outside = -panel_->boundingBox().width;
  if (panel_->isVisible()) return slideTo(outside, false);
  panel_->setPositionX(outside);
  // Shown before it slides in, but hidden only after it has slid out, in slideTo.
  setShown(true);
  slideTo(GControllerSettingMenu::getInstance()->notchOffset(), true);
}

void SlidingChat::openFrom(Widget* lines, std::function<SlidingChat*()> panel) {
  // The panel is asked for at each tap or key, not now. If there is none, the answer is false. The
  // parameter's type picks the beginLine without arguments.
  const auto opens = [panel = std::move(panel)](void (SlidingChat::*open)()) {
    return [panel, open] {
      SlidingChat* chat = panel();
      if (chat) (chat->*open)();
      return chat != nullptr;
    };
  };
  kit::onTap(lines, opens(&SlidingChat::openDialog));
  answerKeys(lines, {.enter = opens(&SlidingChat::beginLine), .isChat = true});
}

void SlidingChat::beginLine() {
  if (!panel_->isVisible()) openDialog();
  inputBox_->openBoxKeyboard();
}

void SlidingChat::beginLine(const std::string& text) {
  inputBox_->setString(text);
  beginLine();
}

void SlidingChat::sendLine() {
  const std::string line = inputBox_->getString();
  // An empty line goes on to say as well, but doesn't scroll the history.
  if (!line.empty()) history_->showNewest();  // the player's own will be there
  if (say(line)) inputBox_->setString("");
  inputBox_->closeBoxKeyboard();
}

void SlidingChat::listenToKeys() {
  answerKeys(panel_, {.enter =
                          [this] {
                            inputBox_->isBoxKeyboard() ? sendLine() : beginLine();
                            return true;
                          },
                      .escape = [this] { return openDialog(), true; },
                      .isChat = true});
}

void SlidingChat::slideTo(float x, bool stays) {
  moving_ = true;
  const auto arrive = [this, stays] {
    moving_ = false;
    if (!stays) setShown(false);
  };
  panel_->runAction(Act::sequence({Act::moveTo(0.25f, {x, panel_->position().y}), Act::call(arrive)}));
}

// Lines

void SlidingChat::addHistory(Node* holder) {
  const auto history = ChatHistory::create(holder->getContentSize(), this);
  holder->addChild(history);
  history_ = history;
}

void SlidingChat::addItem(const Message& message) {
  if (panel_->isVisible()) return history_->add(message);
  // Drops the oldest at the limit, so unseen_ never grows beyond mostLines.
  if (unseen_.size() == ChatHistory::mostLines) unseen_.pop_front();
  unseen_.push_back(message);
}

void SlidingChat::showUnseen() {
  for (const Message& message : unseen_) history_->add(message);
  unseen_.clear();
  history_->showNewest();
}

bool SlidingChat::sendMessage(const std::string& typed) {
  return GMODEL::models()->getMessageModel()->sendAtOnce(typed, [this](const Message& why) { addItem(why); });
}

// The menus

void SlidingChat::addMenus() {
  using namespace TextKey;
  const std::vector channels{GSET::text(main_tip_instruct_yellow_call), GSET::text(main_tip_instruct_guild_chat),
                             GSET::text(main_tip_instruct_team_chat), GSET::text(main_tip_instruct_thousands_call)};
  channelMenu_ = addMenu(channels, 5, [this](int item) {
    // The order has to match that of channels above: item 1 is the guild's text there and its
    // prefix here.
    const std::string prefixes[] = {ChatPrefix::shout, ChatPrefix::guild, ChatPrefix::team, GSET::text(cmd_sound)};
    channelMenu_->setVisible(false);
    beginLine(prefixes[item]);
  });
  channelMenu_->setMenuAnchorPoint(0.5f, 0);
  channelMenu_->setMenuPoint(78, 70);

  playerMenu_ = addMenu(speakers::menuTexts(), 6, [this](int item) { onPopMenuItemClick(item); });
  playerMenu_->setMenuAnchorPoint(0, 0.5f);
}

GDialogListPopMenu* SlidingChat::addMenu(const std::vector<std::string>& texts, int z,
                                         std::function<void(int)> onItem) {
  const auto menu = GDialogListPopMenu::create();
  // The menu is a child of the scaled panel, so the division gives it the width of the screen: at
  // scale 0.5 and a width of 1000 it gets 2000.
  menu->setContentSize({Director::visibleSize().width / panel_->scale(), panel_->getContentSize().height});
  menu->addItem(texts);
  menu->itemCallback = [onItem = std::move(onItem)](int item) {
    UITools::playClick(UITools::SoundSmall);
    onItem(item);
  };
  menu->setVisible(false);
  panel_->addChild(menu, z);
  return menu;
}

void SlidingChat::toggleChannelMenu() { channelMenu_->setVisible(!channelMenu_->isVisible()); }

void SlidingChat::showDialog(Message message, Vec2 world) {
  menuMessage_ = std::move(message);
  Vec2 at = panel_->toLocal(world);
  const float half = playerMenu_->getMenuHeight() / 2;
  // The menu is centred on this height. In a panel of 600 a menu of 200 at 550 would reach 650;
  // moved to 450 it ends at 550.
  if (at.y + half > panel_->getContentSize().height) at.y -= half;
  playerMenu_->openAt(at);
}

void SlidingChat::onPopMenuItemClick(int item) {
  playerMenu_->setVisible(false);
  speakers::onMenuItem(item, menuMessage_);
}

}  // namespace GGAME
