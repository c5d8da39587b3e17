/*
 * Asks for a block's pictures on first use and looks them up by a name built from kind, set and
 * number.
 */
#include "world/map/GMapBlock.h"

#include <cstdio>

#include "res/GResMgr.h"

namespace GCORE {

void GMapBlock::loadResourceAsync() {
  if (!resource_) resource_ = GRES::GResMgr::getInstance()->getMapResource(mapName, index);
}

bool GMapBlock::getResourceLoaded() {
  loadResourceAsync();
  return resource_.isLoaded();
}

// False as long as nothing has been asked for.
bool GMapBlock::hasGivenUp() const { return resource_ && !resource_.isLoaded() && !resource_->isOnItsWay(); }

engine::SpriteFrame* GMapBlock::getSpriteFrameBg(const std::string& name) {
  return getResourceLoaded() ? resource_->getSprite(name) : nullptr;
}

// Set 0 bears no number and the others count from 2: set 2, number 5 gives "Tiles3_0005.png".
engine::SpriteFrame* GMapBlock::getSprite(const char* kind, int set, int number) {
  char text[48];
  if (set == 0)
    snprintf(text, sizeof text, "%s_%04d.png", kind, number);
  else
    snprintf(text, sizeof text, "%s%d_%04d.png", kind, set + 1, number);
  static std::string name;  // keeps its room from one call to the next: this runs while the view scrolls
  name = text;
  return getSpriteFrameBg(name);
}

}  // namespace GCORE
