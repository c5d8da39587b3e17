// The classic root for mouse and keyboard.
#pragma once

#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

class BagTips;
class DepositoryBase;
class GDlgMainGuide;
class GLayer_Drag;
class LowerLayer;
class SkillSettingDialog;
class Team;

class GLayer_GameUI : public ClassicRoot {
 public:
  static engine::RefPtr<GLayer_GameUI> create() { return engine::create<GLayer_GameUI>(); }
  static GLayer_GameUI* running() { return dynamic_cast<GLayer_GameUI*>(UIRoot::getInstance()); }  // or null

  bool init() override;
  void update(float dt) override;
  GLayer_GameUI* desktop() override { return this; }

  bool touchInUiLayer(engine::MouseEvent* event);  // or on the map?
  void closeTip() override;
  void appendRemoteStall(Node* stall);
  void startOutGame();  // covers the screen while the client leaves
  void setLeaving(bool waits) override;

  Team* getTeam();
  DepositoryBase* getDepository();

  // What the main bar shows
  void onShortcut(Shortcut shortcut) override;
  void onHP(int current, int most) override;
  void onMP(int current, int most) override;
  void onLevel(int level) override;
  void onExp(int64_t current, int64_t most) override;
  void onAtkMode(int mode) override;
  void onEnterMap(GCORE::GMap* map) override;
  void onMoveEnd() override;
  void onAttributesChanged() override;
  void onCarryChanged(int container) override;
  void onGoodsGained(GCORE::GGoods& goods) override;
  void addTip(TipColor color, Text text) override;
  void privateChat(Text name) override;

  GDlgMainGuide* mainGuide = nullptr;
  BagTips* bagTips = nullptr;
  MiniMap* miniMap = nullptr;
  GLayer_Drag* dragLayer = nullptr;
  SkillSettingDialog* skillSetting = nullptr;

 private:
  // In topics/
  void addMiniMap();
  void addSkillSetting();
  void addGoodsOverlays();  // the drag layer and the tips

  LowerLayer* lower_ = nullptr;
  engine::WeakPtr<Node> cover_;
};

}  // namespace GGAME
