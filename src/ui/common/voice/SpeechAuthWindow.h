// Where a guild's master says who may speak.
#pragma once

#include <map>

#include "model/voice/SpeechNotify.h"
#include "ui/common/voice/TalkFrame.h"

namespace GGAME {

class GScrollViewCycleList;

class SpeechAuthWindow : public TalkFrame, public GMODEL::SpeechGuildNotify {
 public:
  using ChannelType = GMODEL::ChannelType;
  using TalkFrame::TalkFrame;
  bool init() override;

  void notifyOpenView(bool open) override { open ? openView() : closeView(); }
  // The channel type is ignored, here and in onRemoteMicStateChanged.
  void onSpeechModeChanged(ChannelType type, unsigned char mode) override;
  void onRemoteMicStateChanged(ChannelType type, const std::string& name, bool on) override;
  void onMemberChanged(const std::vector<GuildTalkMember>& members) override;

 private:
  // member is an index into members_ and must be below its size, as it isn't checked.
  void showRow(Node* row, size_t member);
  void turnRight(Node* row);

  // A copy of the last list received, in which onRemoteMicStateChanged updates single members.
  std::vector<GuildTalkMember> members_;
  // The indexes point into members_ and hold until onMemberChanged replaces it.
  std::map<Node*, size_t> memberOfRow_;  // only rows in and near sight exist
  engine::ImageView *freeMark_ = nullptr, *masterMark_ = nullptr;
  GScrollViewCycleList* list_ = nullptr;
};

}  // namespace GGAME
