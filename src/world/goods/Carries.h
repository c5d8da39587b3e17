// The containers of the local player. They differ in their size and in whom they tell of a change.
#pragma once

#include "world/goods/GCarry.h"

namespace GCORE {

template <int size>
struct SizedCarry : GCarry {
  static constexpr int MaxSize = size;
  SizedCarry() : GCarry(size) {}
};

class GBagCarry : public SizedCarry<40> {
 public:
  void setGoodsWithTip(int index, std::unique_ptr<GGoods>&& goods);  // and says what the player has gained

 private:
  void onSet(int index, GGoods* goods) override;
  void onDelete(int index) override;
};

/// Its cells are the places of EquipLoc.
class GBodyCarry : public SizedCarry<38> {
 public:
  bool hasRebornEquip() const;
  void wearBattleFashion(unsigned short configId);  // the server names it without sending goods

 private:
  void onSet(int index, GGoods* goods) override;
  void onDelete(int index) override;
};

class GBeltCarry : public SizedCarry<6> {
 public:
  void setGoodsWithTip(int index, std::unique_ptr<GGoods>&& goods);

 private:
  void onSet(int index, GGoods* goods) override;
  void onDelete(int index) override;
};

class GStoreCarry : public SizedCarry<245> {
  void onSet(int index, GGoods* goods) override;
  void onDelete(int index) override;
};

class GReserveCarry : public SizedCarry<6> {};

/// What lies on an NPC's table to be sold or repaired. It has no cells: every index means that one thing.
class SellPlat : public GCarry {
 public:
  static constexpr int MaxSize = 1;
  SellPlat() : GCarry(0) {}

  void setGoods(int index, std::unique_ptr<GGoods>&& goods) override;
  void deleteGoods(int index) override { setGoods(index, nullptr); }
  GGoods* getGoods(int /*index*/) const override { return goods_.get(); }

 private:
  std::unique_ptr<GGoods> goods_;
};

class StallCarry : public SizedCarry<20> {
 public:
  int getSize() const override { return getFullSize(); }  // the number of offers
  StallGoods* getStallGoods(int index) const { return dynamic_cast<StallGoods*>(getGoods(index)); }

 private:
  void onSet(int index, GGoods* goods) override;
  void onDelete(int index) override;
};

class TradeCarry : public SizedCarry<10> {
  void onSet(int index, GGoods* goods) override;
  void onDelete(int index) override;
};

class FunctionCarry : public SizedCarry<10> {
 public:
  void deleteGoods(int index) override;

 private:
  void onSet(int index, GGoods* goods) override;
  void onDelete(int index) override;
};

}  // namespace GCORE
