// The tip about goods or a skill: pages side by side, which are used again and again.
#pragma once

#include "ui/common/tip/TipDialogView.h"

namespace GGAME {

class TipDialog final : public engine::Widget, public TipBuilder {
 public:
  explicit TipDialog(const TipStyle& style);

  void startDialog() override;
  TipDialogView* createDialogView(int width) override;
  void updateDialog() override;
  Node* getNode() override { return this; }
  int getDialogWidth() const { return int(boundingBox().width); }  // on the screen

 private:
  const TipStyle& style_;
  std::vector<TipDialogView*> pages_;
  size_t usedCount_ = 0;
};

/// At the upper right corner of the cell; at its left where the screen ends too soon. Null is passed over.
void placeTipBeside(engine::Node* tip, const engine::Node* cell);

}  // namespace GGAME
