/*
 * Reports a channel join from a thread of its own, with code 0, unless the channel is left first.
 */
#include "base/VoiceEngine.h"

#include "engine/base/chore.h"

void VoiceEngine::init(OnJoined onJoined, Access access) {
  leaveChannelAll();
  onJoined_ = std::move(onJoined);
  access_ = std::move(access);
}

bool VoiceEngine::joinChannel(const std::string& userId, const std::string& channel) {
  if (!onJoined_ || channel.empty()) return false;
  userId_ = userId;
  channel_ = channel;
  joining_ = std::jthread([onJoined = onJoined_, channel, chore = engine::Chore()](std::stop_token left) {
    engine::Chore::awaitTurn([&] { return left.stop_requested(); });
    if (!left.stop_requested()) onJoined(channel, 0);
  });
  return true;
}

void VoiceEngine::leaveChannelAll() {
  // Assigning over a jthread requests a stop and joins it, so no earlier callback runs after this.
  joining_ = {};
  userId_ = channel_ = "";
}
