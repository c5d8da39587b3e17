#include "world/map/GMapBlock.h"

#include "base/GString.h"
#include "res/GResMgr.h"

namespace GCORE {

void GMapBlock::loadResourceAsync() {
  if (resource_) return;
  resource_ = GRES::GResMgr::getInstance()->getMapResource(mapName, index);
  resource_->addRef();
}

bool GMapBlock::getResourceLoaded() {
  loadResourceAsync();
  return resource_->state == GRES::GResState::Loaded;
}

void GMapBlock::clearResource() {
  if (resource_) resource_->deleteRef();
  resource_ = nullptr;
}

engine::SpriteFrame* GMapBlock::getSpriteFrameBg(const std::string& name) {
  return getResourceLoaded() ? resource_->getSprite(name) : nullptr;
}

engine::SpriteFrame* GMapBlock::getSprite(const char* kind, int set, int number) {
  GBASE::GString name(kind);
  if (set > 0) name.text += std::to_string(set + 1);
  name.text += '_';
  name.append(number, 4);
  return getSpriteFrameBg(name.text + ".png");
}

}  // namespace GCORE
