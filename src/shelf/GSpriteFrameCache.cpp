/*
 * Turns a property list into sprite frames kept by name. The file route finds the full path, reads
 * the map and hands it to the dictionary route, which fills frames_; a lookup searches only that
 * map and loads nothing.
 */
#include "shelf/GSpriteFrameCache.h"

#include "res/GFileUtilsWrap.h"
#include "res/SheetFrames.h"

namespace GASSIST {

void GSpriteFrameCache::addSpriteFramesWithFile(const std::string& plist, engine::Texture* texture) {
  auto* files = GRES::GFileUtilsWrap::getInstance();
  std::string path;
  engine::ValueMap map;
  files->Wrap_fullPathForFilename(plist, path);
  files->Wrap_getValueMapFromFile(path, map);
  addSpriteFramesWithDictionary(map, texture, plist);
}

void GSpriteFrameCache::addSpriteFramesWithDictionary(const engine::ValueMap& map, engine::Texture* texture,
                                                      const std::string& /*plist*/) {
  GRES::addSpriteFramesWithDictionary(map, texture, frames_);
}

engine::SpriteFrame* GSpriteFrameCache::getSpriteFrameByName(const std::string& name) const {
  const auto found = frames_.find(name);
  // Borrowed: the RefPtr in frames_ keeps the frame alive.
  return found == frames_.end() ? nullptr : found->second.get();
}

}  // namespace GASSIST
