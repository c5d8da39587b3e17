// The box in which an NPC asks something: its texts, perhaps a line to type in, and two buttons.
#pragma once

#include "engine/scene/sprite.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

class GNPCCommonDialog : public engine::Sprite {
 public:
  static engine::RefPtr<GNPCCommonDialog> create() { return engine::create<GNPCCommonDialog>(); }
  bool init() override;

  void addInputBox(int x, int y, int mode);
  void addLabel(const engine::RefPtr<Node>& label) { content_->addChild(label); }
  void setButtonQuitHide(bool visible) { cancel_->setVisible(visible); }
  void show();  // in place of the input dialog before it
  void dismiss() { removeFromParent(); }

  std::function<void(const std::string& typed)> confirmAction;

  void onConfirmClick();
  void onCancelClick();

 private:
  Node *content_ = nullptr, *backing_ = nullptr, *cancel_ = nullptr;
  CE::GMyInputBox* input_ = nullptr;
};

using GNPCDialogBox = GNPCCommonDialog;

}  // namespace GGAME
