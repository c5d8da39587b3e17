// The guild's voice chat: who listens and who may speak. What fails is dropped without a word.
#include "model/voice/SpeechModel.h"
#include "net/messages/Common.h"

namespace GNET {

// The requests leave SpeechModel alone; it changes when the handlers below get the server's word.
void GNetBehaviorMgr::requestGuildTalkEnter() { post(ExtRequestId::GuildTalkEnter); }
void GNetBehaviorMgr::requestGuildTalkInfo() { post(ExtRequestId::GuildTalkInfo); }
void GNetBehaviorMgr::requestGuildTalkLeave() { post(ExtRequestId::GuildTalkLeave); }
void GNetBehaviorMgr::requestGuildTalkMode(u8 mode) { post(ExtRequestId::GuildTalkMode, mode); }
void GNetBehaviorMgr::requestGuildEnableTalk(const Text& name, u8 talk) {
  post(ExtRequestId::GuildEnableTalk, name, talk);
}

// The first byte is the result, and anything but 0 ends the handler with the other fields unread.
// The handlers below begin the same way. Here 1 alone means that the member may speak: a 2 counts
// as no.
void GNetBehaviorMgr::onGuildTalkEnter(GMsg* msg) {
  if (read<u8>(msg)) return;
  const auto [guild, name, talk] = read<Text, Text, u8>(msg);
  models()->getSpeechModel()->onGuildMemberEnterNotify(guild, name, talk == 1);
}

void GNetBehaviorMgr::onGuildTalkLeave(GMsg* msg) {
  if (read<u8>(msg)) return;
  const auto [guild, name] = read<Text, Text>(msg);
  models()->getSpeechModel()->onGuildMemberLeaveNotify(guild, name);
}

// Unlike on entering, the talk byte reaches the model as it came, not reduced to yes or no.
void GNetBehaviorMgr::onGuildEnableTalkNotify(GMsg* msg) {
  if (read<u8>(msg)) return;
  const auto [guild, name, talk] = read<Text, Text, u8>(msg);
  models()->getSpeechModel()->onGuildTalkEnableNotify(guild, name, talk);
}

void GNetBehaviorMgr::onGuildTalkModeNotify(GMsg* msg) {
  if (read<u8>(msg)) return;
  const auto [guild, mode] = read<Text, u8>(msg);
  models()->getSpeechModel()->onGuildTalkModeNotify(guild, mode);
}

// The model gets the whole list in one call, where the handlers above report a single member or
// mode.
void GNetBehaviorMgr::onGuildTalkInfoResp(GMsg* msg) {
  if (read<u8>(msg)) return;
  models()->getSpeechModel()->onGuildTalkInfoResp(read<List<u16, GuildTalkMember>>(msg));
}

}  // namespace GNET
