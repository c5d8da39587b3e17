// The pictures of skills and of potions, which the made-up files lack.
#pragma once

#include "res/GResMgr.h"

// Puts plain gray frames for seven skill icons into the resource unit "MagIcon", and a red frame
// for each look asked for into "png_icon_big". Each function then marks its unit as Loaded, so
// that code looking there finds a finished unit holding these frames.
inline void deliverSkillIcons() {
  GRES::GResUnit& unit = *GRES::GResMgr::getInstance()->getResUnit(int(GRES::GResGroupType::Common), "MagIcon");
  const auto frame = engine::SpriteFrame::create(engine::Texture::solid(60, 60, engine::color::gray), {0, 0, 60, 60});
  for (const char* icon : {"0004", "0006", "0008", "0010", "0020", "0022", "0024"})
    unit.frames["magicicon_" + std::string(icon) + ".png"] = frame;
  unit.state = GRES::GResState::Loaded;
}

inline void deliverGoodsIcon(const std::string& look) {
  GRES::GResUnit& unit = *GRES::GResMgr::getInstance()->getResUnit(int(GRES::GResGroupType::Common), "png_icon_big");
  unit.frames["png_" + look + ".png"] =
      engine::SpriteFrame::create(engine::Texture::solid(36, 36, engine::color::red), {0, 0, 36, 36});
  unit.state = GRES::GResState::Loaded;
}
