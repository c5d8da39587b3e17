/*
 * Tests CoverSprite, a frame that shows an item and can be clicked. The tests on the stage swap
 * items and send taps and slides, with heard() passing the time that the animations and the pause
 * between clicks need. The last test draws two icons and compares their pixels, one of them with a
 * finger on it.
 */
#include "engine/base/clock.h"
#include "support/Stage.h"
#include "support/TempPictures.h"
#include "widget/picture/CoverSprite.h"

using namespace engine;
using namespace GGAME;

namespace {

struct ItemSprites : Stage {
  ItemSprites() {
    pictures.add("frame.png", 40, 40);
    pictures.add("sabre.png", 20, 20);
    Clock::hold(1'000'000);
  }
  ~ItemSprites() override { Clock::release(); }

  // The scene holds the icon after the return, so the bare pointer is good until the icon is taken
  // out of it.
  template <class T>
  T* place(RefPtr<T> icon) {
    icon->setPosition(100, 100);
    scene()->addChild(icon);
    return icon;
  }
  TempPictures pictures;
};

using IconPictures = PictureTest;

}  // namespace

TEST_F(ItemSprites, ShowOneItemInTheMiddleOfTheirFrame) {
  const auto icon = CoverSprite::create("frame.png");
  icon->inset = 4;
  icon->setItem("sabre.png");
  const int children = icon->childCount();
  icon->setItem(Sprite::create("sabre.png")->spriteFrame());
  EXPECT_EQ(icon->childCount(), children) << "the item before is gone";
  const Node* item = icon->childAt(0);
  EXPECT_EQ(item->position(), (Vec2{20, 20}));
  // The inset leaves (40 - 2 * 4) / 40 of the frame. Filling those 32 with the 20 wide picture
  // would give 1.6.
  EXPECT_FLOAT_EQ(item->scale(), 0.8f);
  icon->setItem("missing.png");
  EXPECT_EQ(icon->childCount(), children - 1);
  EXPECT_FALSE(CoverSprite::create("missing.png"));
}

TEST_F(ItemSprites, ArePressedOnceInHalfASecond) {
  auto* icon = place(CoverSprite::create("frame.png"));
  icon->onClick = [this] { notes += "clicked "; };
  heardOfTap({500, 500});
  EXPECT_EQ(heardOfTap({100, 100}), "clicked ") << "taps beside it don't count";
  heard(0.3f);
  EXPECT_EQ(heardOfTap({100, 100}), "");
  heard(0.3f);
  // This is 0.6 after the click that counted but 0.3 after the refused tap, which therefore does
  // not start the pause anew.
  EXPECT_EQ(heardOfTap({100, 100}), "clicked ");
  heard(0.6f);
  // The icon leaves the scene while its own click is being handled.
  icon->onClick = [icon] { icon->removeFromParent(); };
  heardOfTap({100, 100});
  EXPECT_EQ(scene()->childCount(), 0);
}

TEST_F(ItemSprites, SpringBackWhenTheFingerSlidesOff) {
  auto* icon = place(CoverSprite::create("frame.png"));
  icon->onClick = [this] { notes += "clicked "; };
  icon->setRotateBg(true);
  Input::touchBegan(0, {100, 100});
  heard(), heard(0.1f);
  EXPECT_FLOAT_EQ(icon->scale(), 0.92f);
  Input::touchMoved(0, {200, 100});
  Input::touchEnded(0, {200, 100});
  EXPECT_EQ(heard(), "");
  heard(0.1f);
  EXPECT_FLOAT_EQ(icon->scale(), 1);
  EXPECT_EQ(icon->childAt(0)->rotation(), 0) << "the ground only turns with a click";
  heard(0.5f), heardOfTap({100, 100}), heard(0.5f);
  EXPECT_FLOAT_EQ(icon->childAt(0)->rotation(), 180);
}

TEST_F(IconPictures, DarkenUnderTheFinger) {
  auto ground = Node::create();
  ground->setScale(3);
  auto calm = CoverSprite::create("ui/slot.png"), pressed = CoverSprite::create("ui/slot.png");
  // Scaled by 3 the icons stand at x 600 and 900, where the pixels are read.
  float x = 100;
  for (CoverSprite* icon : {calm.get(), pressed.get()}) {
    icon->inset = 8;
    icon->setItem("skill/fire.png");
    icon->setPosition(x += 100, 100);
    ground->addChild(icon);
  }
  show(ground);
  EXPECT_EQ(at(900, 330).r, at(600, 330).r);
  Input::touchBegan(0, {900, 300});
  Director::step(0);
  // The picture from show() dates from before the touch, so a new one is taken.
  picture_ = Director::capture();
  save("icons");
  EXPECT_LT(at(900, 330).r, at(600, 330).r);
  EXPECT_EQ(at(900, 370).r, at(600, 370).r) << "the shade has the item's shape";
}
