// A drawn bar that scrolls its view and follows it.
#pragma once

#include "engine/ui/imageview.h"
#include "widget/GScrollViewExtend.h"

namespace GGAME {

// The bar is tied to one view, given when it is made. Its parts are children made by separate
// calls, so code that works with them can't take it for granted that they exist.
class GScrollViewBarExtend : public engine::Layout {
 public:
  static engine::RefPtr<GScrollViewBarExtend> create(GScrollViewExtend* view, engine::Size size) {
    return engine::create<GScrollViewBarExtend>(view, size);
  }
  using Layout::init;
  // Without the using line above, this overload would hide the init of Layout that takes no
  // arguments.
  bool init(GScrollViewExtend* view, engine::Size size);

  // Its parts, each optional; the thumb comes last
  void createClickButton(engine::Str upNormal, engine::Str downNormal, engine::Str upPressed, engine::Str downPressed,
                         int pictureKind = engine::PictureFile);
  void createBackground(engine::Str file, int pictureKind = engine::PictureFile);
  void createBackground(engine::Str file, engine::Rect capInsets, int pictureKind = engine::PictureFile);
  void setBackgroundSize(engine::Size size);
  void createBarImage(engine::Str file, engine::Rect capInsets, engine::Size size,
                      int pictureKind = engine::PictureFile);
  void createBarImage(engine::Str file, engine::Str pressedFile, int pictureKind = engine::PictureFile);
  void createBarImageStartDir(bool atBottom);

  void onScrolled(engine::Vec2 offset);
  void onTopClick(engine::Widget* sender);
  void onBottonClick(engine::Widget* sender);

  // Not owned: a plain pointer doesn't keep the view alive, so the bar must not be used once the
  // view is gone.
  GScrollViewExtend* scrollView = nullptr;
  // Null until the part is made, and for a bar without that part they stay null: test them before
  // use.
  engine::ImageView *upButton = nullptr, *downButton = nullptr, *thumb = nullptr;  // to be moved by the owner

 private:
  // Opposite signs of the same size, so a direction can also serve as a factor.
  enum Direction { Up = -1, Down = 1 };
  engine::ImageView* addArrow(engine::Str normal, engine::Str pressed, int pictureKind, Direction direction);
  void arrowTouched(engine::Widget* arrow, int touchKind, Direction direction);
  void pressArrow(engine::Widget* arrow, Direction direction);
  void releaseArrow(engine::Widget* arrow);
  void step(Direction direction);
  void placeThumb();
  void listenToInput();
  bool grab(engine::Vec2 world);
  void letGo();
  void handleDragMove(engine::Vec2 own);
  bool canScroll() const;

  engine::ImageView* background_ = nullptr;
  // Zero at first, so whoever divides by the length must rule that out.
  float trackLength_ = 0, trackBottom_ = 0;
  bool dragging_ = false;
};

}  // namespace GGAME
