// The second form of an NPC's talk: texts that each have their own place, colour and size.
#pragma once

#include <functional>
#include <optional>

#include "engine/io/json.h"
#include "engine/scene/node.h"

namespace GGAME {

/// Makes those of one page, in their order: a text may go on where the one before it ends.
class PlacedTexts {
 public:
  using Run = std::function<void(const std::string& command)>;

  explicit PlacedTexts(Run run) : run_(std::move(run)) {}
  engine::RefPtr<engine::Node> make(const engine::Json& item);

 private:
  engine::Vec2 placeOf(const engine::Json& item, float width, float anchorX);

  const Run run_;
  std::optional<float> flow_;  // where the next text that follows begins
};

}  // namespace GGAME
