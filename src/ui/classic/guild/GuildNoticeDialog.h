// Where a master writes the guild's new notice. Nothing reaches what lies below it.
#pragma once

#include "widget/button/UISprite.h"

namespace CE {
class GMyMultiEdit;
}

namespace GGAME {

class GuildNoticeDialog : public GCORE::UISprite {
 public:
  using UISprite::init;
  bool init() override;
  void show() override;
  void close() override { removeFromParent(); }
  void onConfirmClick();

  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseUp(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override;

  std::function<void(const std::string& notice)> confirmCallback;  // never gets an empty one

 private:
  bool stop(engine::Event* event);  // while in sight

  CE::GMyMultiEdit* edit_ = nullptr;
};

}  // namespace GGAME
