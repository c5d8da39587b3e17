#include "res/GResMgr.h"

#include "base/Pending.h"

namespace GRES {

struct GResMgr::Impl {};

GResMgr::GResMgr() = default;
GResMgr::~GResMgr() = default;

GResMgr* GResMgr::getInstance() {
  static auto* only = new GResMgr;
  return only;
}

void GResMgr::update(float /*dt*/) { PENDING(); }
int GResMgr::getProgress(int&, int&, int&, int&) {
  PENDING();
  return 0;
}
void GResMgr::initResourceMapping() { PENDING(); }
void GResMgr::loadServerResource(std::function<void()>) { PENDING(); }
void GResMgr::loadIndexResource(std::function<void(bool, bool)>) { PENDING(); }
void GResMgr::loadDefaultRoleResource() { PENDING(); }
void GResMgr::loadBgResource() { PENDING(); }
engine::SpriteFrame* GResMgr::getGoodsSpriteBig(const std::string&) {
  PENDING();
  return nullptr;
}

}  // namespace GRES
