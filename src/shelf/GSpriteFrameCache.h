// Not in the program: sprite frames by name, read from the property lists of sprite sheets.
#pragma once

#include <map>
#include <string>

#include "engine/gfx/spriteframe.h"
#include "engine/io/value.h"

namespace GASSIST {

/// A name keeps its first frame.
class GSpriteFrameCache {
 public:
  virtual ~GSpriteFrameCache() = default;
  void addSpriteFramesWithFile(const std::string& plist, engine::Texture* texture);
  void addSpriteFramesWithDictionary(const engine::ValueMap& map, engine::Texture* texture, const std::string& plist);
  engine::SpriteFrame* getSpriteFrameByName(const std::string& name) const;  // null when unknown

 private:
  std::map<std::string, engine::RefPtr<engine::SpriteFrame>> frames_;
};

}  // namespace GASSIST
