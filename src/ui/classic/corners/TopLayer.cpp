/*
 * Hangs the target, the auto attack picture and the skill's name from the middle of the upper
 * edge, and starts with none of them shown. Each has a setter that shows or hides it, so init
 * calls these last, once all three exist.
 */
#include "ui/classic/corners/TopLayer.h"

#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/corners/TargetCtrl.h"
#include "widget/Kit.h"

namespace GGAME {

bool TopLayer::init() {
  if (!Layer::init()) return false;
  // The distance counts downwards to a piece's upper edge: on a layer 720 high, 100 gives 620.
  const auto below = [size = getContentSize()](float distance, int z = 0) {
    return kit::Place{{size.width / 2, size.height - distance}, {0.5f, 1}, z};
  };
  target_ = kit::put(this, engine::create<TargetCtrl>(), below(36, 1));  // its menu opens over the other two
  autoAttack_ = kit::picture(this, corner::file("auto_attack"), below(100));
  autoAttack_->setName("autoAttack");
  skillName_ = kit::label(this, "", below(160), {129, 247, 87}, 20, Screen::touchScale);
  skillName_->setBold(true);
  setTarget(nullptr);
  setAutoAttack(false);
  setLabelSkillName("");
  return true;
}

void TopLayer::setTarget(GCORE::GRole* role) { target_->setTarget(role); }

bool TopLayer::hasTarget() const { return target_->hasTarget(); }

void TopLayer::setLabelSkillName(const std::string& name) {
  skillName_->setVisible(!name.empty());
  skillName_->setString(name);
}

}  // namespace GGAME
