/*
 * Reports scroll updates and size changes to one listener and then to the bar, once the base class
 * has handled them.
 */
#include "widget/scroll/GScrollViewExtend.h"

#include <algorithm>

using namespace engine;

namespace GGAME {

void GScrollViewExtend::scrollMouse(float delta) {
  // The container's y runs from this value at the top to 0 at the bottom: -700 for a view of 300
  // and content of 1000.
  const float lowest = getContentSize().height - innerContainerSize().height;
  if (lowest >= 0) return;
  const Vec2 now = innerContainerPosition();
  startAutoScroll({now.x, std::clamp(now.y + delta, lowest, 0.f)}, 0.1f, true);
}

void GScrollViewExtend::onSizeChanged() {
  ScrollView::onSizeChanged();
  report();
}

void GScrollViewExtend::updateScrollBar(Vec2 outOfBoundary) {
  ScrollView::updateScrollBar(outOfBoundary);
  report();
}

void GScrollViewExtend::report() {
  const auto listener = listener_;
  if (listener) listener(this);
  if (auto* bar = barExtend.get()) bar->onScrolled();
}

}  // namespace GGAME
