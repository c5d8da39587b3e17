// A bar with arrows and a thumb that scrolls a view. It doesn't follow the view when that is scrolled otherwise.
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/imageview.h"
#include "engine/ui/scrollview.h"

namespace GGAME {

class CustomScrollBar : public engine::Layout {
 public:
  static engine::RefPtr<CustomScrollBar> create() { return engine::create<CustomScrollBar>(); }
  bool init() override;  // with the usual pictures
  virtual bool init(engine::Str background, engine::Str thumb, engine::Str downNormal, engine::Str downPressed,
                    engine::Str upNormal, engine::Str upPressed);
  void addScrollerThumbTwoSprite(engine::Str file);  // shown while the thumb is held
  void setHeight(int height);
  void computeAllHeight();  // after the view's content or stepDivisor has changed

  enum Direction { Up, Down };
  void doScroll(int direction);  // one step

  uint16_t barWidth = 16, thumbOffsetX = 0;  // both to be set before init()
  int stepDivisor = 20;                      // how much of the content a step is
  engine::WeakPtr<engine::ScrollView> scrollView;

 private:
  engine::Button* addArrow(engine::Str normal, engine::Str pressed, Direction direction);
  void listenToInput();
  bool isHit(engine::Vec2 world);
  bool touchBegan(engine::Vec2 world);
  void touchMoved(engine::Vec2 world);
  void holdThumb(bool held);
  void moveThumb(float y);
  void onScroll();
  float lowest() const;  // places of the thumb's upper edge
  float highest() const;

  engine::ImageView* background_ = nullptr;
  engine::Button *up_ = nullptr, *down_ = nullptr;
  engine::Sprite *thumb_ = nullptr, *thumbPressed_ = nullptr;
  int height_ = 200, trackLength_ = 0;
  float step_ = 0;
  bool dragging_ = false;
  bool pressed_ = false;  // by the mouse; the release of another press is for whom that was on
  float grip_ = 0;        // from the finger up to the thumb's upper edge
};

}  // namespace GGAME
