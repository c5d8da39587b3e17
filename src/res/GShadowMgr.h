// The shader programs of figures, map pictures and icons: most of them are drawn on black that must not be seen.
#pragma once

#include <map>

#include "base/Singleton.h"
#include "engine/gfx/program.h"

namespace GRES {

class GShadowMgr : public Singleton<GShadowMgr> {
 public:
  // Programs that all their users share
  engine::Program* getShadow_Custom();
  engine::Program* getShadow_Hightlight();          // brighter
  engine::Program* getShadow_BlackToTransparent();  // pure black alone
  engine::Program* getShadow_BlackFadeTransparent();

  /// Black becomes transparent, and the dark rim of a drawn shadow soft. Shared by all textures of that size.
  engine::RefPtr<engine::ProgramState> getBlackShadowProgramState(engine::Size size);

  // States, new with each call
  engine::RefPtr<engine::ProgramState> getShadow_Skill(engine::Color3B color);  // mixed in
  /// The outline is black, whatever the colour.
  engine::RefPtr<engine::ProgramState> getStrokeProgramState(float outlineSize, engine::Size textureSize,
                                                             engine::Color3B color);

 private:
  engine::RefPtr<engine::Program> custom_, highlight_, blackToTransparent_, blackFadeTransparent_;
  std::map<std::pair<float, float>, engine::RefPtr<engine::ProgramState>> blackShadows_;
};

}  // namespace GRES
