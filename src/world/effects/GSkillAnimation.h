// A row of frames out of a skill's sheet, played at one place.
#pragma once

#include <functional>
#include <string>

#include "base/GCell.h"
#include "engine/base/types.h"

namespace GCORE {
class GRole;
}

namespace CE {

/// Its owner updates it each frame and deletes it when that answers true.
class GSkillAnimation {
 public:
  static constexpr int once = 0, forEver = -1;  // time limits; others are milliseconds

  GSkillAnimation(GCORE::GRole* role, engine::Node* parent, const std::string& effectName, const std::string& prefix,
                  int framesPerSecond, engine::Vec2 position, int timeLimit, int z);
  virtual ~GSkillAnimation();

  virtual bool update(float dt);
  engine::Vec2 getPosition() const;
  void setPosition(engine::Vec2 position, int z = -1);  // a z below 1 leaves it as it is
  void setVisible(bool visible);
  void startTimeTick();
  const std::string& getEffectName() const;

  // For whoever has just made it
  GCORE::GCell cell;                                 // where it belongs when the view moves
  GCORE::GDirection direction = GCORE::noDirection;  // of sheets that have frames for each
  engine::Vec2 offset;
  bool screenBlend = true;  // it lights up what lies below
  int delay = 0;            // ms
  std::function<void(GSkillAnimation*)> onFinish;
};

}  // namespace CE
