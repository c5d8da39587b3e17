#include "ui/desktop/voice/SpeechView.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/voice/SpeechModel.h"
#include "ui/desktop/DesktopLook.h"
#include "widget/UIRoot.h"

namespace GGAME {
namespace {

constexpr TalkPictures desktopPictures{"csb/game/gameMenu/talk/talk_", {"select", "normal"}};

}  // namespace

SpeechView::SpeechView() : SpeechWindow(desktopLook, desktopPictures) {}
SpeechAuthView::SpeechAuthView() : SpeechAuthWindow(desktopLook, desktopPictures) {}

void SpeechView::offerRightTip() {
  onPressed(ownMicPath, [] {});
  UITools::addMouseMoveTipDialogLayout(need("panel/container"), [this](int x, int y) {
    const bool isOnIt = model()->curChannel == ChannelType::Guild && ownState_->isVisible() &&
                        ownState_->boundingBox().contains({float(x), float(y)});
    if (!isOnIt) return UIRoot::getInstance()->closeTip();
    std::string text = GSET::text(TextKey::talk_guild_voice_normal);
    if (!maySpeak()) text += GSET::text(TextKey::talk_guild_voice_forbid);
    showRightTip(text);
  });
}

}  // namespace GGAME
