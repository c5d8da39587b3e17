/*
 * Places the skill pad at the right edge and a column of three round buttons to the left of it,
 * whose clicks go on to the panel model. The pet's button has two icons on one ground, and
 * updatePetPickState chooses between them from what the player host holds.
 */
#include "ui/classic/corners/BottomRightLayer.h"

#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/pad/GSkillTouchList.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GGAME {
namespace {

constexpr float padY = 40, besidePad = 25, petY = 135, pickY = 204, hookY = 274;

GMODEL::PanelModel* model() { return GMODEL::models()->getPanelModel(); }

}  // namespace

bool BottomRightLayer::init() {
  if (!Layer::init()) return false;
  const float width = getContentSize().width;
  skills_ = kit::put(this, GSkillTouchList::create(), {{width, padY}, {1, 0}});

  // The column follows the pad's width: on a layer of 1000 with a pad of 300, its middle is at
  // 1000 - 300 - 25 = 675.
  const float x = width - skills_->getContentSize().width - besidePad;
  const auto addIcon = [this](Node* ground, const char* name, void (BottomRightLayer::*act)()) {
    return corner::iconOn(ground, name, std::bind_front(act, this), UITools::SoundSmall);
  };
  pet_ = corner::smallGround(this, {x, petY});
  petFights_ = addIcon(pet_, "aux_rest", &BottomRightLayer::onRestClick);
  petRests_ = addIcon(pet_, "aux_rest2", &BottomRightLayer::onRestClick);
  updatePetPickState();
  pick_ = corner::smallGround(this, {x, pickY});
  addIcon(pick_, "aux_pick", &BottomRightLayer::onPickClick);
  addIcon(corner::smallGround(this, {x, hookY}), "aux_hook", &BottomRightLayer::onHookClick);
  return true;
}

// Nothing here watches the host, so this has to be called after petId or petPickState changes. A
// petId of 0 hides the ground.
void BottomRightLayer::updatePetPickState() {
  const auto* host = GCORE::GPlayerHost::getInstance();
  pet_->setVisible(host->petId != 0);
  petFights_->setVisible(host->petPickState != 1);
  petRests_->setVisible(host->petPickState == 1);
}

void BottomRightLayer::onRestClick() { model()->onRestClick(); }

void BottomRightLayer::onPickClick() {
  model()->onPickClick();
  // Set after the call, so that it overrides whatever onPickClick left there.
  model()->autoPick = false;  // here one tap fetches one thing
}

void BottomRightLayer::onHookClick() { model()->onHookClick(); }

}  // namespace GGAME
