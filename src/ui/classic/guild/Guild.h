// The guild's window for the mouse and for fingers.
#pragma once

#include "ui/classic/guild/GuildBase.h"

namespace GGAME {

class Guild : public GuildBase {};

class GuildMobile : public GuildBase {
 public:
  /// The close button takes fingers beyond the picture, too.
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override {
    return isCloseTouched(touch, event) || GuildBase::onTouchBegan(touch, event);
  }
};

}  // namespace GGAME
