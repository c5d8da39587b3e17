// Not in the program: a wheel of skills that a finger turns, around two large buttons that change places. It is made
// for a corner of the screen, where a part of it shows: each skill stands on it twice.
#pragma once

#include <array>
#include <optional>

#include "shelf/SkillItem.h"

namespace GGAME {

class SkillCircle : public engine::Sprite {
 public:
  static constexpr int itemCount = 16, centre = 100, noItem = -1;

  static engine::RefPtr<SkillCircle> create() { return engine::create<SkillCircle>(); }
  bool init() override;
  void update(float dt) override;

  void loadSkill();                              // those with the keys F1 to F8, in that order
  GCORE::GSkillBase* getSkill(int index) const;  // of an item; null when it has none
  void refreshSkills(int skillId);               // it was cast
  void switchSkill();

  // A skill that can be hung up is not cast by a tap, but armed
  int hangUpIndex() const { return hangUpIndex_; }  // an item, the centre or noItem
  void castHangUpSkill();
  void cancelHangUp() { hangUpIndex_ = noItem; }

  // To be set before init()
  int radius = 200, dragDivisor = 100;
  float angleStep = 360.f / itemCount;
  float pulseScale = 1.2f, pulseDuration = 0.3f;

 private:
  enum class Axis { None, X, Y };

  SkillItem* addItem(const std::string& name, const char* picture, int inset);
  void updateDisplay();
  SkillItem& front() const { return attackInFront_ ? *attackButton_ : *secondButton_; }
  SkillItem& twinOf(int index) const { return *items_[size_t(index + itemCount / 2) % itemCount]; }
  int itemAt(engine::Vec2 world) const;

  bool onTouchBegan(engine::Vec2 world);
  void onTouchMoved(engine::Vec2 world);
  void onTouchEnded(std::optional<engine::Vec2> world);  // nowhere: cancelled
  void endByAngle();
  void judgeSkill(int index, SkillItem& item);

  std::array<SkillItem*, itemCount> items_{};
  SkillItem *attackButton_ = nullptr, *secondButton_ = nullptr;
  engine::Vec2 backPosition_, frontPosition_;
  bool attackInFront_ = false;
  float turn_ = 0;  // degrees, clockwise

  int64_t lastTouch_ = 0;
  engine::Vec2 lastPoint_;
  bool dragging_ = false;
  Axis dragAxis_ = Axis::None;  // None until it has been turned

  int hangUpIndex_ = noItem;
  float pulseTimer_ = 0;
};

}  // namespace GGAME
