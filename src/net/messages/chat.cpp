// Chat, broadcasts and errors.
#include "model/friends/FriendModel.h"
#include "model/hud/PanelModel.h"
#include "net/messages/Common.h"
#include "widget/Dialogs.h"

namespace GNET {

namespace {

/// What a server can ask for with a text of its own. The kinds between are lines in colours.
enum CustomKind : u8 {
  // The values are the bytes that onReceiveCustomMsg reads from the message, so they can't be
  // renumbered here alone. showCustom drops what is neither named nor a line in colours: 62 to 89,
  // 94 to 99, and everything above 100.
  SystemLine = 0,
  NoticeLine = 10,
  LastColoredLine = 61,
  Dialog = 90,
  RightTip = 91,
  Countdown = 92,
  Call = 93,
  ColorfulLine = 100
};

// Starts with white text on a dark green ground and replaces both colours if the table knows the
// kind. Kind 20 becomes yellow on red; kind 7 isn't in the table and keeps the green ground.
GGAME::Message coloredLine(u8 kind, const std::string& text) {
  constexpr engine::Color3B white{255, 255, 255}, black{0, 0, 0}, red{255, 0, 0}, yellow{255, 255, 0}, navy{0, 0, 160},
      magenta{255, 0, 255};
  constexpr struct {
    u8 kind;
    engine::Color3B ground, text;
  } colors[] = {{1, white, {0, 128, 192}}, {2, white, black},          {3, white, navy},
                {4, white, {255, 94, 15}}, {5, white, magenta},        {11, {0, 255, 0}, black},
                {20, red, yellow},         {21, red, white},           {30, yellow, red},
                {31, yellow, black},       {40, {128, 0, 255}, white}, {41, {192, 192, 192}, navy},
                {50, black, yellow},       {51, black, {255, 192, 0}}, {61, magenta, white}};
  GGAME::Message line{
      .type = GGAME::MSG_CUSTOM_COLOR, .content = text, .backgroundColor = {0, 89, 0}, .textColor = white};
  for (const auto& entry : colors) {
    // The comma keeps both assignments under the one condition. Split into two statements without
    // braces, the text colour would be overwritten by each entry in turn.
    if (entry.kind == kind) line.backgroundColor = entry.ground, line.textColor = entry.text;
  }
  return line;
}

void showCustom(u8 kind, const std::string& text) {
  switch (kind) {
    case SystemLine:
      return addSystemLine(text);
    case NoticeLine:
      return addSystemLine(text, GGAME::MSG_TIP);
    case ColorfulLine:
      return addSystemLine(text, GGAME::MSG_COLORFUL);
    case Dialog:
      return GGAME::dialogs::news(text, {}, models()->getMessageModel());
    case RightTip:
      models()->getPanelModel()->addRightTips(2, text);
      return classic()->addTip(TipColor::LightGreen, text);
    case Countdown:
      models()->getPanelModel()->fbCountdown = text;
      return;
    case Call:
      return models()->getPanelModel()->addCallMessageString(text);
    default:
      // SystemLine and NoticeLine are also below the limit, but have been taken by their own cases
      // before this one.
      if (kind <= LastColoredLine) models()->getMessageModel()->addMessage(coloredLine(kind, text));
  }
}

}  // namespace

// Private messages are handled first because only they carry a target. A type that is neither
// private nor in the table is dropped without a word to the caller.
void GNetBehaviorMgr::requestSendMessage(const GGAME::Message& message) {
  using namespace GGAME;
  using namespace ExtRequestId;
  constexpr std::pair<MessageTypeEnum, Id> channels[] = {
      {MSG_SAY, SendSay}, {MSG_SHOUT, SendShout}, {MSG_GUILD, SendGuild}, {MSG_TEAM, SendTeam}, {MSG_SOUND, SendSound}};
  const GMsg::LongText text{message.content};
  if (message.type == MSG_PRIVATE_OUT) return post(SendPrivate, message.target, text);
  for (const auto& [type, id] : channels) {
    if (type == message.type) post(id, text);
  }
}

void GNetWorkMgr::onSystemBroadcast(GMsg* msg) { addSystemLine(read<LongText>(msg), GGAME::MSG_BROADCAST); }
void GNetBehaviorMgr::onReceiveErrorMsg(GMsg* msg) { addSystemLine(read<LongText>(msg)); }
void GNetBehaviorMgr::onReceiveSystemMsg(GMsg* msg) { addSystemLine(read<LongText>(msg)); }

void GNetBehaviorMgr::onSendPlayerError(GMsg* msg) {
  constexpr int noSuchPlayer = 12, offline = 48;
  const auto [name, code] = read<Text, u8>(msg);
  // Both codes give the same line, and any other code is passed over in silence. The name is read
  // only because it lies before the code.
  if (code == noSuchPlayer || code == offline) addSystemLine(GSET::text(TextKey::err_player_offline));
}

void GNetBehaviorMgr::onReceiveChatMsg(GMsg* msg) {
  using namespace GGAME;
  // The channel byte is the index into this table, so the order of the entries is part of the
  // protocol. Channel 1 is the team, for example. Channel 5 is MSG_NONE and ends up ignored, just
  // like a channel of 7 or more.
  constexpr MessageTypeEnum types[] = {MSG_PRIVATE_IN, MSG_TEAM, MSG_GUILD, MSG_SAY, MSG_SHOUT, MSG_NONE, MSG_SOUND};
  const auto [channel, sender, level, text] = read<u8, Text, u16, LongText>(msg);
  const auto type = channel < std::size(types) ? types[channel] : MSG_NONE;
  const bool isPrivate = type == MSG_PRIVATE_IN;
  // The blacklist holds back private messages only. Someone on it can still be read in the team,
  // guild and open channels.
  if (type == MSG_NONE || (isPrivate && models()->getFriendModel()->inBlackList(sender))) return;
  // Only private messages keep the sender's level; the others get 0. Writing u16{0} keeps the
  // conditional a u16, where a plain 0 would turn it into an int.
  models()->getMessageModel()->addMessage(
      {.type = type, .name = sender, .content = text, .level = isPrivate ? level : u16{0}});
}

void GNetBehaviorMgr::onReceiveCustomMsg(GMsg* msg) {
  const auto [text, kind] = read<LongText, u8>(msg);
  // An empty text stops here whatever its kind, so it can't blank the countdown either.
  if (text.empty()) return;
  showCustom(kind, text);
}

}  // namespace GNET
