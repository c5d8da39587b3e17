// The table on which one thing is laid to be repaired or sold, at the price that the server names.
#pragma once

#include "engine/scene/label.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "ui/classic/npc/KeepsMouse.h"
#include "widget/button/SensitiveSprite.h"
#include "world/goods/SeenGoods.h"

namespace GGAME {

class SpriteStuff;

class RepairTableBase : public SensitiveSprite, public GoodsPanel {
 public:
  enum Job { Repair, SpecialRepair, Sell };

  RepairTableBase();
  bool init() override;
  void update(float dt) override;
  void setVisible(bool visible) override;  // hiding gives the goods back

  void setJob(Job job, uint16_t npcId, const std::vector<uint16_t>& acceptedTableIds);
  void setGoodsPrice(uint32_t price);
  void updateDisplay();
  bool canHandle() const;
  void onOkClick();

  int cellAt(engine::Vec2 world) const override;
  engine::Node* iconOf(int cell) const override;
  TipPlace getTipPlace(int cell, float width) const override;
  void onCarryChanged(int container) override;
  void onGoodsDropped(int container, int cell) override;

 private:
  void showPrice(const std::string& price);
  void pushBackGoods();
  void giveBack() const;

  Job job_ = Repair;
  uint16_t npcId_ = 0;
  std::vector<uint16_t> accepted_;
  GCORE::SeenGoods priced_;
  DropCode laid_;  // the place from which the last goods came
  engine::Label* price_ = nullptr;
  SpriteStuff* icon_ = nullptr;
};

class RepairTable : public KeepsMouse<RepairTableBase> {};
using RepairTableMobile = RepairTableBase;

}  // namespace GGAME
