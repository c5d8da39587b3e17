// Drinks for the player when life or mana run low, as the options ask.
#pragma once

#include <array>
#include <cstdint>
#include <string>

namespace GGAME {

class GControllerSettingMenu;

class AutoPotions {
 public:
  void setUp(const GControllerSettingMenu& options);  // keeps what the slots remember
  void updateHpMpState(bool life, int value, int max);

  static int findGoods(int container, int configId);  // the first cell; -1: none
  static bool sendUserGood(int container, int cell);  // false: not now

 private:
  enum SlotId { LowHp, NormalHp, NormalMp, SpecialHp, SpecialMp, FirstDropDrug, slotCount = FirstDropDrug + 5 };

  struct Slot {
    bool on = false;
    int goodsId = -1;     // of the slots whose goods the player chooses
    int threshold = 10;   // percent that are left; of the drop drugs, points that are lost
    int interval = 3000;  // ms
    int64_t lastUseTick = 0;
    bool noGoodsShown = false;
    std::string typedName;  // of the drop drugs
  };

  struct Place {
    int container = -1, cell = -1;  // -1: they aren't carried
  };

  void watchDanger(int life, int64_t percent, int64_t now);
  bool getTimeEndFromGood(int slot, int64_t now) const;
  bool drink(int slot, int64_t now);
  void onRescued();
  void reportNoGoods(int slot);
  static Place findCarried(int goodsId);
  static bool userGood(int goodsId, bool& carried);

  std::array<Slot, slotCount> slots_;
  int lastLife_ = 0;
  bool wasRescued_ = false;  // by something that is enough for a whole danger
};

}  // namespace GGAME
