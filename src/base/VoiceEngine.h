// The line to a voice service. No service stands behind it: it keeps its channel and switches, and carries no sound.
#pragma once

#include <functional>
#include <string>
#include <thread>

#include "base/Singleton.h"

/// Called from the main thread only.
class VoiceEngine : public Singleton<VoiceEngine> {
 public:
  /// Is called on the engine's own thread. A code of 0: the channel is entered.
  using OnJoined = std::function<void(const std::string& channel, int code)>;
  struct Access {
    std::string key, secret;  // never to be logged
  };

  void init(OnJoined onJoined, Access access);

  /// In place of the channel that it is in. False before init(), and for an empty name.
  bool joinChannel(const std::string& userId, const std::string& channel);
  void leaveChannelAll();
  bool isInChannel(const std::string& channel) const { return !channel.empty() && channel == channel_; }
  const std::string& userId() const { return userId_; }

  void pauseChannel() { paused_ = true; }
  void resumeChannel() { paused_ = false; }
  bool isPaused() const { return paused_; }

  bool microphoneMute = true, speakerMute = true;
  unsigned volume = 100;

 private:
  OnJoined onJoined_;
  Access access_;
  std::string userId_, channel_;
  bool paused_ = false;
  std::jthread joining_;
};
