#include "res/GTextureLoader.h"

#include "base/GTime.h"

namespace GRES {

namespace {

/// The pictures of the map and its figures keep hard pixels when it is scaled.
bool hasHardPixels(const GResUnit& unit) {
  for (const char* word : {"Map", "Monster", "Role"}) {
    if (unit.key.find(word) != std::string::npos) return true;
  }
  return false;
}

}  // namespace

void GTextureLoader::push(GResUnit* unit) {
  unit->progress = 0;
  unit->total = 100;
  unit->error = GResError::None;
  units_.push_back(unit);
}

/// The blocks of a map, and figures that go by several names, bring the same pages: these are held once.
engine::RefPtr<engine::Texture> GTextureLoader::textureOf(const GImageUnit& page, bool hardPixels) {
  std::erase_if(made_, [](const auto& entry) { return !entry.second.get(); });
  auto& known = made_[{page.digest, hardPixels}];
  if (known.get()) return known.get();
  const auto texture = engine::Texture::create(page.image);
  if (texture && hardPixels) texture->setNearest(true);
  known = texture.get();
  return texture;
}

GResUnit* GTextureLoader::update(int64_t until) {
  if (units_.empty()) return nullptr;
  GResUnit* unit = units_.front();
  for (GImageUnit& page : unit->pages) {
    if (!page.image) continue;
    if (GBASE::GTime::getCurrentTick() >= until) return nullptr;
    page.texture = textureOf(page, hasHardPixels(*unit));
    page.image = nullptr;
    if (!page.texture) {
      unit->error = GResError::Picture;
      break;
    }
  }
  units_.pop_front();
  return unit;
}

}  // namespace GRES
