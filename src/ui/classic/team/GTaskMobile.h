// A framed panel that slides out at the left of the touch HUD. As the list of tasks it stays empty.
#pragma once

#include "engine/ui/layout.h"

namespace GGAME {

class GTaskMobile : public engine::Layout {
 public:
  static engine::RefPtr<GTaskMobile> create() { return engine::create<GTaskMobile>(); }
  bool init() override;  // hidden, beyond the edge

 protected:
  static void addGlass(engine::Node* parent, engine::Rect box);
};

}  // namespace GGAME
