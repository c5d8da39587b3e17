// A bar with arrows and a thumb that scrolls a view. It doesn't follow the view when that is scrolled otherwise.
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/scrollview.h"

namespace GGAME {

class CustomScrollBar : public engine::Layout {
 public:
  bool init() override;  // with the usual pictures
  virtual bool init(engine::Str background, engine::Str thumb, engine::Str downNormal, engine::Str downPressed,
                    engine::Str upNormal, engine::Str upPressed);
  void addScrollerThumbTwoSprite(engine::Str file);  // shown while the thumb is held
  void setHeight(int height);
  void computeAllHeight();  // after the view's content or stepDivisor has changed

  enum Direction { Up, Down };
  void doScroll(int direction);  // one step

  uint16_t barWidth = 16, thumbOffsetX = 0;  // both before init()
  int stepDivisor = 20;                      // of the content, for each step
  engine::ScrollView* scrollView = nullptr;  // must outlive the bar's use

 private:
  engine::Button* addArrow(engine::Str normal, engine::Str pressed, Direction direction);
  void listenToInput();
  void judgeMoveTo(int direction, float y);
  void handleClickMove(engine::Vec2 own);
  void handleDragMove(engine::Vec2 own);
  void onScroll();
  void holdThumb(bool held);
  float thumbBottom() const;

  engine::Button *up_ = nullptr, *down_ = nullptr;
  engine::Sprite *thumb_ = nullptr, *thumbPressed_ = nullptr;
  int height_ = 200, trackLength_ = 0, scrollRange_ = 0;
  float step_ = 0;
  bool dragging_ = false;
  engine::Vec2 dragStart_, thumbStart_;
};

}  // namespace GGAME
