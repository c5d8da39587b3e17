// Goods or gold on the ground.
#pragma once

#include "res/HeldUnit.h"
#include "world/actors/fixed/FixedActor.h"

namespace GSET {
struct GGoodsConfig;
}

namespace GCORE {

class GMapGoods : public FixedActor {
 public:
  static constexpr unsigned short goldKind = 1;  // any other kind is goods

  GMapGoods(unsigned short id, unsigned short kind, unsigned short configId, unsigned short count)
      : FixedActor(id), kind_(kind), configId_(configId), count_(count) {}

  std::string getGoodsDisplayName() const;  // "" for gold
  std::string getName() const override;     // by which the options know it; "" for gold
  bool isGold() const { return kind_ == goldKind; }
  void onEnterMap(GMap* map) override;
  void onLeaveMap() override;
  void update(float dt) override;
  void updateHostMove() override;

  void setAutoShowLabel();              // as the options have it
  void setHighlight(bool on) override;  // its name in a box, whatever they say
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseUp(engine::MouseEvent*) override {}

  int64_t refusedUntil = 0;  // the server won't give them to the player any earlier

 private:
  const GSET::GGoodsConfig* config() const;  // null for gold and unknown goods
  void showGold();
  void showGoods(const GSET::GGoodsConfig& goods);
  void showLabel(const std::string& text, engine::Color3B color);
  void createNameBox();
  void loadEffect(const std::string& name);

  const unsigned short kind_, configId_, count_;
  std::string displayName_;
  engine::RefPtr<engine::Sprite> icon_, nameBox_;
  engine::RefPtr<engine::Node> label_;

  // The glow of special goods
  engine::RefPtr<engine::Sprite> effectSprite_;
  GRES::HeldUnit effect_;
  std::vector<engine::SpriteFrame*> effectFrames_;
  size_t nextFrame_ = 0;
  float frameTimer_ = 0;
};

}  // namespace GCORE
