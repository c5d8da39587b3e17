/*
 * Records for each id whether the player has it, and separately an animation for those with a
 * picture, so has() can be true where hasPicture() is false. Without a layer add() sets only the
 * bit, and a later add() with a layer can still supply the picture. All pictures are moved and
 * updated together, but arrange() leaves at most one visible.
 */
#include "world/actors/players/PlayerIcons.h"

#include "data/GLBufferMgr.h"
#include "model/settings/GControllerSettingMenu.h"
#include "world/Depth.h"
#include "world/actors/GRole.h"
#include "world/effects/GBufferAnimation.h"

namespace GCORE {

// Defined here, where GBufferAnimation is complete; the header only declares it, and the
// unique_ptr could not delete it there.
PlayerIcons::PlayerIcons() = default;
PlayerIcons::~PlayerIcons() = default;

void PlayerIcons::add(uint8_t id, GRole* role, engine::Node* layer) {
  ids_[id] = true;
  const GSET::GLBufferConfig* row = GSET::GLBufferMgr::getInstance()->getLBuffer(id);
  // An id that already has a picture keeps its running animation.
  if (!layer || hasPicture(id) || !row || row->effectName.empty()) return;

  auto animation = std::make_unique<CE::GBufferAnimation>(id, role, layer, row->effectName, "buf", row->frameRate,
                                                          role->getVecPos(), CE::GSkillAnimation::once, depth::effect);
  animation->screenBlend = false;
  // The offsets are read as signed 16-bit numbers: a left of 65526 becomes -10 and, negated, moves
  // the picture 10 to the right.
  icons_[id] = {std::move(animation), {-float(int16_t(row->deltaLeft)), float(int16_t(row->deltaTop))}};
}

void PlayerIcons::remove(uint8_t id) {
  ids_[id] = false;
  icons_.erase(id);
}

void PlayerIcons::clear() {
  ids_.reset();
  icons_.clear();
}

std::vector<uint8_t> PlayerIcons::withPictures() const {
  std::vector<uint8_t> ids;
  for (const auto& [id, icon] : icons_) ids.push_back(id);
  return ids;
}

void PlayerIcons::arrange(engine::Vec2 point) {
  if (icons_.empty()) return;
  // Two of them show whatever the options say.
  const int shown = hasPicture(Vip)                             ? Vip
                    : hasPicture(VipMerchant)                   ? VipMerchant
                    : GGAME::isOn(EventSMType::show_name_title) ? icons_.rbegin()->first
                                                                : -1;
  // The map is sorted, so its last key is the highest id; -1 equals no id and hides them all.
  for (auto& [id, icon] : icons_) {
    icon.animation->setPosition(point + icon.offset);
    icon.animation->setVisible(id == shown);
  }
}

void PlayerIcons::hide() {
  for (auto& [id, icon] : icons_) icon.animation->setVisible(false);
}

void PlayerIcons::update(float dt) {
  for (auto& [id, icon] : icons_) icon.animation->update(dt);
}

}  // namespace GCORE
