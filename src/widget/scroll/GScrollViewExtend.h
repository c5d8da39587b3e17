// A scroll view that tells a drawn bar and a listener of every movement.
#pragma once

#include "widget/scroll/GScrollViewBarExtend.h"

namespace GGAME {

class GScrollViewExtend : public engine::ScrollView {
 public:
  static engine::RefPtr<GScrollViewExtend> create() { return engine::create<GScrollViewExtend>(); }
  void addScrollListener(std::function<void(engine::Widget*)> listener) { listener_ = std::move(listener); }
  virtual void scrollMouse(float delta);  // smoothly

  void onSizeChanged() override;
  void updateScrollBar(engine::Vec2 outOfBoundary) override;

  engine::WeakPtr<GScrollViewBarExtend> barExtend;

 private:
  void report();
  std::function<void(engine::Widget*)> listener_;
};

}  // namespace GGAME
