// The first page of the character panel: a figure that wears weapon, armour and helmet, and around it the small things.
#pragma once

#include "engine/scene/label.h"
#include "ui/classic/character/WornGoods.h"

namespace GGAME {

class PaperDoll : public engine::Sprite, public WornGoods {
 public:
  static constexpr engine::Vec2 placeInPanel{39, 77};

  explicit PaperDoll(bool remote) : WornGoods(remote) {}
  bool init() override;

  void updateSex(int sex);
  void updateHair(int sex, int hair);
  void setGuild(const std::string& guild, const std::string& title);
  void updateDisplay() override;

  DropCode captureDragItem(engine::Vec2 point) override;
  TipPlace getTipPlace(int position, float width) const override;

 private:
  void addFigure();
  void addRack();
  void addOrnaments();
  bool mayMove(int position) const override;
  int movedCell(int position) const override;

  engine::Sprite* hair_ = nullptr;
  SpriteStuff* rack_ = nullptr;
  engine::Label* guild_ = nullptr;
  int sex_ = -1;
};

}  // namespace GGAME
