// The windows of the voice chat. A touch on the player's own mark explains it.
#pragma once

#include "ui/common/voice/SpeechAuthWindow.h"
#include "ui/common/voice/SpeechWindow.h"

namespace GGAME {

class SpeechViewMobile : public SpeechWindow {
 public:
  SpeechViewMobile();
  static engine::RefPtr<SpeechViewMobile> create() { return engine::create<SpeechViewMobile>(); }

 private:
  void offerRightTip() override;
};

struct SpeechAuthViewMobile : SpeechAuthWindow {
  SpeechAuthViewMobile();
  static engine::RefPtr<SpeechAuthViewMobile> create() { return engine::create<SpeechAuthViewMobile>(); }
};

}  // namespace GGAME
