/*
 * Keeps a list of areas with their texts and shows one shared tip for the first visible area under
 * the mouse. init has to come before add, which hides the tip.
 */
#include "ui/classic/hud/BarTips.h"

#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "widget/Kit.h"
#include "widget/dialog/PopTip.h"

using namespace engine;

namespace GGAME {

// The text is looked up when the tip is shown, not here; the key is kept as a pointer and must
// outlive the spot.
BarTips::Words BarTips::of(const char* textKey) {
  return [textKey] { return GSET::text(textKey); };
}

bool BarTips::init() {
  tip_ = kit::put(this, PopTip::create(), {});
  hideTips();
  return true;
}

void BarTips::add(Node* space, Rect area, Vec2 tipAt, Words words) {
  hideTips();
  spots_.push_back({space, area, tipAt, std::move(words)});
}

// Measures the control now, but in the control's own space, so the area follows it when it moves
// later.
void BarTips::addAbove(Node* control, const char* textKey) {
  const auto [width, height] = control->getContentSize();
  add(control, {0, 0, width, height}, {width / 2, height + 5}, of(textKey));
}

void BarTips::showTipAt(Vec2 world) {
  const auto spot = std::ranges::find_if(spots_, [world](const Spot& one) {
    return one.space->isVisible() && one.area.contains(one.space->toLocal(world));
  });
  if (spot == spots_.end()) return hideTips();
  tip_->setTips(spot->words());
  tip_->setPosition(spot->space->toWorld(spot->tipAt));
  // Comes after the text and the position, since both decide whether the tip fits.
  kit::keepOnScreen(tip_);
  tip_->setVisible(true);
}

void BarTips::hideTips() { tip_->setVisible(false); }

}  // namespace GGAME
