/*
 * Builds the touch chat panel from its layout: history, channel switches, input box and menus.
 * WindowFrame supplies the window and SlidingChat the sliding and the lines, and SlidingChat calls
 * back into this class to show the window or to send a line. A line goes through say() to the
 * panel model, while the switches read and change their state in the message model. Others reach
 * the open panel through running().
 */
#include "ui/touch/chat/MessageChatMobile.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/engine.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/hud/PanelModel.h"
#include "ui/common/root/GameRoot.h"
#include "ui/touch/TouchLook.h"
#include "widget/Kit.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;

namespace GGAME {
namespace {

GMODEL::MessageModel* model() { return GMODEL::models()->getMessageModel(); }

}  // namespace

MessageChatMobile::MessageChatMobile() : WindowFrame(touchLook), SlidingChat(this) {}

MessageChatMobile* MessageChatMobile::running() {
  const GameRoot* root = GameRoot::running();
  // Null without a root, without a chat window, or if that window is of another type, so callers
  // must test the result.
  return root ? dynamic_cast<MessageChatMobile*>(root->existing(WindowId::Chat)) : nullptr;
}

bool MessageChatMobile::init() {
  if (!Widget::init() || !build({.layout = "chat/ChatPanel.json", .anchor = {0, 0}, .at = {0, 0}, .escape = false}))
    return false;
  setName("chat");
  fillScreenHeight();
  addHistory(need("lines"));
  bindSwitches();
  addInput();
  addMenus();
  need<Text>("channel/text")->setString(GSET::text(TextKey::mobile_chat_world));
  onClick("channel", [this] { toggleChannelMenu(); });
  onClick("tab", [this] { openDialog(); });
  return isComplete();
}

void MessageChatMobile::fillScreenHeight() {
  Size size = getContentSize();
  // The screen's height is divided by the scale to get layout units: 720 at a scale of 1.5 gives
  // 480. A layout that is already taller keeps its height.
  size.height = std::max(size.height, Director::visibleSize().height / look.scale());
  setContentSize(size);
  layout()->setContentSize(size);
  LayoutFile::refit(layout());
  setPosition(0, 0);
}

void MessageChatMobile::bindSwitches() {
  using namespace TextKey;
  // The order is that of the model's switches: name i labels switch i and its state i. There must
  // be at least SwitchCount names.
  constexpr const char* names[] = {mobile_chat_public_chat, mobile_chat_propaganda, mobile_chat_private_chat,
                                   mobile_chat_guild, mobile_chat_auto};
  for (int i = 0; i < GMODEL::MessageModel::SwitchCount; ++i) {
    const std::string path = "switch" + std::to_string(i);
    need<Text>(path + "/text")->setString(GSET::text(names[i]));
    Widget* offMark = need(path + "/img");
    // The picture marks a switch that is off, hence the negation. On a click the model's answer is
    // taken as the new state, so picture and model agree.
    offMark->setVisible(!model()->getMessageState(i));
    kit::onTap(need(path), [i, offMark] { offMark->setVisible(!model()->clickMessageState(i)); });
  }
}

void MessageChatMobile::addInput() {
  constexpr int mostCharacters = 40, fontSize = 24;
  inputBox_ =
      UITools::createEditBoxOther(need("input"), CE::GMyInputBox::ModeSingleLine, mostCharacters, fontSize, false);
  inputBox_->setPlaceText(GSET::text(TextKey::mobile_chat_edit_tip));
  need<Text>("send/text")->setString(GSET::text(TextKey::mobile_chat_send));
  onClick("send", [this] { sendLine(); });
  listenToKeys();
}

void MessageChatMobile::privateChat(const std::string& text) {
  // An empty text leaves the line in the box as it is.
  if (!text.empty()) beginLine(text);
}

bool MessageChatMobile::getInputText(std::string& out) const {
  // Overwritten in any case, so it is empty when the result is false.
  out = inputBox_->getString();
  return !out.empty();
}

bool MessageChatMobile::say(const std::string& line) { return GMODEL::models()->getPanelModel()->sendMessage(line); }

}  // namespace GGAME
