// Voice chat in the team and guild channels, one at a time.
#pragma once

#include "model/voice/SpeechNotify.h"

namespace GMODEL {

class SpeechModel {
 public:
  using Name = const std::string&;
  enum class TalkRight { Unset, Granted, Silenced };

  // The program's life
  void init();
  void pause();
  void resume();
  void release();  // leaves every channel
  void loadSpeechSetting();

  // Channels
  void joinLastChannel();
  void changeChannel(ChannelType type, bool restoring);  // nothing without the voice window
  void onEnterChannel(Name channel, int code);
  void onEnterTeam();
  void leaveTeamChannel();
  void onLeaveGuild();
  void onGuildMembersChanged() { showChannel(); }  // after a login, who leads the guild is known late
  std::string getChannel(ChannelType type) const;  // "" without a team, or a guild
  std::string getUserId(ChannelType type) const;

  // Switches and windows
  void openTeamMic(bool on);
  void openTeamSpeaker(bool on);
  void openGuildMic(bool on);
  void openGuildSpeaker(bool on);
  void openSpeechPanel(bool open);
  void openSpeechGuildPanel(bool open);

  // Who may speak in the guild. Mode 0: only its masters.
  void setGuildSpeechMode(unsigned char mode);
  void openGuildRemoteMic(Name name, bool enable);
  void onGuildTalkInfoResp(std::vector<GuildTalkMember> members);
  void onGuildMemberEnterNotify(Name guild, Name name, bool right);
  void onGuildMemberLeaveNotify(Name guild, Name name);
  void onGuildTalkEnableNotify(Name guild, Name name, unsigned char enable);
  void onGuildTalkModeNotify(Name guild, unsigned char mode);

  Notified<SpeechNotify> speechNotify;
  Notified<SpeechGuildNotify> speechGuildNotify;
  ChannelType curChannel = ChannelType::None;
  TalkRight guildTalkRight = TalkRight::Unset;
  unsigned char teamMic = 0, teamSpeaker = 0, guildMic = 0, guildSpeaker = 0;  // 1 on

 private:
  void join(ChannelType type, const char* tipKey);
  void showChannel() const;
  void leaveGuildChannel();
  void setOwnRight(bool granted);
  void keepMic(unsigned char& setting, bool on);
  void switchSpeaker(unsigned char& setting, bool on);
  void save() const;

  unsigned char tabIndex_ = 0;                     // 0 team, 1 guild
  std::vector<GuildTalkMember> guildTalkMembers_;  // the masters first
};

}  // namespace GMODEL
