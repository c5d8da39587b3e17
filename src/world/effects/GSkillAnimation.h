// A row of frames out of a skill's sheet, played at one place.
#pragma once

#include <functional>
#include <string>

#include "base/GCell.h"
#include "engine/base/types.h"
#include "world/effects/EffectSheet.h"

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
  GSkillAnimation(const GSkillAnimation&) = delete;
  GSkillAnimation& operator=(const GSkillAnimation&) = delete;

  virtual bool update(float dt);
  engine::Vec2 getPosition() const { return position_; }
  void setPosition(engine::Vec2 position, int z = -1);  // a z below 1 leaves it as it is
  void setVisible(bool visible);
  void startTimeTick();
  const std::string& getEffectName() const { return effectName_; }

  // For whoever has just made it
  GCORE::GCell cell;                                 // where it belongs when the view moves
  GCORE::GDirection direction = GCORE::noDirection;  // of sheets that have frames for each
  engine::Vec2 offset;
  bool screenBlend = true;  // it lights up what lies below
  int delay = 0;            // ms
  std::function<void(GSkillAnimation*)> onFinish;

 protected:
  void restart(const std::string& prefix, int frameTime);
  int64_t elapsed() const;

  const engine::RefPtr<engine::Sprite> sprite_;

 private:
  const std::string effectName_;
  const int timeLimit_;
  EffectSheet sheet_;
  FrameRow frames_;
  int frameTime_, index_ = -1;
  engine::Vec2 position_;
  int64_t start_ = 0;
};

/// An empty sprite on the parent, of whose frames the black isn't seen.
engine::RefPtr<engine::Sprite> addEffectSprite(engine::Node* parent, engine::Vec2 position, int z);

}  // namespace CE
