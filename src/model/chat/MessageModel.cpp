/*
 * Moves chat lines in two directions. Lines to show wait in queue_, and update releases them one
 * at a time through the filters to all views. Typed lines are parsed, checked against level,
 * channel and cool-down, echoed into the same queue and sent to the server. update must be called
 * regularly, as both the queue and the cool-downs run on its time.
 */
#include "model/chat/MessageModel.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/TypedLine.h"
#include "model/guild/GuildModel.h"
#include "model/team/TeamModel.h"
#include "net/GNetBehaviorMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GMODEL {

using namespace GGAME;

namespace {

// At 101 waiting lines the oldest is dropped unseen before a new one is added, so the queue never
// grows past that.
constexpr size_t mostWaiting = 101;
// Also bounded by the rate of update, which shows one line at most per call.
constexpr float secondsPerLine = 0.02f;
constexpr int levelToSpeak = 52;

// In seconds, and counted for each channel on its own.
float coolDownOf(MessageTypeEnum channel) { return channel == MSG_SOUND ? 8 : 10; }

GCORE::GPlayerHost* host() { return GCORE::GPlayerHost::getInstance(); }
Message systemLine(const char* textKey) { return {.type = MSG_SYSTEM, .content = GSET::text(textKey)}; }

/// The key of the text that says why the player has no such channel, or null.
const char* whyClosed(MessageTypeEnum channel) {
  if (channel == MSG_GUILD && !models()->getGuildModel()->inGuild()) return TextKey::no_guild_tip;
  if (channel == MSG_TEAM && !models()->getTeamModel()->teamId()) return TextKey::err_no_team_tip;
  return nullptr;
}

}  // namespace

void MessageModel::update(float dt) {
  sendMessageInQueue(dt);
  for (auto& [channel, say] : kindOfSay_) {
    // Assigning {} makes the channel ready and puts its elapsed time back to 0 for the next wait.
    if (!say.ready && (say.elapsed += dt) > coolDownOf(channel)) say = {};
  }
}

// Showing

void MessageModel::pushMessageInQuque(const Message& message) {
  if (queue_.size() >= mostWaiting) queue_.pop_front();
  queue_.push_back(message);
}

void MessageModel::sendMessageInQueue(float dt) {
  if ((queueTimer_ += dt) <= secondsPerLine) return;
  queueTimer_ = 0;
  if (queue_.empty()) return;
  // Taken out of the queue before the views are called, so the line stays valid even if a view
  // adds another and the queue changes.
  const Message oldest = std::move(queue_.front());
  queue_.pop_front();
  localAddMessage(oldest);
}

void MessageModel::localAddMessage(const Message& message) {
  if (isFilteredOut(message)) return;
  for (const auto& view : notifies_) {
    if (view) view->addMessage(message);
  }
  // Comes after the filter, so a hidden guild line isn't handed to the guild model either.
  if (message.type == MSG_GUILD) models()->getGuildModel()->addGuildMessage(message);
}

bool MessageModel::isFilteredOut(const Message& message) const {
  constexpr std::pair<MessageTypeEnum, Switch> filters[] = {
      {MSG_SAY, ShowSay}, {MSG_SHOUT, ShowShout}, {MSG_PRIVATE_IN, ShowPrivate}, {MSG_GUILD, ShowGuild}};
  for (const auto& [type, filter] : filters) {
    // The player's own lines pass even with the switch off. Types missing from the table are never
    // filtered.
    if (message.type == type) return !getMessageState(filter) && message.name != host()->getName();
  }
  return false;
}

int MessageModel::clickMessageState(int index) {
  using namespace TextKey;
  constexpr const char* names[] = {main_tip_acc_public_info, main_tip_ref_pro_info, main_tip_ref_private_info,
                                   main_tip_ref_guild_info, main_tip_auto_pro_info};
  // Nothing is toggled for an index outside the switches; the answer is then 1.
  if (!isSwitch(index)) return getMessageState(index);
  int& state = messageStates_[size_t(index)];
  state = !state;
  addMessage({.type = MSG_TIP,
              .content = "[" + GSET::text(state ? main_tip_open : main_tip_close) + GSET::text(names[index]) + "]"});
  return state;
}

// Sending

bool MessageModel::sendMesage(const std::string& typed) {
  if (!host()->isBusinessMan() && host()->level < levelToSpeak) return refuse(TextKey::err_message_level_tip);
  Message message = readTyped(typed);
  if (const char* why = whyClosed(message.type)) return refuse(why);
  // The first use of a channel creates its entry, which starts ready.
  KindOfSay& say = kindOfSay_[message.type];
  if (!say.ready) return refuse(TextKey::err_say_tip);
  // The wait starts only if something was sent; an empty line leaves the channel ready.
  if (echoAndSend(message)) say = {.ready = false};
  return true;
}

// Neither checks nor starts the cool-down. A refusal goes to the callback at once instead of into
// the queue.
bool MessageModel::sendAtOnce(const std::string& typed, const std::function<void(const Message&)>& showRefusal) {
  Message message = readTyped(typed);
  const char* why = whyClosed(message.type);
  if (why) {
    showRefusal(systemLine(why));
  } else {
    echoAndSend(message);
  }
  return !why;
}

Message MessageModel::readTyped(const std::string& typed) {
  Message message = parseTypedLine(typed);
  // Remembered while reading, so the receiver is kept even if the line is refused later, as by the
  // cool-down.
  if (message.type == MSG_PRIVATE_OUT) lastReceiver_ = message.target;
  return message;
}

bool MessageModel::refuse(const char* textKey) {
  addMessage(systemLine(textKey));
  return false;
}

/// False: there was nothing to send.
bool MessageModel::echoAndSend(Message& message) {
  const bool serverEchoes = message.type == MSG_SHOUT || message.type == MSG_SOUND;
  // Shouts and sound lines aren't added here, since the server sends them back and they would
  // appear twice.
  if (!serverEchoes) {
    message.name = host()->getName();
    addMessage(message);
  }
  // An empty private line is still sent; any other empty line stops here, after its echo.
  if (message.content.empty() && message.type != MSG_PRIVATE_OUT) return false;
  GNET::GNetBehaviorMgr::getInstance()->requestSendMessage(message);
  return true;
}

MessageModel* ModelManager::getMessageModel() { return get<MessageModel>(); }

}  // namespace GMODEL
