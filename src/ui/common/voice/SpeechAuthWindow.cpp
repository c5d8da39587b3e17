/*
 * Lists the members of a guild with their right to speak, and lets the mode and each right be
 * changed. Clicks only ask the speech model; marks and rows change when its notices arrive. The
 * list shows members through rows that it fills on demand, so memberOfRow_ records which member a
 * row stands for at present.
 */
#include "ui/common/voice/SpeechAuthWindow.h"

#include "model/voice/SpeechModel.h"
#include "ui/common/form/Fields.h"
#include "ui/common/form/Scrolling.h"
#include "widget/button/Meant.h"

using engine::ImageView;

namespace GGAME {

bool SpeechAuthWindow::init() {
  if (!buildTalk("game/gameMenu/GuildTalkAuthLayer.csb", "voiceRights")) return false;
  form::showKeyedTexts(layout());
  onPressed("panel/panelFree", [] { model()->setGuildSpeechMode(1); });
  onPressed("panel/panelMaster", [] { model()->setGuildSpeechMode(0); });
  freeMark_ = need<ImageView>("panel/panelFree/check");
  masterMark_ = need<ImageView>("panel/panelMaster/check");
  // The result isn't kept: the call asks for the text that showRow later looks up in each row.
  need<engine::Text>("panel/member/name");
  UITools::addNodeClickListener(need<ImageView>("panel/member/mic"), [this](Widget* mic) { turnRight(mic->parent()); });
  list_ = form::scrollRows(need("panel/memberContainer"), need("panel/member"));
  list_->itemCallback = [this](Widget* row, int index) { showRow(row, size_t(index)); };
  model()->speechGuildNotify = this;
  return isComplete();
}

void SpeechAuthWindow::onSpeechModeChanged(ChannelType, unsigned char mode) {
  // Any mode other than 0 counts as free, so exactly one of the two marks is on.
  showMark(freeMark_, pictures.mode, mode != 0);
  showMark(masterMark_, pictures.mode, mode == 0);
}

void SpeechAuthWindow::onRemoteMicStateChanged(ChannelType, const std::string& name, bool on) {
  const auto member = std::ranges::find(members_, name, &GuildTalkMember::name);
  if (member == members_.end()) return;
  member->talk = on;
  // The new state is kept in members_ even if no row shows the member now, and appears when
  // showRow next fills one. showRow writes to this map during the loop, but only under a key it
  // already has, so the iteration stays valid.
  for (const auto& [row, index] : memberOfRow_)
    if (&members_[index] == &*member) showRow(row, index);
}

void SpeechAuthWindow::onMemberChanged(const std::vector<GuildTalkMember>& members) {
  members_ = members;
  // The old indexes may lie beyond a shorter list, so they go before the list fills its rows
  // again.
  memberOfRow_.clear();
  list_->updateViewByMaxNum(int(members_.size()));
}

void SpeechAuthWindow::showRow(Node* row, size_t member) {
  memberOfRow_[row] = member;
  row->child<engine::Text>("name")->setString(members_[member].name);
  standsFor(row, members_[member].name);
  showMark(row->child<ImageView>("mic"), pictures.mic, members_[member].talk == 1);
}

void SpeechAuthWindow::turnRight(Node* row) {
  if (!isMeantFor(row)) return;
  if (const auto shown = memberOfRow_.find(row); shown != memberOfRow_.end()) {
    const auto& [name, talk] = members_[shown->second];
    // Asks for the opposite of what is shown: a talk of 1 sends false, any other value true. The
    // mark waits for onRemoteMicStateChanged.
    if (!name.empty()) model()->openGuildRemoteMic(name, talk != 1);
  }
  UITools::playClick(UITools::SoundSmall);
}

}  // namespace GGAME
