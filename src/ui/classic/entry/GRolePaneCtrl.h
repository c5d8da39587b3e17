// Below a role's figure: its name, level and occupation, and the button that chooses it.
#pragma once

#include <array>

#include "engine/scene/label.h"
#include "engine/scene/layer.h"

namespace GGAME {

class GRolePaneCtrl : public engine::Layer {
 public:
  explicit GRolePaneCtrl(bool isRight) : isRight_(isRight) {}
  bool init() override;

  void setLabel(const std::string& name, int level, int occupation);
  void clearLabel();

 private:
  const bool isRight_;
  std::array<engine::Label*, 3> labels_{};
};

}  // namespace GGAME
