/*
 * Builds the portrait and the two bars from pictures, then fills the bars from the hero's present
 * values. Later changes come in through setHP and setMP, which pass them to the gauges.
 */
#include "shelf/AvatarCtrl.h"

#include "engine/scene/event.h"
#include "ui/classic/corners/CornerPieces.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;

namespace GGAME {

bool AvatarCtrl::init() {
  if (!Layer::init()) return false;
  Node* ground = kit::picture(this, "ui/mobile/avatar_bg.png", {{0, getContentSize().height}, {0, 1}, 1});
  ground->setName("portrait");
  const float width = ground->getContentSize().width;
  Node* portrait = kit::picture(ground, "ui/mobile/avatar_male.png", kit::centreOf(ground));
  // Fits the picture into the ground with 20 units to spare: a ground of 120 and a picture of 200
  // give a scale of 0.5. The lower limit of 1 avoids a division by zero when the picture has no
  // width.
  portrait->setScale((width - 20) / std::max(portrait->getContentSize().width, 1.f));
  addBars(width - 41);
  openCharacterOnTap(ground);

  const auto* host = GCORE::GPlayerHost::getInstance();
  // addBars must have run by now, since it makes the gauges that these calls fill.
  setHP(host->hp, host->hpMax);
  setMP(host->mp, host->mpMax);
  return true;
}

void AvatarCtrl::addBars(float x) {
  Node* frame = kit::picture(this, "ui/mobile/blood_ctrl_bg.png", {{x, getContentSize().height - 20}, {0, 1}});
  const auto [width, height] = frame->getContentSize();
  Sprite* life = kit::picture(frame, "ui/mobile/blood_ctrl_hp.png", {{22, height - 8}, {0, 1}});
  Sprite* mana = kit::picture(frame, "ui/mobile/blood_ctrl_mp.png", {{37, height - 58}});
  const float half = life->getContentSize().height / 2;
  life_ = {life,
           kit::label(frame, "", {{width / 2, height - half - 6}, kit::middle}, color::white, 24, Screen::touchScale)};
  mana_ = {mana,
           kit::label(frame, "", {{width / 2, height + half - 60}, kit::middle}, color::white, 24, Screen::touchScale)};
}

void AvatarCtrl::openCharacterOnTap(Node* portrait) {
  const auto takes = [portrait](Touch* touch, Event* event) {
    const bool hit = GASSIST::GSpriteTool::worldPosInNode(portrait, touch->location);
    if (hit) event->stop();
    return hit;
  };
  // The place is tested again at the end, so a finger that slides off the portrait before lifting
  // opens nothing.
  const auto ended = [takes](Touch* touch, Event* event) {
    if (takes(touch, event)) corner::toggle(Panel::Property);
  };
  portrait->listen(TouchHandlers{.began = takes, .ended = ended, .swallow = true});
}

// Keeps the maximum for the setHP that gets only the current value.
void AvatarCtrl::setHP(int current, int most) {
  hpMax_ = most;
  life_.show(current, most);
}

}  // namespace GGAME
