// The HUD for touch: sticks under the left thumb, skills under the right one, the player's state between them.
#pragma once

#include "ui/common/hud/Hud.h"
#include "ui/touch/TouchLook.h"
#include "ui/touch/hud/TargetPanel.h"

namespace GGAME {

class SkillTouchListMobile;

class GameMainViewMobile : public Hud {
 public:
  static engine::RefPtr<GameMainViewMobile> create() { return engine::create<GameMainViewMobile>(); }

  GameMainViewMobile() : Hud(touchLook) {}
  bool init() override;

  void openSkill() override { open(WindowId::SkillSlots); }
  void openSmallMap() override;
  void openBottonAction();                          // slides the menu in or out
  void setLabelSkillName(const std::string& name);  // for three seconds
  void switchJoyStick(bool dual);
  void fitNotch(bool on, int offset);

  // While something is dragged to the belt
  void openTouchStateEquip(bool lit) { beltPanel_->setBackgroundSolid(lit); }
  bool isTouchLayoutEquip(float x, float y) const;
  int updateTouchEndLayoutEquip(float x, float y) const;  // the nearest cell; -1 beside the belt

  // PanelNotify
  void setLevel(const std::string&, const std::string& withSuffix) override { level_->setString(withSuffix); }
  void setExp(unsigned value, unsigned max, const std::string& text) override;
  void setAtkMode(const std::string& name) override { mode_->setString(name); }
  void setLocation(const std::string& map, const std::string& cell) override;
  void updatePetPickState() override;
  void onAutoFightChanged(bool on) override;
  void notifyGuildFling(bool on) override;
  void changeSound() override;
  void openSound(bool) override { changeSound(); }
  void privateChat(const std::string& beginning) override;
  void getInputText(std::string& out) override;
  void updateTarget(const std::string& name, int hp, int max) override { target_.show(name, hp, max); }
  void updateAscription(const std::string& text) override { target_.showAscription(text); }

  SkillTouchListMobile* skillPad = nullptr;  // null without its layout
  JoyStick* joyStick = nullptr;
  DualJoyStick* dualStick = nullptr;

 private:
  void findParts();
  void addSticks();
  void bindButtons();
  void bindStatusTips();
  void addPanels();
  void onMapResized();
  void switchChatHeight();

  TargetPanel target_;
  engine::Text *level_ = nullptr, *exp_ = nullptr, *mode_ = nullptr, *location_ = nullptr, *skillName_ = nullptr;
  std::array<Node*, 7> expSegments_{};
  Node *middle_ = nullptr, *left_ = nullptr, *menuArrow_ = nullptr, *pet_ = nullptr;
  engine::Layout* beltPanel_ = nullptr;
  bool menuSlides_ = false;
};

}  // namespace GGAME
