// The upper edge: the target, and what the hero does by itself.
#pragma once

#include "engine/scene/layer.h"

namespace GCORE {
class GRole;
}

namespace GGAME {

class TargetCtrl;

class TopLayer : public engine::Layer {
 public:
  bool init() override;

  void setTarget(GCORE::GRole* role);  // null: none
  bool hasTarget() const;
  TargetCtrl* getTargetCtrl() const { return target_; }
  void setAutoAttack(bool on) { autoAttack_->setVisible(on); }
  void setLabelSkillName(const std::string& name);

 private:
  TargetCtrl* target_ = nullptr;
  Node* autoAttack_ = nullptr;
  engine::Label* skillName_ = nullptr;
};

}  // namespace GGAME
