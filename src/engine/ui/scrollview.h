// A window onto a larger content that follows the finger.
#pragma once

#include "engine/ui/layout.h"

namespace engine {

enum : int { ScrollNone = 0, ScrollVertical = 1, ScrollHorizontal = 2, ScrollBoth = 3 };

struct ScrollView : Layout {
  static RefPtr<ScrollView> create();
  ScrollView();
  void setDirection(int direction);  // vertical at first
  void setBounce(bool bounce);       // off at first
  Layout* innerContainer() const;
  void setInnerContainerSize(Size size);
  Size innerContainerSize() const;
  void setInnerContainerPosition(Vec2 position);
  Vec2 innerContainerPosition() const;

  void jumpToTop();
  void jumpToBottom();
  void jumpToPercentVertical(float percent);
  void scrollToPercentVertical(float percent, float seconds, bool attenuated);
  void startAutoScroll(Vec2 innerPosition, float seconds, bool attenuated);
  virtual void stopScroll();      // all movement
  virtual void stopAutoScroll();  // all but the finger's
  virtual void updateScrollBar(Vec2 outOfBoundary);  // the hook for drawn bars and recycled rows
  void setScrollListener(std::function<void(ScrollView*)> listener);

  void setBarEnabled(bool enabled);  // on at first
  void setBarWidth(float width);     // 4
  void setBarOffset(Vec2 offset);    // (2, 2)
  void setBarColor(Color3B color);
};

}  // namespace engine
