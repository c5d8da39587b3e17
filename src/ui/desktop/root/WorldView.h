// The root of the interface for mouse and keyboard.
#pragma once

#include "ui/common/root/GameRoot.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

class WorldView : public GameRoot {
 public:
  static engine::RefPtr<WorldView> create() { return engine::create<WorldView>(); }

  WorldView();
  explicit WorldView(std::span<const WindowMaker> makers) : GameRoot(desktopLook, makers) {}
  void closeTipDialog() override;

 private:
  void addHud() override;
  void addOverlays() override;
};

using WorldUIManager = RootHolder<WorldView>;

}  // namespace GGAME
