/*
 * Gives both voice windows the desktop's look and pictures, and explains the player's own
 * microphone mark by a tip under the mouse.
 */
#include "ui/desktop/voice/SpeechView.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/voice/SpeechModel.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {
namespace {

constexpr TalkPictures desktopPictures{"csb/game/gameMenu/talk/talk_", {"select", "normal"}};

}  // namespace

SpeechView::SpeechView() : SpeechWindow(desktopLook, desktopPictures) {}
SpeechAuthView::SpeechAuthView() : SpeechAuthWindow(desktopLook, desktopPictures) {}

void SpeechView::offerRightTip() {
  // A press has nothing to do here, as the tip comes from the mouse's movement.
  onPressed(ownMicPath, [] {});
  UITools::addMouseMoveStopPropagation(ownState_, [this](Widget*, bool over) {
    if (!over) return;
    std::string text = GSET::text(TextKey::talk_guild_voice_normal);
    // Asked each time the mouse enters, so the added text follows the current right to speak.
    if (!maySpeak()) text += GSET::text(TextKey::talk_guild_voice_forbid);
    showRightTip(text);
  });
}

}  // namespace GGAME
