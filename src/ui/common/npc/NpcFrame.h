// An empty frame into which the small pages that the server describes are built.
#pragma once

#include "ui/common/LaidOut.h"
#include "widget/AnswerKeys.h"

namespace GGAME {

class NpcFrame : public LaidOut {
 public:
  using LaidOut::LaidOut;
  bool init() override;

  /// Empty: the caller builds into it, and is its user until it is closed or another opens it.
  engine::Widget* getBgNodeAndOpenDialog(Act close, const void* user = nullptr, AnswerKeys::Answer enter = {});
  bool isUsedBy(const void* user) const { return isVisible() && user == user_; }
  void removeAllChildDialog();  // hides it without calling back
  void closeDialog();

 private:
  engine::Widget *frame_ = nullptr, *content_ = nullptr;
  Act close_;
  AnswerKeys::Answer enter_;
  const void* user_ = nullptr;
};

}  // namespace GGAME
