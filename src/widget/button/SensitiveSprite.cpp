/*
 * Shows a picture as a window whose hits depend on its pixels, and forwards presses to its
 * CloseArea. Mouse and touch take separate ways in but both end in onCloseUp, which hides the
 * window and then calls onClosed.
 */
#include "widget/button/SensitiveSprite.h"

#include <cmath>

#include "res/GTzFloorVoiceMgr.h"

using namespace engine;

bool SensitiveSprite::init() { return TouchableSprite::init() && updateFile(file_); }

bool SensitiveSprite::updateFile(Str file) {
  auto texture = Textures::load(file);
  // On failure the former texture and mask both stay, so they still match each other.
  if (!texture) return false;
  pixels_.setFile(file);
  return initWithTexture(texture);
}

bool SensitiveSprite::inBlank(Vec2 own) const {
  const bool whole = own.x == std::trunc(own.x) && own.y == std::trunc(own.y);  // others are on no pixel
  // A point such as (12.5, 8) is never blank, whatever the mask holds.
  return whole && pixels_.isBlank(own, getContentSize().height);
}

bool SensitiveSprite::capturePoint(Vec2 world) {
  return TouchableSprite::capturePoint(world) && !inBlank(toLocal(world));
}

void SensitiveSprite::mouseDown(MouseEvent* event) {
  const Vec2 pointer = getTouchPoint(event);
  if (capturePoint(pointer) && closeArea_.isEnabled()) closeArea_.press(pointer);
}

void SensitiveSprite::mouseUp(MouseEvent* event) { onCloseUp(getTouchPoint(event)); }

bool SensitiveSprite::onTouchBegan(Touch* touch, Event* event) {
  // The inherited test also accepts a strip left of the sprite; capturePoint narrows that down to
  // the picture's own pixels.
  if (!TouchableSprite::onTouchBegan(touch, event) || !capturePoint(touch->location)) return false;
  event->stop();
  if (closeArea_.isEnabled()) closeArea_.press(touch->location);
  return true;
}

void SensitiveSprite::onTouchEnded(Touch* touch, Event*) { onCloseUp(touch->location); }

void SensitiveSprite::onCloseUp(Vec2 world) {
  // release() must run on every release while the button is enabled, also on a miss, as it takes
  // the pressed picture away.
  if (!closeArea_.isEnabled() || !closeArea_.release(world)) return;
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectClickButtonSmall();
  hide();
  if (onClosed) onClosed();
}
