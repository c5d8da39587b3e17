// One line in a frame that is as large as it.
#pragma once

#include "engine/ui/layout.h"
#include "engine/ui/text.h"

namespace GGAME {

class PopTip : public engine::Layout {
 public:
  static engine::RefPtr<PopTip> create() { return engine::create<PopTip>(); }
  bool init() override;
  void setTips(engine::Str text);

 private:
  engine::Text* text_ = nullptr;
  engine::Layout* inner_ = nullptr;
};

}  // namespace GGAME
