// A drawn bar that scrolls its view. It follows the view (a GScrollViewExtend) whose `barExtend` it is.
#pragma once

#include "engine/ui/imageview.h"
#include "engine/ui/scrollview.h"

namespace GGAME {

class GScrollViewBarExtend : public engine::Layout {
 public:
  static engine::RefPtr<GScrollViewBarExtend> create(engine::ScrollView* view, engine::Size size) {
    return engine::create<GScrollViewBarExtend>(view, size);
  }
  using Layout::init;
  bool init(engine::ScrollView* view, engine::Size size);

  // Its parts, each optional. The arrows come before the thumb. Names of pictures may be "".
  void createClickButton(engine::Str upNormal, engine::Str downNormal, engine::Str upPressed, engine::Str downPressed,
                         int pictureKind = engine::PictureFile);
  void createBackground(engine::Str file, int pictureKind = engine::PictureFile);
  void createBackground(engine::Str file, engine::Rect capInsets, int pictureKind = engine::PictureFile);
  void setBackgroundSize(engine::Size size);
  void createBarImage(engine::Str file, engine::Rect capInsets, engine::Size size,
                      int pictureKind = engine::PictureFile);
  void createBarImage(engine::Str file, engine::Str pressedFile, int pictureKind = engine::PictureFile);
  void createBarImageStartDir(bool atBottom);

  void onScrolled();
  void onTopClick(engine::Widget* /*sender*/) { step(Up); }
  void onBottonClick(engine::Widget* /*sender*/) { step(Down); }

  engine::WeakPtr<engine::ScrollView> scrollView;
  engine::ImageView *upButton = nullptr, *downButton = nullptr, *thumb = nullptr;  // the owner may move them

 private:
  enum Direction { Up = -1, Down = 1 };  // of the content's place
  engine::ImageView* createArrow(engine::Str normal, engine::Str pressed, int pictureKind, Direction direction);
  void pressArrow(engine::Widget* arrow, Direction direction);
  void step(Direction direction);
  void placeThumb();

  void listenToInput();
  bool isHit(engine::Vec2 world) const;
  void grab(engine::Vec2 world);
  void letGo();
  void handleDragMove(engine::Vec2 own);
  float hiddenHeight() const;  // of the content; 0 when all of it is in sight

  engine::ImageView* background_ = nullptr;
  float trackLength_ = 0, trackBottom_ = 0;  // of the thumb's centre
  bool dragging_ = false;
  bool pressed_ = false;  // by the mouse; the release of another press is for whom that was on
};

}  // namespace GGAME
