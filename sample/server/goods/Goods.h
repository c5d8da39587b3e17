// A stack of goods, or a piece of equipment.
#pragma once

#include "sample/server/Message.h"
#include "sample/server/Tables.h"

namespace sample {

/// A hero's containers, by the numbers that messages carry. No message tells of what waits for room in the bag.
enum Carry { Bag, Body, Belt, Store, Reserve, SellPlate, Waiting, Stall, Trade, Platform };

/// The slots of `Body` that others can see.
enum WornAt { WeaponSlot = 0, ArmourSlot = 1, HatSlot = 13, FashionWeaponSlot = 28, FashionArmourSlot = 29 };

struct Goods {
  int id = 0;     // 0: an empty slot
  int count = 0;  // of equipment: how much wear it has left
  int durationMax = 0;
  std::string attributes, origin;  // JSON texts

  /// So many new pieces; equipment comes singly and unworn.
  static Goods fresh(int id, int count = 1);
  /// From an entry as `json` writes it. What it leaves out is as in fresh goods.
  static Goods from(const engine::Json& entry);

  bool operator==(const Goods&) const = default;
  explicit operator bool() const { return id != 0; }
  const GSET::GGoodsConfig& config() const;  // an empty row for an unknown id
  bool isEquipment() const { return config().type == 4; }
  int pieces() const { return config().stacking ? count : id != 0; }
  /// How many more of these fit on this stack.
  int roomFor(const Goods& other) const;
  /// A fighting value of the table, with what this piece adds.
  int word(int index) const;

  engine::Json json(int slot) const;
  /// Appends the description that messages about single slots carry.
  Message& describe(Message& message) const;
};

}  // namespace sample
