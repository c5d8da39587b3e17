// The row of function buttons. It hangs below the screen, and comes into view when the lower corners rise.
#pragma once

#include <vector>

#include "engine/ui/layout.h"
#include "ui/classic/root/PanelHost.h"

namespace GGAME {

class GBottonSetMobile : public engine::Layout {
 public:
  enum class State { Closed, Moving, Open };

  static engine::RefPtr<GBottonSetMobile> create() { return engine::create<GBottonSetMobile>(); }
  bool init() override;

  void openAction();  // or folds it
  State state() const { return state_; }
  void onClickItem(Panel panel) const;  // toggles it, but only while it is open

  std::vector<Node*> alsoRising;  // with its parent
  std::function<void(bool opens)> onSlide;

 private:
  State state_ = State::Closed;
};

}  // namespace GGAME
