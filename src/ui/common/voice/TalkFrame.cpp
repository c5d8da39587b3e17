/*
 * Builds the frame of the voice windows, binds their controls and draws their marks from the
 * picture names in pictures.
 */
#include "ui/common/voice/TalkFrame.h"

#include "model/ModelManager.h"

namespace GGAME {

GMODEL::SpeechModel* TalkFrame::model() { return GMODEL::models()->getSpeechModel(); }

bool TalkFrame::buildTalk(const std::string& layout, const std::string& name) {
  if (!build({.layout = layout, .anchor = {0.5f, 0.5f}, .escape = false, .draggable = true})) return false;
  setName(name);
  return true;
}

// The action runs when the touch begins, not on release, and before the sound.
void TalkFrame::onPressed(const std::string& path, Act act) {
  const auto began = [act = std::move(act)](Widget*) {
    act();
    UITools::playClick(UITools::SoundSmall);
  };
  UITools::addNodeTouchListener(need(path), began, {}, {});
}

// The parts are simply joined: the channel pair gives the prefix, "channel_select" and ".png" when
// on.
void TalkFrame::showMark(engine::ImageView* mark, TalkPictures::Pair pair, bool on) const {
  mark->setPicture(std::string(pictures.prefix) + (on ? pair.on : pair.off) + ".png");
}

}  // namespace GGAME
