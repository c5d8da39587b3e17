// The root of the interface for mouse and keyboard.
#pragma once

#include "ui/common/root/GameRoot.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

class WorldView : public GameRoot {
 public:
  static engine::RefPtr<WorldView> create() { return engine::create<WorldView>(); }

  WorldView() : GameRoot(desktopLook) {}
  void closeTipDialog() override;

 private:
  MakeWindow makerOf(WindowId id) const override;
  void addHud() override;
  void addOverlays() override;
};

using WorldUIManager = RootHolder<WorldView>;

}  // namespace GGAME
