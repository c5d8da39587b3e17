// Plays picture files one after another, by the clock.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/sprite.h"

namespace CE {

class GDynamicAnimation {
 public:
  enum PlayType : int { Once = 0, Loop = 1 };

  GDynamicAnimation(engine::Node* parent, PlayType playType, int framesPerSecond, int secondRate);
  virtual ~GDynamicAnimation() = default;  // a picture on the parent stays: stop() first
  GDynamicAnimation(const GDynamicAnimation&) = delete;
  GDynamicAnimation& operator=(const GDynamicAnimation&) = delete;

  void startAnimation();
  void update(float dt);
  void stop();
  void setScale(float scale) { scale_ = scale; }  // of the next pictures
  void refAnimation();

 protected:
  std::vector<std::string> frames_;  // files
  int frameTime_, secondFrameTime_;  // ms
  engine::Vec2 position_;
  int zOrder_ = 1;
  PlayType playType_;
  std::function<void()> onFinish_;  // after the last picture, which stays

 private:
  void show(const std::string& file);

  engine::Node* const parent_;
  int64_t start_ = 0;
  int index_ = -1;  // -1: stopped
  int passes_ = 0;  // completed
  float scale_ = 1;
  engine::RefPtr<engine::Sprite> sprite_;
};

}  // namespace CE
