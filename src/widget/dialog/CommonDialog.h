// The classic message box: a text, and one or two buttons.
#pragma once

#include "engine/scene/label.h"
#include "engine/ui/button.h"
#include "widget/Dialogs.h"
#include "widget/button/UISprite.h"

namespace GGAME {

enum TipType { TIP_CONFIRM, TIP_CONFIRM_CANCEL, TIP_CONFIRM_CANCEL_2 };

class CommonDialog : public GCORE::UISprite {
 public:
  static engine::RefPtr<CommonDialog> create() { return engine::create<CommonDialog>(); }
  static engine::RefPtr<CommonDialog> create(Notice notice);  // or null, as the next
  static engine::RefPtr<CommonDialog> create(Question question);
  bool init() override;

  void setTips(engine::Str text);
  void setTipType(TipType type);
  void show() override;  // by the running classic interface, if there is one
  void dismiss();        // lets go of the callbacks

  std::function<void()> confirmCallback, cancelCallback;

  void onConfirmClick() { answer(confirmCallback); }
  void onCancelClick() { answer(cancelCallback); }
  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseUp(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;

 private:
  void answer(std::function<void()>& callback);

  bool byOthers_ = false;     // then digits are for the belt,
  bool leavesEnter_ = false;  // and Enter is for the chat
  engine::Label* tips_ = nullptr;
  engine::Button *confirm_ = nullptr, *cancel_ = nullptr;
};

}  // namespace GGAME
