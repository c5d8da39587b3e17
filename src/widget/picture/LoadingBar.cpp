/*
 * Stacks a percentage, a framed bar and a tip, and fills the bar by widening the visible part of
 * its picture. setProgress draws a value at once. setSmoothProgress only stores an aim, which
 * update approaches frame by frame until it reports the end through onFinish and hides the bar.
 */
#include "widget/picture/LoadingBar.h"

#include <algorithm>
#include <cstdio>

#include "engine/ui/imageview.h"
#include "widget/UITools.h"

namespace GGAME {
namespace {

constexpr float leftInset = 46, rightInset = 51, bottomInset = 8, capRightEdge = 144;  // of the frame's picture
constexpr float frameHeight = 42;
constexpr int progressWidth = 598, progressHeight = 12;
constexpr float fontSize = 18, lineMargin = 10;
constexpr float percentPerFrame = 0.9f;

// Rounded up to an even number: 46 + 598 + 51 = 695 becomes 696.
constexpr int evenWidth = (static_cast<int>(leftInset + progressWidth + rightInset) + 1) / 2 * 2;

}  // namespace

bool LoadingBar::init() {
  if (!Layout::init()) return false;
  setArrangement(Vertical);
  setContentSize({evenWidth, frameHeight + 2 * fontSize + 10});

  // The layout is vertical, so the order of adding is the order on the screen.
  percent_ = addLine(0, lineMargin);

  auto frame = engine::Layout::create();
  frame->setContentSize({evenWidth, frameHeight});
  auto ground = UITools::createImageView(
      frame, "preUI/loading_bg.png",
      {leftInset, bottomInset, capRightEdge - leftInset - rightInset, static_cast<float>(progressHeight)});
  ground->setContentSize({evenWidth, frameHeight});
  ground->setAnchorPoint({0, 0});
  if (auto progress = engine::Sprite::create("preUI/loading_progress.png")) {
    progress->setAnchorPoint({0, 0});
    progress->setPosition(leftInset, bottomInset);
    // Starts with no width, so the bar is empty until the first show.
    progress->setTextureRect({0, 0, 0, progressHeight});
    frame->addChild(progress);
    progress_ = progress;
  }
  addChild(frame);

  tip_ = addLine(lineMargin, 0);
  return true;
}

engine::Text* LoadingBar::addLine(float topMargin, float bottomMargin) {
  auto line = engine::Text::create("", "fonts/simsun.ttc", fontSize);
  line->setTextColor(engine::color::black);
  line->setGravity(engine::GravityCenterHorizontal);
  line->setMargin(0, topMargin, 0, bottomMargin);
  UITools::rectifyTextFont(line);
  addChild(line);
  return line;
}

void LoadingBar::setSmoothProgress(float done, float total) {
  done_ = done;
  total_ = total;
  smooth_ = true;
}

void LoadingBar::setProgress(int done, int total) {
  // 1 of 4 gives 25.0 % and 149 of 598 pixels. The product is taken in 64 bits, as 598 times a
  // done of some millions overflows an int.
  if (total > 0) show(100.f * done / total, static_cast<int>(int64_t{done} * progressWidth / total));
}

void LoadingBar::show(float percent, int pictureWidth) {
  char text[16];
  std::snprintf(text, sizeof text, "%.1f%%", percent);
  percent_->setString(text);
  if (progress_)
    progress_->setTextureRect({0, 0, static_cast<float>(std::min(pictureWidth, progressWidth)), progressHeight});
}

void LoadingBar::update(float /*dt*/) {
  if (!isVisible() || !smooth_ || total_ <= 0) return;
  // Taken before the step, so 100 % is drawn in one update and onFinish called in a later one.
  const bool wasComplete = current_ >= 100;
  // Rises by at most 0.9 an update, so 0 to 100 takes 112 updates; a lower aim is taken at once.
  current_ = std::min({done_ / total_ * 100, current_ + percentPerFrame, 100.f});
  show(current_, static_cast<int>(current_ / 100 * progressWidth));
  if (!wasComplete || !onFinish) return;
  const engine::RefPtr<LoadingBar> held(this);
  // A copy, since the callback may also replace onFinish while it runs.
  const auto finish = onFinish;  // which may take the bar away
  finish();
  // Hiding also stops further updates, and with them further calls of onFinish.
  setVisible(false);
}

}  // namespace GGAME
