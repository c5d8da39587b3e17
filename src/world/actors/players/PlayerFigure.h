// The nodes of a player on the object layer: seven sprites, the name plate, the stall's name and the speech bubble.
#pragma once

#include <array>

#include "base/GCell.h"
#include "engine/scene/sprite.h"
#include "world/actors/players/PlayerName.h"
#include "world/actors/players/PlayerSay.h"

namespace GCORE {

/// Body and plate are always there. The other nodes are made when they first have something to show, and then kept.
class PlayerFigure {
 public:
  /// The overlay is the whole figure once more, faintly and over everything, so that it is seen behind walls.
  enum Part { Body, ArmorEffect, Weapon, WeaponEffect, Hair, Overlay, Effect, PartCount };

  explicit PlayerFigure(engine::Node& layer);
  ~PlayerFigure();

  engine::Node& layer() const { return layer_; }
  engine::Sprite* body() const { return sprites_[Body]; }
  PlayerName& plate() const { return *plate_; }

  // The sprites
  engine::Sprite* show(Part part, engine::SpriteFrame* frame);  // null for no frame; the caller places it
  void eachShown(auto&& visit) const {
    for (const auto& sprite : sprites_)
      if (sprite && sprite->spriteFrame()) visit(sprite.get());
  }
  void stack(int row, GDirection dir, bool stepping);
  void layDown(int row, bool withOverlay);  // or without one, until it is stacked again
  void setHidden(bool hidden);
  void setFaint(bool faint);
  void setTint(engine::Color3B tint);
  void setHighlight(bool on);

  // The texts
  void placeTexts(engine::Vec2 point);
  void setStallName(const std::string& name, bool shadow);
  void setStallNameLit(bool lit);
  void say(const std::string& text, engine::Color4B color);

 private:
  void createSprite(Part part);
  void fitShadow(engine::Texture* texture);
  void dress(Part part);
  void dressAll();

  engine::Node& layer_;
  std::array<engine::RefPtr<engine::Sprite>, PartCount> sprites_;
  engine::RefPtr<PlayerName> plate_;
  engine::RefPtr<CE::GLableOutline> stallName_;
  engine::RefPtr<PlayerSay> bubble_;

  engine::Vec2 point_;
  std::array<int, PartCount> depths_{};
  engine::Size shadowSize_;  // of the texture for which the body's program is set
  engine::Color3B tint_ = engine::color::white;
  bool hidden_ = false, overlayOff_ = false, faint_ = false, highlighted_ = false;
};

}  // namespace GCORE
