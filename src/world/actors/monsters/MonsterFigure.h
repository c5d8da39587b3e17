// The sprites and the name of a monster on the object layer.
#pragma once

#include "engine/scene/sprite.h"
#include "widget/text/GLableOutline.h"

namespace GCORE {

/// Takes them off the layer when it goes.
struct MonsterFigure {
  static engine::Color3B nameColorOf(int number);  // that of the monster table

  MonsterFigure(engine::Node& layer, const std::string& name);
  ~MonsterFigure();
  MonsterFigure(const MonsterFigure&) = delete;
  MonsterFigure& operator=(const MonsterFigure&) = delete;

  void showBody(engine::SpriteFrame* frame, bool glowing);
  void setVisible(bool visible);
  void showName(bool shown);  // while it is visible
  void setHighlight(bool on);
  void setTint(engine::Color3B tint);

  using Sprite = engine::RefPtr<engine::Sprite>;
  const Sprite body = engine::Sprite::create();
  const Sprite overlay = engine::Sprite::create();  // the body again, seen through whatever covers it
  const Sprite effect = engine::Sprite::create(), followEffect = engine::Sprite::create();
  const Sprite damage = engine::Sprite::create();  // the cracks of something large
  const engine::RefPtr<CE::GLableOutline> nameLabel;

 private:
  bool visible_ = true, named_ = false;
  engine::Sprite* gleam_ = nullptr;  // on the body, while it is highlighted
};

}  // namespace GCORE
