// An empty frame into which the panels that the server describes are built.
#pragma once

#include "engine/ui/layout.h"
#include "widget/UITools.h"

namespace GGAME {

class NpcDialogViewMobile : public engine::Widget {
 public:
  static engine::RefPtr<NpcDialogViewMobile> create() { return engine::create<NpcDialogViewMobile>(); }
  bool init() override;
  engine::Widget* getBgNodeAndOpenDialog(UITools::Callback close);  // empty: the caller builds into it
  void removeAllChildDialog();                                      // hides it without calling back
  void closeDialog();
  void onListenerQuit(engine::Node* /*sender*/) { closeDialog(); }

 private:
  engine::Layout* frame_ = nullptr;
  engine::Widget* content_ = nullptr;
  UITools::Callback close_;
};

}  // namespace GGAME
