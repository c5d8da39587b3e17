/*
 * Resolves a plist name to a path, reads the file into a value map and passes it on with the
 * texture and the name.
 */
#include "base/GSpriteFrameCache.h"

#include "base/Pending.h"
#include "res/GFileUtilsWrap.h"

namespace GASSIST {

void GSpriteFrameCache::addSpriteFramesWithFile(const std::string& plist, engine::Texture* texture) {
  auto* files = GRES::GFileUtilsWrap::getInstance();
  std::string path;
  engine::ValueMap map;
  files->Wrap_fullPathForFilename(plist, path);
  files->Wrap_getValueMapFromFile(path, map);
  addSpriteFramesWithDictionary(map, texture, plist);
}

void GSpriteFrameCache::addSpriteFramesWithDictionary(const engine::ValueMap&, engine::Texture*, const std::string&) {
  PENDING();
}

engine::SpriteFrame* GSpriteFrameCache::getSpriteFrameByName(const std::string& name) const {
  // find adds no entry for an unknown name, which gets null; a returned frame still belongs to the
  // cache.
  const auto found = frames_.find(name);
  return found == frames_.end() ? nullptr : found->second.get();
}

}  // namespace GASSIST
