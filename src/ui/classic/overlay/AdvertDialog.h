// What the server has to say before the game begins, and the button that begins it.
#pragma once

#include "engine/scene/sprite.h"

namespace GGAME {

class AdvertDialog : public engine::Sprite {
 public:
  bool init() override;
  void setContent(const std::string& text);  // a backslash ends a line
  void onConfirmClick();

 private:
  Node* lines_ = nullptr;
};

}  // namespace GGAME
