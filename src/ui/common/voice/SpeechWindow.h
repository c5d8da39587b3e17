// The choice between the team's channel and the guild's, and the switches of each.
#pragma once

#include "model/voice/SpeechNotify.h"
#include "ui/common/voice/TalkFrame.h"

namespace GGAME {

class SpeechWindow : public TalkFrame, public GMODEL::SpeechNotify {
 public:
  using ChannelType = GMODEL::ChannelType;
  using TalkFrame::TalkFrame;
  bool init() override;

  void notifyOpenView(bool open) override { open ? openView() : closeView(); }
  void onSpeechTabChanged(ChannelType type, bool micOn, bool speakerOn, bool isMaster) override;
  void onMicStateChanged(ChannelType type, bool on) override;
  void onSpeakerStateChanged(ChannelType type, bool on) override;
  void onRemoteMicStateChanged(ChannelType type, const std::string& name, bool on) override;

 protected:
  virtual void offerRightTip() = 0;  // each family explains the player's right to speak in its own way
  void showRightTip(const std::string& text);
  static bool maySpeak();

  static constexpr const char* ownMicPath = "panel/container/guild_panel/custom_state_panel/cus_mic_state";
  Widget* ownState_ = nullptr;

 private:
  struct Page {
    Node *normal, *selected, *panel;
    engine::ImageView *mic, *speaker;
  };
  Page findPage(const std::string& word, ChannelType type, Act turnMic, Act turnSpeaker);
  const Page* pageOf(ChannelType type) const;

  Page team_{}, guild_{};
  Node* authButton_ = nullptr;
  engine::ImageView* ownMic_ = nullptr;
};

}  // namespace GGAME
