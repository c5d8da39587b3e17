/*
 * Gives the shared voice windows their touch style and pictures, and adds a tip about the right to
 * speak.
 */
#include "ui/touch/voice/SpeechViewMobile.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {
namespace {

constexpr TalkPictures touchPictures{"csbMobile/game/gameMenu/talk/mobile_talk_", {"mode_on", "mode_off"}};

}  // namespace

SpeechViewMobile::SpeechViewMobile() : SpeechWindow(touchLook, touchPictures) {}
SpeechAuthViewMobile::SpeechAuthViewMobile() : SpeechAuthWindow(touchLook, touchPictures) {}

void SpeechViewMobile::offerRightTip() {
  onClick(ownMicPath, [this] {
    // The right is checked at each tap, so the tip follows changes made while the window is open.
    showRightTip(GSET::text(maySpeak() ? TextKey::talk_guild_voice_normal : TextKey::talk_guild_voice_forbid));
  });
}

}  // namespace GGAME
