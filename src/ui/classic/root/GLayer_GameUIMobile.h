// The classic root for fingers.
#pragma once

#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

// Declares the root that runs when the game is played by touch; it takes the events of the
// listener and passes them to the corners, sticks and skill pad. Its widgets hang in the frame,
// which init() makes, so the pointers below are null until then.
class GDialogChatMobile;
class GDialogSkillSetMobile;
class LayerAdaptation;
class MobileDragLayer;

class GLayer_GameUIMobile : public ClassicRoot {
 public:
  static engine::RefPtr<GLayer_GameUIMobile> create() { return engine::create<GLayer_GameUIMobile>(); }
  // Null if the present root is of another kind, so callers have to check.
  static GLayer_GameUIMobile* running() { return dynamic_cast<GLayer_GameUIMobile*>(UIRoot::getInstance()); }

  bool init() override;
  void update(float dt) override;
  // A root that answers here makes ClassicRoot choose the touch forms: panel() builds the Touch
  // leaf, and the readouts move aside for the side tabs.
  GLayer_GameUIMobile* touch() override { return this; }

  GDialogChatMobile* getDialogChatMobile();
  void privateChat(Text name) override;

  // What the corners show
  GDialogSkillSetMobile* getDialogSkillSetMobile();
  // The offset is not used; the frame reads the distance from the settings.
  void fitNotch(bool on, int offset) override;
  void onHP(int current, int most) override;
  void onMP(int current, int most) override;
  void onLevel(int level) override;
  void onExp(int64_t current, int64_t most) override;
  void onAtkMode(int mode) override;
  void onPetChanged() override;
  void onAutoFightChanged(bool on) override;
  void onEnterMap(GCORE::GMap* map) override;
  void onMoveEnd() override;
  void onTarget(GCORE::GRole* target) override;
  void onActorHP(const GCORE::GRole& actor) override;
  void onCarryChanged(int container) override;
  void onGoodsGained(GCORE::GGoods& goods) override;
  void addTip(TipColor color, Text text) override;

  // The sticks and the skill pad
  JoyStick* getJoyStick() override;
  DualJoyStick* getDualStick() override;
  void switchJoyStick(bool dual) override;
  SkillPad& skillPad() override;

  LayerAdaptation* frame = nullptr;
  MobileDragLayer* dragLayer = nullptr;

 private:
  // In topics/
  void addTapCatcher();
  void addGoodsOverlays();  // the drag layer and the tips
};

}  // namespace GGAME
