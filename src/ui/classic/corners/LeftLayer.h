// The left edge, with the tabs for the team, the tasks and the skills.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {


class LeftLayer : public engine::Layer {
 public:
  bool init() override;

};

}  // namespace GGAME
