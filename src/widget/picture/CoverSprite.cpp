/*
 * Turns an item picture into a button. A touch goes through press, which shrinks the icon and
 * shows the shade, then springBack, which undoes both, and click if the finger is lifted on the
 * icon. The shade is a translucent black rectangle clipped to the item's shape, so the item serves
 * both as child and as stencil.
 */
#include "widget/picture/CoverSprite.h"

#include "engine/base/clock.h"
#include "engine/scene/action.h"
#include "widget/GSpriteTool.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

namespace {
constexpr float pressInterval = 0.5f;  // seconds from one press to the next
}

bool CoverSprite::init(Str picture) {
  if (!ItemSprite::init(picture)) return false;
  const Size size = getContentSize();
  auto shade = Sprite::create();
  shade->setTextureRect({0, 0, size.width, size.height});
  shade->setColor(color::black);
  shade->setOpacity(50);
  shade->setAnchorPoint({0, 0});
  auto cover = ClippingNode::create();
  cover->addChild(shade);
  cover->setVisible(false);
  // Above the item at 10 and the turning background at 1.
  addChild(cover, 100);
  cover_ = cover;

  listen(TouchHandlers{.began =
                           [this](Touch* touch, Event* event) {
                             if (!press(touch->location)) return false;
                             event->stop();
                             return true;
                           },
                       .moved =
                           [this](Touch* touch, Event*) {
                             // The shade doesn't return if the finger does, but lifting it on the
                             // icon still clicks.
                             if (!GSpriteTool::touchInObjectSprite(this, touch)) cover_->setVisible(false);
                           },
                       .ended =
                           [this](Touch* touch, Event*) {
                             // Has to come before click, after which this object may be gone.
                             springBack();
                             if (GSpriteTool::touchInObjectSprite(this, touch)) click();
                           },
                       .cancelled = [this](Touch*, Event*) { springBack(); }});
  // Needs cover_, whose stencil it sets.
  setItem(picture);
  return true;
}

void CoverSprite::setItem(RefPtr<Sprite> item) {
  // The stencil is set first because the next line moves the pointer away.
  cover_->setStencil(item);
  place(std::move(item), 10);
}

void CoverSprite::setRotateBg(bool on) {
  rotateBg_ = on;
  if (on && !background_) {
    auto background = Sprite::create(framePicture_);
    background->setPosition(middle());
    addChild(background, 1);
    background_ = background;
  }
  if (background_) background_->setOpacity(on ? 255 : 0);
  // The sprite's own frame gives way to a child with the same picture, which can turn without
  // turning the item.
  setOpacity(on ? 0 : 255);
}

bool CoverSprite::press(Vec2 finger) {
  const int64_t now = Clock::now();
  if (!GSpriteTool::isVisible(this, 10) || !GSpriteTool::worldPosInNode(this, finger) ||
      float(now - lastPress_) < pressInterval * 1000)
    return false;
  lastPress_ = now;
  stopAllActions();
  runAction(Act::scaleTo(0.05f, 0.92f));
  cover_->setVisible(true);
  return true;
}

void CoverSprite::springBack() {
  cover_->setVisible(false);
  stopAllActions();
  runAction(Act::scaleTo(0.05f, 1));
}

void CoverSprite::click() {
  if (rotateBg_ && background_) background_->runAction(Act::rotateBy(pressInterval, 180));
  // A copy is called, so the function outlives this object if the call destroys it.
  if (const auto act = onClick) act();  // which may destroy this
}

}  // namespace GGAME
