// What a player has just said, over the head.
#pragma once

#include <string>

#include "engine/scene/node.h"

namespace GCORE {

class PlayerSay : public engine::Node {
 public:
  bool init() override;
  void setString(const std::string& text, engine::Color4B color);  // shows it for five seconds
};

}  // namespace GCORE
