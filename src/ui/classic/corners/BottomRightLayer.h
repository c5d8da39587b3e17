// The corner of the skill pad, with the buttons for the pet, for picking up and for fighting by itself.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class GSkillTouchList;

class BottomRightLayer : public engine::Layer {
 public:
  bool init() override;
  GSkillTouchList* getSkillList() const { return skills_; }
  void updatePetPickState();
  void showPickButton(bool shown) { pick_->setVisible(shown); }

 private:
  void onRestClick();
  void onPickClick();
  void onHookClick();

  GSkillTouchList* skills_ = nullptr;
  Node *pick_ = nullptr, *pet_ = nullptr;
  Node *petFights_ = nullptr, *petRests_ = nullptr;  // its two icons
};

}  // namespace GGAME
