// Chat, broadcasts and errors.
#include "base/Pending.h"
#include "net/messages/Common.h"

namespace GNET {

void GNetWorkMgr::onSystemBroadcast(GMsg* msg) { addSystemLine(read<LongText>(msg), GGAME::MSG_BROADCAST); }
void GNetBehaviorMgr::onReceiveErrorMsg(GMsg* msg) { addSystemLine(read<LongText>(msg)); }
void GNetBehaviorMgr::onReceiveSystemMsg(GMsg* msg) { addSystemLine(read<LongText>(msg)); }

void GNetBehaviorMgr::onSendPlayerError(GMsg* msg) {
  constexpr int noSuchPlayer = 12, offline = 48;
  const auto [name, code] = read<Text, u8>(msg);
  if (code == noSuchPlayer || code == offline) addSystemLine(GSET::text(TextKey::err_player_offline));
}

void GNetBehaviorMgr::onReceiveChatMsg(GMsg* msg) {
  using namespace GGAME;
  constexpr MessageTypeEnum types[] = {MSG_PRIVATE_IN, MSG_TEAM, MSG_GUILD, MSG_SAY, MSG_SHOUT, MSG_NONE, MSG_SOUND};
  const auto [channel, sender, level, text] = read<u8, Text, u16, LongText>(msg);
  const auto type = channel < std::size(types) ? types[channel] : MSG_NONE;
  const bool isPrivate = type == MSG_PRIVATE_IN;
  if (type == MSG_NONE || (isPrivate && classic()->inBlackList(sender))) return;
  models()->getMessageModel()->addMessage(
      {.type = type, .name = sender, .content = text, .level = isPrivate ? level : u16{0}});
}

void GNetBehaviorMgr::onReceiveCustomMsg(GMsg*) { PENDING(); }

}  // namespace GNET
