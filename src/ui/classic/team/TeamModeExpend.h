// The list that drops down from the team panel's rule for finds.
#pragma once

#include <vector>

#include "widget/button/TouchableSprite.h"

namespace GGAME {

/// A choice hides it, and so does a press beside it.
class TeamModeExpend : public GCORE::TouchableSprite {
 public:
  using Texts = std::vector<std::string>;

  static engine::RefPtr<TeamModeExpend> create(float width, const Texts& texts) {
    return engine::create<TeamModeExpend>(width, texts);
  }
  using TouchableSprite::init;
  bool init(float width, const Texts& texts);  // hidden

  std::function<void(int index)> onItemClick;

 private:
  void mouseUp(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;

  int count_ = 0;
};

}  // namespace GGAME
