#include "ui/touch/chat/MessageChatMobile.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/engine.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "ui/common/chat/ChatHistory.h"
#include "ui/common/chat/Speakers.h"
#include "ui/common/root/GameRoot.h"
#include "ui/touch/TouchLook.h"
#include "widget/menu/GDialogListPopMenu.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;

namespace GGAME {
namespace {

GMODEL::MessageModel* model() { return GMODEL::models()->getMessageModel(); }

float notchOffset() {
  const auto* settings = GControllerSettingMenu::getInstance();
  return settings->isCan_mobile_screen() ? float(settings->get_mobile_screen_num()) : 0;
}

}  // namespace

MessageChatMobile::MessageChatMobile() : WindowFrame(touchLook) {}

MessageChatMobile* MessageChatMobile::running() {
  const GameRoot* root = GameRoot::running();
  return root ? dynamic_cast<MessageChatMobile*>(root->existing(WindowId::Chat)) : nullptr;
}

bool MessageChatMobile::init() {
  if (!Widget::init() || !build({.layout = "chat/ChatPanel.json", .anchor = {0, 0}, .at = {0, 0}})) return false;
  setName("chat");
  fillScreenHeight();
  Widget* lines = need("lines");
  const auto history = ChatHistory::create(lines->getContentSize(), this);
  lines->addChild(history);
  history_ = history;

  bindSwitches();
  addInput();
  addMenus();
  onClick("tab", [this] { openDialog(); });
  return isComplete();
}

void MessageChatMobile::fillScreenHeight() {
  Size size = getContentSize();
  size.height = std::max(size.height, Director::visibleSize().height / look.scale());
  setContentSize(size);
  layout()->setContentSize(size);
  LayoutFile::refit(layout());
  setPosition(0, 0);
}

void MessageChatMobile::bindSwitches() {
  using namespace TextKey;
  constexpr const char* names[] = {mobile_chat_public_chat, mobile_chat_propaganda, mobile_chat_private_chat,
                                   mobile_chat_guild, mobile_chat_auto};
  for (int i = 0; i < GMODEL::MessageModel::SwitchCount; ++i) {
    const std::string path = "switch" + std::to_string(i);
    need<Text>(path + "/text")->setString(GSET::text(names[i]));
    Widget* offMark = need(path + "/img");
    offMark->setVisible(!model()->getMessageState(i));
    UITools::addNodeClickListener(need(path), [i, offMark](Widget*) {
      UITools::playClick(UITools::SoundSmall);
      offMark->setVisible(!model()->clickMessageState(i));
    });
  }
}

void MessageChatMobile::addInput() {
  constexpr int mostCharacters = 40, fontSize = 24;
  inputBox_ =
      UITools::createEditBoxOther(need("input"), CE::GMyInputBox::ModeSingleLine, mostCharacters, fontSize, false);
  inputBox_->setPlaceText(GSET::text(TextKey::mobile_chat_edit_tip));
  need<Text>("send/text")->setString(GSET::text(TextKey::mobile_chat_send));
  onClick("send", [this] { sendInput(); });
}

void MessageChatMobile::addMenus() {
  using namespace TextKey;
  const std::vector commands{GSET::text(main_tip_instruct_yellow_call), GSET::text(main_tip_instruct_guild_chat),
                             GSET::text(main_tip_instruct_team_chat), GSET::text(main_tip_instruct_thousands_call)};
  commandMenu_ = addMenu(commands, 5, [this](int item) {
    const std::string prefixes[] = {ChatPrefix::shout, ChatPrefix::guild, ChatPrefix::team, GSET::text(cmd_sound)};
    inputBox_->setString(prefixes[item]);
    commandMenu_->setVisible(false);
  });
  commandMenu_->setMenuAnchorPoint(0.5f, 0);
  commandMenu_->setMenuPoint(78, 70);
  need<Text>("channel/text")->setString(GSET::text(mobile_chat_world));
  onClick("channel", [this] { commandMenu_->setVisible(!commandMenu_->isVisible()); });

  playerMenu_ = addMenu(speakers::menuTexts(), 6, [this](int item) { onPopMenuItemClick(item); });
  playerMenu_->setMenuAnchorPoint(0, 0.5f);
}

GDialogListPopMenu* MessageChatMobile::addMenu(const std::vector<std::string>& texts, int z,
                                               std::function<void(int)> onItem) {
  const auto menu = GDialogListPopMenu::create();
  menu->setContentSize({Director::visibleSize().width / look.scale(), getContentSize().height});
  menu->addItem(texts);
  menu->itemCallback = [onItem = std::move(onItem)](int item) {
    UITools::playClick(UITools::SoundSmall);
    onItem(item);
  };
  menu->setVisible(false);
  addChild(menu, z);
  return menu;
}

// Sliding

void MessageChatMobile::openDialog() {
  if (moving_) return;
  commandMenu_->setVisible(false);
  playerMenu_->setVisible(false);
  const float outside = -getContentSize().width * look.scale();
  if (isVisible()) return slideTo(outside, [this] { closeView(); });
  setPosition(outside, position().y);
  showView();
  slideTo(notchOffset(), [] {});
}

void MessageChatMobile::slideTo(float x, Act then) {
  moving_ = true;
  const auto arrive = [this, then = std::move(then)] {
    moving_ = false;
    then();
  };
  runAction(engine::Act::sequence({engine::Act::moveTo(0.25f, {x, position().y}), engine::Act::call(arrive)}));
}

// Lines

void MessageChatMobile::addItem(const Message& message) {
  if (isVisible()) return history_->add(message);
  if (unseen_.size() == ChatHistory::mostLines) unseen_.pop_front();
  unseen_.push_back(message);
}

void MessageChatMobile::onShown() {
  for (const Message& message : unseen_) history_->add(message);
  unseen_.clear();
}

void MessageChatMobile::privateChat(const std::string& text) {
  if (!text.empty()) inputBox_->setString(text);
}

bool MessageChatMobile::getInputText(std::string& out) const {
  out = inputBox_->getString();
  return !out.empty();
}

void MessageChatMobile::sendInput() {
  std::string typed = inputBox_->getString();
  GASSIST::StringTool::filterSensitiveWords(typed);
  model()->sendMesage(typed);
  inputBox_->setString("");
}

bool MessageChatMobile::sendMessage(const std::string& typed) {
  return model()->sendAtOnce(typed, [this](const Message& why) { addItem(why); });
}

// The menu about a player

void MessageChatMobile::showDialog(Message message, Vec2 world) {
  menuMessage_ = std::move(message);
  Vec2 at = toLocal(world);
  const float half = playerMenu_->getMenuHeight() / 2;
  if (at.y + half > getContentSize().height) at.y -= half;
  playerMenu_->setMenuPoint(at.x, at.y);
  playerMenu_->setVisible(true);
}

void MessageChatMobile::onPopMenuItemClick(int item) {
  playerMenu_->setVisible(false);
  speakers::onMenuItem(item, menuMessage_);
}

}  // namespace GGAME
