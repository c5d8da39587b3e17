// What the two windows of the voice chat share: marks that are on or off, and controls that act when pressed.
#pragma once

#include "ui/common/WindowFrame.h"

namespace GMODEL {
class SpeechModel;
}

namespace GGAME {

struct TalkPictures {
  struct Pair {
    const char *on, *off;
  };
  const char* prefix;
  Pair mode;
  Pair channel{"channel_select", "channel_normal"}, mic{"mic_on", "mic_off"};
};

class TalkFrame : public WindowFrame {
 public:
  TalkFrame(const Look& look, const TalkPictures& pictures) : WindowFrame(look), pictures(pictures) {}

 protected:
  static GMODEL::SpeechModel* model();
  bool buildTalk(const std::string& layout, const std::string& name);
  void onPressed(const std::string& path, Act act);
  void showMark(engine::ImageView* mark, TalkPictures::Pair pair, bool on) const;

  const TalkPictures& pictures;
};

}  // namespace GGAME
