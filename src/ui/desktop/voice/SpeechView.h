// The windows of the voice chat. The player's own mark is explained while the mouse rests on it.
#pragma once

#include "ui/common/voice/SpeechAuthWindow.h"
#include "ui/common/voice/SpeechWindow.h"

namespace GGAME {

class SpeechView : public SpeechWindow {
 public:
  SpeechView();
  static engine::RefPtr<SpeechView> create() { return engine::create<SpeechView>(); }

 private:
  void offerRightTip() override;
};

struct SpeechAuthView : SpeechAuthWindow {
  SpeechAuthView();
  static engine::RefPtr<SpeechAuthView> create() { return engine::create<SpeechAuthView>(); }
};

}  // namespace GGAME
