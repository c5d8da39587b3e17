// What the widgets and the models ask of the interface that is running: its tips, its dialogs, its stack of windows.
#pragma once

#include <string>

#include "engine/base/types.h"

namespace GGAME {

/// The root of each family of windows derives from it and tells when it runs. Without one the calls do nothing.
class UIRoot {
 public:
  static UIRoot* getInstance() { return running_; }  // never null
  static void setInstance(UIRoot* root) { running_ = root ? root : &nobody_; }

  constexpr UIRoot() = default;
  virtual ~UIRoot() {
    if (running_ == this) running_ = &nobody_;
  }
  UIRoot(const UIRoot&) = delete;
  UIRoot& operator=(const UIRoot&) = delete;

  virtual void closeTip() {}                                   // the one-line tip
  virtual void closeTipDialog() {}                             // the tip about goods or a skill
  virtual void updateLobalZOrder(engine::Node* /*window*/) {}  // raises it above the others
  virtual void closeViewUpdateLobalZOrder() {}                 // a window was closed
  virtual void openSureDialog(const std::string& /*text*/) {}  // says it, with one button
  virtual void appendDialog(engine::Node* /*dialog*/) {}       // shows it in place of the one before, as the next
  virtual void appendInputDialog(engine::Node* /*dialog*/) {}

 private:
  static UIRoot nobody_;
  static UIRoot* running_;
};

}  // namespace GGAME
