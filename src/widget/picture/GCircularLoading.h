// The spinner over everything: while it is visible, nothing beneath gets any input.
#pragma once

#include "engine/ui/layout.h"

namespace GGAME {

class GCircularLoading : public engine::Layout {
 public:
  static engine::RefPtr<GCircularLoading> create() { return engine::create<GCircularLoading>(); }
  bool init() override;

 private:
  void swallow(engine::Event* event);
};

}  // namespace GGAME
