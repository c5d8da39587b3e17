// The classic question for one line of text.
#pragma once

#include "engine/scene/label.h"
#include "widget/Dialogs.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

class CommonInputDialogDelegate {
 public:
  virtual ~CommonInputDialogDelegate() = default;
  virtual void onInputCallback(const std::string& text) = 0;
};

class CommonInputDialog : public engine::Sprite {
 public:
  static engine::RefPtr<CommonInputDialog> create() { return engine::create<CommonInputDialog>(); }
  static engine::RefPtr<CommonInputDialog> create(Prompt prompt);  // or null
  bool init() override;

  void setTips(engine::Str text);
  void setMaxLength(int characters);
  void setInputType(int mode);
  void show();  // by the running classic interface, if there is one
  void dismiss() { removeFromParent(); }

  // Both get the text, unless it is empty.
  CommonInputDialogDelegate* inputDelegate = nullptr;
  std::function<void(const std::string& text)> inputCallback;

  void onConfirmClick();
  void onCancelClick();

 private:
  engine::Label* tips_ = nullptr;
  CE::GMyInputBox* input_ = nullptr;
};

}  // namespace GGAME
