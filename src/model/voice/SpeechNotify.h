// What the voice model tells its two windows.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "model/Notified.h"

struct GuildTalkMember {
  std::string name;
  // Starts at 0, so a member whose right has not been filled in counts as silent.
  uint8_t talk = 0;  // 1: may speak
};

namespace GMODEL {

// SpeechModel starts its curChannel at None, so a receiver can meet this value as well as the two
// real channels.
enum class ChannelType { None, Team, Guild };

class SpeechNotify : public Notify {
 public:
  virtual void notifyOpenView(bool open) = 0;
  virtual void onSpeechTabChanged(ChannelType type, bool micOn, bool speakerOn, bool isMaster) = 0;
  virtual void onMicStateChanged(ChannelType type, bool on) = 0;
  virtual void onSpeakerStateChanged(ChannelType type, bool on) = 0;
  virtual void onRemoteMicStateChanged(ChannelType type, const std::string& name, bool on) = 0;
};

class SpeechGuildNotify : public Notify {
 public:
  virtual void notifyOpenView(bool open) = 0;
  virtual void onSpeechModeChanged(ChannelType type, unsigned char mode) = 0;
  virtual void onRemoteMicStateChanged(ChannelType type, const std::string& name, bool on) = 0;
  // The list comes by reference, so a receiver that needs it after the call has to keep its own
  // copy.
  virtual void onMemberChanged(const std::vector<GuildTalkMember>& members) = 0;
};

}  // namespace GMODEL
