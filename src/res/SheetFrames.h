// Cuts the pages of a sprite sheet into frames, as their descriptions say.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/gfx/spriteframe.h"
#include "engine/io/value.h"

namespace GRES {

/// Names that are there already keep their frames.
void addSpriteFramesWithDictionary(const engine::ValueMap& description, engine::RefPtr<engine::Texture> texture,
                                   std::map<std::string, engine::RefPtr<engine::SpriteFrame>>& frames);

}  // namespace GRES
