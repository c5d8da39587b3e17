// An empty frame into which the small pages that the server describes are built.
#pragma once

#include "ui/common/LaidOut.h"

namespace GGAME {

class NpcFrame : public LaidOut {
 public:
  using LaidOut::LaidOut;
  bool init() override;

  engine::Widget* getBgNodeAndOpenDialog(Act close);  // empty: the caller builds into it
  void removeAllChildDialog();                        // hides it without calling back
  void closeDialog();

 private:
  engine::Widget *frame_ = nullptr, *content_ = nullptr;
  Act close_;
};

}  // namespace GGAME
