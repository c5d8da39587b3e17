// A progress bar with its percentage above and a tip below.
#pragma once

#include <functional>
#include <string>

#include "engine/ui/layout.h"
#include "engine/ui/text.h"

namespace GGAME {

class LoadingBar : public engine::Layout {
 public:
  static engine::RefPtr<LoadingBar> create() { return engine::create<LoadingBar>(); }
  bool init() override;

  void setSmoothProgress(float done, float total);  // the bar moves there by and by
  void setProgress(int done, int total);            // at once
  void setTips(const std::string& text) { tip_->setString(text); }
  void update(float dt) override;  // the owner calls it once a frame

  std::function<void()> onFinish;  // the frame after 100 % was shown; the bar then hides

 private:
  engine::Text* addLine(float topMargin, float bottomMargin);
  void show(float percent, int pictureWidth);

  engine::Sprite* progress_ = nullptr;
  engine::Text* percent_ = nullptr;
  engine::Text* tip_ = nullptr;
  bool smooth_ = false;
  float current_ = 0;
  float done_ = -1, total_ = -1;
};

}  // namespace GGAME
