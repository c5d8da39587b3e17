// The road of every line to the chat windows, and of the player's lines to the server.
#pragma once

#include <array>
#include <deque>
#include <functional>
#include <map>
#include <vector>

#include "model/chat/MessageNotify.h"

namespace GMODEL {

class MessageModel {
 public:
  /// The first four let the lines of other players through.
  enum Switch : int { ShowSay, ShowShout, ShowPrivate, ShowGuild, AutoSay, SwitchCount };
  static constexpr float autoSayPeriod = 30;  // seconds

  void addNotify(MessageNotify* view) { notifies_.emplace_back(view); }
  void update(float dt);

  // Lines wait in a queue and are shown one by one.
  void addMessage(const GGAME::Message& message) { pushMessageInQuque(message); }
  void pushMessageInQuque(const GGAME::Message& message);
  void sendMessageInQueue(float dt);
  void localAddMessage(const GGAME::Message& message);

  // What the player has typed. False: it is refused, and a system line says why.
  bool sendMesage(const std::string& typed);
  /// Whatever the player's level, and however soon after the line before.
  bool sendAtOnce(const std::string& typed, const std::function<void(const GGAME::Message&)>& showRefusal);
  std::string getLastReceiver() const { return lastReceiver_; }

  // 1 is on, 0 off; a switch that doesn't exist is on.
  int clickMessageState(int index);
  int getMessageState(int index) const { return isSwitch(index) ? messageStates_[size_t(index)] : 1; }
  bool isAutoSay() const { return getMessageState(AutoSay) == 1; }

  void setForegroundColor(uint8_t r, uint8_t g, uint8_t b) { foregroundColor = {r, g, b}; }
  void setBackgroundColor(uint8_t r, uint8_t g, uint8_t b) { backgroundColor = {r, g, b}; }
  engine::Color4B foregroundColor{0, 0, 0}, backgroundColor{255, 255, 255};

 private:
  struct KindOfSay {  // the cool-down of a channel
    float elapsed = 0;
    bool ready = true;
  };

  static bool isSwitch(int index) { return index >= 0 && index < SwitchCount; }
  bool isFilteredOut(const GGAME::Message& message) const;
  GGAME::Message readTyped(const std::string& typed);
  bool refuse(const char* textKey);
  bool echoAndSend(GGAME::Message& message);

  std::vector<Notified<MessageNotify>> notifies_;
  std::string lastReceiver_;
  std::deque<GGAME::Message> queue_;
  std::map<GGAME::MessageTypeEnum, KindOfSay> kindOfSay_;
  float queueTimer_ = 0;
  std::array<int, SwitchCount> messageStates_{1, 1, 1, 1, 0};
};

}  // namespace GMODEL
