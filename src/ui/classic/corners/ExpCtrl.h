// The bar of experience, in seven parts.
#pragma once

#include "engine/ui/layout.h"

namespace CE {
class GLableOutline;
}

namespace GGAME {

class ExpCtrl : public engine::Layout {
 public:
  bool init() override;
  void setExp(int64_t current, int64_t most);

 private:
  Node* gained_ = nullptr;
  CE::GLableOutline* amount_ = nullptr;
};

}  // namespace GGAME
