/*
 * Runs the voice chat window, with one page for the team's channel and one for the guild's.
 * Presses on tabs and switches go to the speech model; the visible page and the marks change in
 * the callbacks that the model makes on this window. onSpeechTabChanged picks the page and then
 * passes through the mic and speaker callbacks, which find their widgets with pageOf. init has to
 * fill both pages before any of these callbacks may run, since they use the widgets without a
 * check.
 */
#include "ui/common/voice/SpeechWindow.h"

#include "model/voice/SpeechModel.h"
#include "ui/common/root/GameRoot.h"
#include "world/actors/hero/GPlayerHost.h"

using engine::ImageView;

namespace GGAME {

bool SpeechWindow::init() {
  model()->speechNotify = this;
  model()->loadSpeechSetting();
  if (!buildTalk("game/gameMenu/TalkLayer.csb", "voice")) return false;
  // The switches read the model at the moment of the press and ask for the opposite: a teamMic of
  // 1 asks for false, any other value for true.
  team_ = findPage(
      "team", ChannelType::Team, [] { model()->openTeamMic(model()->teamMic != 1); },
      [] { model()->openTeamSpeaker(model()->teamSpeaker != 1); });
  guild_ = findPage(
      "guild", ChannelType::Guild, [] { model()->openGuildMic(model()->guildMic != 1); },
      [] { model()->openGuildSpeaker(model()->guildSpeaker != 1); });
  authButton_ = onClick("panel/container/guild_panel/guild_auth_btn", [] { model()->openSpeechGuildPanel(true); });
  ownState_ = need("panel/container/guild_panel/custom_state_panel");
  ownMic_ = need<ImageView>(ownMicPath);
  offerRightTip();
  return isComplete();
}

// All paths come from the word: "team" gives the tab panel/team_selector with team_normal inside,
// and the page panel/container/team_panel. The layout has to keep to this naming.
SpeechWindow::Page SpeechWindow::findPage(const std::string& word, ChannelType type, Act turnMic, Act turnSpeaker) {
  const std::string tab = "panel/" + word + "_selector", panel = "panel/container/" + word + "_panel";
  const std::string mic = panel + "/mic_check_panel", speaker = panel + "/speaker_check_panel";
  onPressed(tab, [type] { model()->changeChannel(type, false); });
  onPressed(mic, std::move(turnMic));
  onPressed(speaker, std::move(turnSpeaker));
  return {need(tab + "/" + word + "_normal"), need(tab + "/" + word + "_select"), need(panel),
          need<ImageView>(mic + "/mic_check_btn"), need<ImageView>(speaker + "/speaker_check_btn")};
}

// Null for a channel that has no page here; the callers then leave the window as it is.
const SpeechWindow::Page* SpeechWindow::pageOf(ChannelType type) const {
  return type == ChannelType::Team ? &team_ : type == ChannelType::Guild ? &guild_ : nullptr;
}

void SpeechWindow::onSpeechTabChanged(ChannelType type, bool micOn, bool speakerOn, bool isMaster) {
  const Page* chosen = pageOf(type);
  if (!chosen) return;
  for (const Page* page : {&team_, &guild_}) {
    page->normal->setVisible(page != chosen);
    page->selected->setVisible(page == chosen);
    page->panel->setVisible(page == chosen);
  }
  // These two take turns: a master gets the button, anyone else the state panel.
  authButton_->setVisible(isMaster);
  ownState_->setVisible(!isMaster);
  onMicStateChanged(type, micOn);
  onSpeakerStateChanged(type, speakerOn);
}

void SpeechWindow::onMicStateChanged(ChannelType type, bool on) {
  if (const Page* page = pageOf(type)) showMark(page->mic, pictures.channel, on);
}

void SpeechWindow::onSpeakerStateChanged(ChannelType type, bool on) {
  if (const Page* page = pageOf(type)) showMark(page->speaker, pictures.channel, on);
}

// The match is by name alone, so news of other speakers changes nothing here.
void SpeechWindow::onRemoteMicStateChanged(ChannelType, const std::string& name, bool on) {
  if (name == GCORE::GPlayerHost::getInstance()->getName()) showMark(ownMic_, pictures.mic, on);
}

bool SpeechWindow::maySpeak() { return model()->guildTalkRight == GMODEL::SpeechModel::TalkRight::Granted; }

// A mark of 20 by 10 gives the local point (10, 10), its top middle, and the tip is centred on
// that.
void SpeechWindow::showRightTip(const std::string& text) {
  const engine::Size size = ownMic_->getContentSize();
  if (auto* root = GameRoot::running())
    root->showTipInfo(0, "", text, ownMic_->toWorld({size.width / 2, size.height}), {0.5f, 0});
}

}  // namespace GGAME
