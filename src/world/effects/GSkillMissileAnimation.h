// A skill on its way from a role to another role or to a cell.
#pragma once

#include <functional>
#include <string>

#include "base/GCell.h"
#include "base/MapObjType.h"
#include "engine/base/types.h"
#include "world/effects/EffectSheet.h"

namespace GCORE {
class GRole;
}

namespace CE {

/// Its owner updates it each frame and deletes it when that answers true.
class GSkillMissileAnimation {
 public:
  GSkillMissileAnimation(int flySpeed, engine::Node* parent, const std::string& effectName, const std::string& prefix,
                         int framesPerSecond, GCORE::GRole* source, GCORE::GRole* target, int flightTime, int z);
  /// The speed is the milliseconds for one cell.
  GSkillMissileAnimation(int flySpeed, engine::Node* parent, const std::string& effectName, const std::string& prefix,
                         int framesPerSecond, GCORE::GRole* source, GCORE::GCell target, int z);
  ~GSkillMissileAnimation();
  GSkillMissileAnimation(const GSkillMissileAnimation&) = delete;
  GSkillMissileAnimation& operator=(const GSkillMissileAnimation&) = delete;

  bool update(float dt);
  void updateHostMove();

  static int getFlyAngleIndex(engine::Vec2 from, engine::Vec2 to);  // 0 up, then clockwise to 15

  int framesPerDirection = 6;
  std::function<void(GSkillMissileAnimation*)> onFinish;

 private:
  GSkillMissileAnimation(engine::Node* parent, const std::string& effectName, const std::string& prefix,
                         int framesPerSecond, engine::Vec2 from, int z);

  bool chaseRole(int64_t time);
  bool flyThroughCell(int64_t time);
  bool finish();
  void show(int angleIndex, int64_t time);

  const engine::RefPtr<engine::Sprite> sprite_;
  EffectSheet sheet_;
  const int frameTime_;
  const int64_t start_;
  engine::Vec2 from_;
  float speed_ = 0;  // pixels in a millisecond

  // Aimed at a role
  const GCORE::GRole* target_ = nullptr;  // may be gone: only compared with what its kind and id find
  MapObjType targetType_ = MAP_OBJ_NONE;
  unsigned short targetId_ = 0;
  int flightTime_ = 0;

  // Aimed at a cell
  GCORE::GCell fromCell_, toCell_;
  engine::Vec2 to_;
  int angleIndex_ = 0;
  bool stopsAtCell_ = false;
};

}  // namespace CE
