/*
 * Draws the experience as layers kept in order by their z: black ground, green bar, fences, then
 * the text. After init only the green bar's width and the text change, both in setExp.
 */
#include "ui/classic/corners/ExpCtrl.h"

#include <algorithm>

#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/corners/Gauge.h"
#include "widget/Kit.h"
#include "widget/text/GLableOutline.h"

namespace GGAME {
namespace {

constexpr float width = 353, barHeight = 14, inset = 3, partWidth = 50;
constexpr int parts = 7;

}  // namespace

bool ExpCtrl::init() {
  if (!Layout::init()) return false;
  setContentSize({width, 16});
  kit::stretched(this, corner::file("exp_black"), {.at = {0, 1}, .z = 1}, {width, barHeight});
  gained_ = kit::stretched(this, corner::file("exp_green"), {.at = {inset, 1}, .z = 50}, {0, barHeight});
  gained_->setName("gained");
  for (int part = 0; part < parts; ++part) {
    kit::picture(this, corner::file("exp_fence"), {.at = {partWidth * float(part), 0}, .z = 100});
  }
  amount_ = kit::outlined(this, "", {{width / 2, 1}, {0.5f, 0}, 200}, engine::color::white, 12, Screen::touchScale);
  return true;
}

void ExpCtrl::setExp(int64_t current, int64_t most) {
  constexpr double full = width - 2 * inset;
  // The full width is 353 - 2 * 3 = 347, so 50 of 200 gives 86.75, cut to 86. Without a maximum
  // nothing is divided: the bar is full for a positive value and empty otherwise. The clamp below
  // keeps values outside the range within the groove.
  const double gained = most ? full * double(current) / double(most) : current > 0 ? full : 0;
  gained_->setContentSize({float(int(std::clamp(gained, 0.0, full))), barHeight});
  amount_->setString(fractionText(current, most));
}

}  // namespace GGAME
