// The band at the lower edge: the orb, the belt over the chat lines, the bag button, and the hero's numbers.
#pragma once

#include "engine/scene/layer.h"

namespace GCORE {
class GMap;
}

namespace GGAME {

class BloodState;
class ExpCtrl;
class FlashTip;
class FunctionPanel;
class GMessageListMobile;
class MobileBelt;

class BottomState : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;

  void setHP(int current, int most);
  void setHP(int current) { setHP(current, hpMax_); }
  void setMP(int current, int most);
  void setLevel(int level);
  void setExp(int64_t current, int64_t most);
  void onEnterMap(const GCORE::GMap* map);
  void updateLocation();
  void updateAtkMode(int mode);

  bool capturePoint(engine::Vec2 world) const;  // is it on the orb's block?
  BloodState* getOrb() const { return orb_; }
  GMessageListMobile* getMessageList() const;
  MobileBelt* getBelt() const;
  FlashTip* getTips() const { return tips_; }

 private:
  void addRow();
  void addNumbers();
  static void onBagClick();

  std::string mapName_;
  int hpMax_ = 100;
  engine::Label *location_ = nullptr, *hp_ = nullptr, *mp_ = nullptr, *level_ = nullptr;
  BloodState* orb_ = nullptr;
  FunctionPanel* panel_ = nullptr;
  ExpCtrl* exp_ = nullptr;
  FlashTip* tips_ = nullptr;
};

}  // namespace GGAME
