/*
 * Shows life and mana as two cuts of one picture, each with its numbers, starting from the hero's
 * values at init and changed later through setHP and setMP.
 */
#include "ui/classic/hud/GBloodCtrl.h"

#include "ui/classic/hud/BarPictures.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GGAME {

bool GBloodCtrl::init() {
  if (!Layer::init()) return false;
  life_ = addHalf("life", {0, 0, 42, 90}, 40, 17);
  mana_ = addHalf("mana", {48, 0, 43, 90}, 88, 89);
  const auto* hero = GCORE::GPlayerHost::getInstance();
  setHP(hero->hp, hero->hpMax);
  setMP(hero->mp, hero->mpMax);
  return true;
}

GBloodCtrl::Half GBloodCtrl::addHalf(engine::Str name, engine::Rect full, float barX, float numbersX) {
  const Half half{full, kit::picture(this, barPicture("blood/blood"), {{barX, 69}}),
                  kit::label(this, "", {{numbersX, 25}})};
  half.bar->setName(name);
  return half;
}

// Keeps the lowest rows of the picture: 30 of 120 with a height of 90 gives 22, cut from row 68
// on. A maximum below 1 gives height 0, which avoids a division by zero. The numbers show the
// values unclamped.
void GBloodCtrl::Half::show(int current, int most) const {
  const auto height = float(most < 1 ? 0 : int64_t(std::clamp(current, 0, most)) * int(full.height) / most);
  bar->setTextureRect({full.x, full.y + full.height - height, full.width, height});
  numbers->setString(std::to_string(current) + "/" + std::to_string(most));
}

}  // namespace GGAME
