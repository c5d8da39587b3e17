/*
 * Lets a text jump away and notes when it has landed. The label jumps inside a node of its own, so
 * setPosition() can move that node meanwhile without disturbing the jump.
 */
#include "world/effects/GBloodAnimation.h"

#include "engine/scene/action.h"
#include "engine/scene/label.h"

using namespace engine;

namespace CE {

namespace {

const char* fontOf(int kind, bool critical) {
  if (critical) return "csbMobile/fnt/dropHpCrit.fnt";
  return kind == GBloodAnimation::Healing ? "csbMobile/fnt/dropHpGreen.fnt" : "csbMobile/fnt/dropHpRed.fnt";
}

}  // namespace

GBloodAnimation::GBloodAnimation(int kind, const std::string& text, Node* parent, Vec2 position, bool critical,
                                 bool mirrored, int z)
    : origin_(Node::create()) {
  setPosition(position);
  const auto label = Label::createBitmap(fontOf(kind, critical), text);
  if (!label) {
    // Without a label no jump would ever set this, so it counts as landed at once.
    landed_ = true;
    return;
  }
  label->setScale(0.9f);
  origin_->addChild(label);
  parent->addChild(origin_, z);
  label->runAction(
      Act::sequence({Act::jumpBy(0.5f, {mirrored ? -35.f : 35.f, 30}, 40), Act::call([this] { landed_ = true; })}));
}

GBloodAnimation::~GBloodAnimation() {
  // The jump's last step captures `this`, so it must be ended before the object goes.
  origin_->endTasksBelow();
  origin_->removeFromParent();
}

void GBloodAnimation::setPosition(Vec2 position) {
  position_ = position;
  origin_->setPosition(position + Vec2{0, 48});
}

}  // namespace CE
