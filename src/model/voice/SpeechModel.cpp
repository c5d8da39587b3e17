/*
 * Connects the player to the voice channel of his team or his guild, one at a time, and keeps the
 * switches for microphone and speaker. changeChannel leaves the old channel and asks to join the
 * new one; the voice engine reports back through handOverJoined, and only onEnterChannel then
 * applies the switches to the engine. For the guild there is also a list of members with their
 * right to speak. Server notices about it mostly pass through onGuildTalkInfoResp, which sorts the
 * list, takes the player's own right from it and refreshes the guild window.
 */
#include "model/voice/SpeechModel.h"

#include <algorithm>

#include "base/Settings.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "base/VoiceEngine.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/entry/AreaModel.h"
#include "model/goods/BagModel.h"
#include "model/guild/GuildModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "model/team/TeamModel.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GMODEL {
namespace {

using enum ChannelType;

constexpr unsigned channelVolume = 70;

VoiceEngine* voice() { return VoiceEngine::getInstance(); }
GuildModel* guilds() { return models()->getGuildModel(); }
auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }
std::string ownName() { return GCORE::GPlayerHost::getInstance()->getName(); }
const std::string& serverId() { return models()->getAreaModel()->serverId; }

void openMic(bool on) { voice()->microphoneMute = !on; }
void openSpeaker(bool on) { voice()->speakerMute = !on; }

void notifyMessage(const char* key) {
  // A text that is configured as empty switches its message off.
  if (const std::string text = GSET::text(key); !text.empty()) addSystemLine(text, GGAME::MSG_TIP);
}

std::string padded(std::string text, size_t length) {
  // Fills up with zeros on the right: "42" at length 5 becomes "42000". The max keeps longer text
  // from being cut.
  text.resize(std::max(text.size(), length), '0');
  return text;
}

void handOverJoined(const std::string& channel, int code) {
  // The name is captured as a copy, because the task runs after this callback has returned. By
  // then the player may be in another channel, hence the test inside.
  engine::postToMain([channel, code] {
    if (voice()->isInChannel(channel)) models()->getSpeechModel()->onEnterChannel(channel, code);  // else left since
  });
}

}  // namespace

// The program's life

void SpeechModel::init() {
  voice()->init(handOverJoined, {Settings::text("voiceAppKey"), Settings::text("voiceAppSecret")});
}

void SpeechModel::pause() { voice()->pauseChannel(); }
void SpeechModel::resume() { voice()->resumeChannel(); }
void SpeechModel::release() { voice()->leaveChannelAll(); }

void SpeechModel::loadSpeechSetting() {
  GCORE::GUserLocalMgr::getInstance()->getSpeechSetting(ownName(), tabIndex_, teamMic, teamSpeaker, guildMic,
                                                        guildSpeaker);
}

void SpeechModel::save() const {
  GCORE::GUserLocalMgr::getInstance()->saveSpeechSetting(ownName(), tabIndex_, teamMic, teamSpeaker, guildMic,
                                                         guildSpeaker);
}

// Channels

std::string SpeechModel::getChannel(ChannelType type) const {
  // Stays empty without a team or a guild, which join takes as nothing to join. Server "12" and
  // team 345 give "xx", "12000000" and "34500" in one string. All members must arrive at the same
  // name to hear each other, so a change here separates them from players whose program still
  // builds the old one.
  std::string name;
  if (type == Team) {
    if (const int team = models()->getTeamModel()->teamId())
      name = "xx" + padded(serverId(), 8) + padded(std::to_string(team), 5);
  } else if (type == Guild && guilds()->inGuild()) {
    GASSIST::StringTool::hash16MD5("mx" + serverId() + guilds()->getGuildName(), name);
  }
  return name;
}

std::string SpeechModel::getUserId(ChannelType type) const {
  return type == None ? "" : (type == Team ? "xx" : "mx") + serverId() + ownName();
}

// The saved tab is 0 for the team and anything else for the guild.
void SpeechModel::joinLastChannel() { changeChannel(tabIndex_ ? Guild : Team, true); }

void SpeechModel::changeChannel(ChannelType type, bool restoring) {
  if (!speechNotify) return;
  if (type == Guild) {
    // Only a player's own wish gets this dialog. When restoring, the guild tab is shown even
    // without a guild, and join then does nothing.
    if (!restoring && !guilds()->inGuild()) return GGAME::dialogs::tell(GSET::text(TextKey::talk_not_guild_tip));
    leaveTeamChannel();
    tabIndex_ = 1;
    join(Guild, TextKey::talk_enter_guild_tip);
  } else if (type == Team) {
    leaveGuildChannel();
    tabIndex_ = 0;
    join(Team, TextKey::talk_enter_team_tip);
  }
  // Set only after the old channel was left, because leaveTeamChannel and leaveGuildChannel do
  // nothing unless theirs is still the current one.
  curChannel = type;
  showChannel();
  save();
}

void SpeechModel::showChannel() const {
  if (!speechNotify || curChannel == None) return;
  const auto [mic, speaker] = curChannel == Guild ? std::pair(guildMic, guildSpeaker) : std::pair(teamMic, teamSpeaker);
  speechNotify->onSpeechTabChanged(curChannel, mic == 1, speaker == 1, guilds()->isMasterPlayer());
}

void SpeechModel::join(ChannelType type, const char* tipKey) {
  const std::string channel = getChannel(type);
  // A repeated call for the same channel neither interrupts the talk nor repeats the tip.
  if (channel.empty() || voice()->isInChannel(channel)) return;
  voice()->leaveChannelAll();
  // The tip follows the accepted request. The switches wait for onEnterChannel.
  if (voice()->joinChannel(getUserId(type), channel)) notifyMessage(tipKey);
}

void SpeechModel::onEnterChannel(Name channel, int code) {
  if (code != 0) return;
  // The names are worked out afresh, so a channel of a team or guild that the player no longer
  // belongs to matches neither branch and changes nothing.
  if (channel == getChannel(Team)) {
    openMic(teamMic == 1);
    openSpeaker(teamSpeaker == 1);
    voice()->volume = channelVolume;
  } else if (channel == getChannel(Guild)) {
    // Being silenced by the guild outweighs the player's own switch.
    openMic(guildTalkRight != TalkRight::Silenced && guildMic == 1);
    openSpeaker(guildSpeaker == 1);
    voice()->volume = channelVolume;
    // Tells the server of the arrival and asks for the list that fills the guild window.
    requests()->requestGuildTalkEnter();
    requests()->requestGuildTalkInfo();
  }
}

void SpeechModel::onEnterTeam() {
  // The team's number is part of the channel name, so a new team means another channel even though
  // the tab stays the same.
  if (curChannel == Team) changeChannel(Team, false);
}

void SpeechModel::onLeaveGuild() {
  if (curChannel == Guild) changeChannel(Team, false);
}

void SpeechModel::leaveTeamChannel() {
  if (curChannel != Team || !voice()->isInChannel(getChannel(Team))) return;
  voice()->leaveChannelAll();
  notifyMessage(TextKey::talk_leave_team_tip);
}

void SpeechModel::leaveGuildChannel() {
  if (curChannel != Guild) return;
  requests()->requestGuildTalkLeave();
  // Takes the player out of the local list by the same path as a server notice, so the guild
  // window is refreshed without waiting for one.
  onGuildMemberLeaveNotify(guilds()->getGuildName(), ownName());
  notifyMessage(TextKey::talk_leave_guild_tip);
  voice()->leaveChannelAll();
}

// Switches and windows

void SpeechModel::openTeamMic(bool on) {
  openMic(on);
  keepMic(teamMic, on);
}

void SpeechModel::openGuildMic(bool on) {
  // A silenced player's wish is still shown and saved; setOwnRight opens the microphone once the
  // right is granted.
  if (guildTalkRight != TalkRight::Silenced) openMic(on);
  keepMic(guildMic, on);
}

void SpeechModel::openTeamSpeaker(bool on) { switchSpeaker(teamSpeaker, on); }
void SpeechModel::openGuildSpeaker(bool on) { switchSpeaker(guildSpeaker, on); }

void SpeechModel::keepMic(unsigned char& setting, bool on) {
  if (speechNotify) speechNotify->onMicStateChanged(curChannel, on);
  setting = on;
  save();
}

void SpeechModel::switchSpeaker(unsigned char& setting, bool on) {
  openSpeaker(on);
  if (speechNotify) speechNotify->onSpeakerStateChanged(curChannel, on);
  // Stored before save, which writes the members as they are at that moment.
  setting = on;
  save();
}

void SpeechModel::openSpeechPanel(bool open) {
  if (!speechNotify) return;
  speechNotify->notifyOpenView(open);
  save();
}

void SpeechModel::openSpeechGuildPanel(bool open) {
  if (speechGuildNotify) speechGuildNotify->notifyOpenView(open);
}

// Who may speak in the guild

void SpeechModel::setGuildSpeechMode(unsigned char mode) {
  requests()->requestGuildTalkMode(mode);
  // The window shows the new mode at once; the server's notice later sets it again along with the
  // members' rights.
  if (speechGuildNotify) speechGuildNotify->onSpeechModeChanged(Guild, mode);
}

void SpeechModel::openGuildRemoteMic(Name name, bool enable) {
  // A master's right to speak can't be switched from here.
  if (!guilds()->isMaster(name)) requests()->requestGuildEnableTalk(name, enable);
}

void SpeechModel::setOwnRight(bool granted) {
  guildTalkRight = granted ? TalkRight::Granted : TalkRight::Silenced;
  // The switch itself is left untouched, so a right that returns brings back the player's earlier
  // choice.
  if (curChannel == Guild) openMic(granted && guildMic == 1);  // the guild has no say in what the team hears
  if (speechNotify) speechNotify->onRemoteMicStateChanged(Guild, ownName(), granted);
}

void SpeechModel::onGuildTalkInfoResp(std::vector<GuildTalkMember> members) {
  // Puts the master first and leaves the others in the order they came.
  std::ranges::stable_partition(members, [](const auto& member) { return guilds()->isMaster(member.name); });
  guildTalkMembers_ = std::move(members);
  const auto own = std::ranges::find(guildTalkMembers_, ownName(), &GuildTalkMember::name);
  // If the player isn't in the list, as after his own leaving, his last known right stays.
  if (own != guildTalkMembers_.end()) setOwnRight(own->talk);
  if (speechGuildNotify) speechGuildNotify->onMemberChanged(guildTalkMembers_);
}

void SpeechModel::onGuildMemberEnterNotify(Name guild, Name name, bool right) {
  if (guild != guilds()->getGuildName()) return;
  // Works on a copy, which is then handed over as if it were a new list, so that the sorting, the
  // own right and the window are all brought up to date.
  auto members = guildTalkMembers_;
  // A name that is already known only gets its right replaced, so entering twice makes no second
  // entry.
  const auto known = std::ranges::find(members, name, &GuildTalkMember::name);
  (known == members.end() ? members.emplace_back(name) : *known).talk = right;
  onGuildTalkInfoResp(std::move(members));
}

void SpeechModel::onGuildMemberLeaveNotify(Name guild, Name name) {
  if (guild != guilds()->getGuildName()) return;
  auto members = guildTalkMembers_;
  std::erase_if(members, [&](const auto& member) { return member.name == name; });
  onGuildTalkInfoResp(std::move(members));
}

void SpeechModel::onGuildTalkEnableNotify(Name guild, Name name, unsigned char enable) {
  if (guild != guilds()->getGuildName()) return;
  if (name == ownName()) setOwnRight(enable);
  const auto known = std::ranges::find(guildTalkMembers_, name, &GuildTalkMember::name);
  // The own right is set even if the list doesn't hold the player yet; a list entry changes only
  // where there is one.
  if (known != guildTalkMembers_.end()) known->talk = enable;
  if (speechGuildNotify) speechGuildNotify->onRemoteMicStateChanged(Guild, name, enable == 1);
}

void SpeechModel::onGuildTalkModeNotify(Name guild, unsigned char mode) {
  if (guild != guilds()->getGuildName()) return;
  // Mode 0 leaves the right to the master alone, and any other value gives it to everybody. The
  // same rule is applied to each member below.
  setOwnRight(mode || guilds()->isMasterPlayer());
  for (auto& [name, talk] : guildTalkMembers_) {
    talk = mode || guilds()->isMaster(name);
    if (speechGuildNotify) speechGuildNotify->onRemoteMicStateChanged(Guild, name, talk);
  }
  if (speechGuildNotify) speechGuildNotify->onSpeechModeChanged(Guild, mode);
}

SpeechModel* ModelManager::getSpeechModel() { return get<SpeechModel>(); }

}  // namespace GMODEL
