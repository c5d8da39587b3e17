// What the HUDs of both families show and do alike: globes, belt, passing lines, countdowns, and what buttons open.
#pragma once

#include <array>

#include "model/hud/PanelNotify.h"
#include "ui/common/LaidOut.h"
#include "ui/common/goods/GoodsCells.h"
#include "ui/common/root/WindowId.h"
#include "widget/GSpriteTool.h"
#include "widget/UIRoot.h"

namespace GMODEL {
class PanelModel;
}

namespace GGAME {

class FlashTip;

class Hud : public LaidOut, public DragInterface, public GMODEL::PanelNotify {
 public:
  explicit Hud(const Look& look);

  void update(float dt) override;
  void onShortcut(Shortcut shortcut);
  bool worldPosInView(engine::Vec2 point) { return GASSIST::GSpriteTool::isDrawnAt(layout(), point); }
  DropCode captureDragItem(engine::Vec2 point) override;
  void liftPassingLines(Node* over);

  // What buttons and keys do
  void openBag() { open(WindowId::Bag); }
  void openRolePro() { openRolePage(0); }
  virtual void openSkill() = 0;
  void openShop() { open(WindowId::Shop); }
  void openRank() { open(WindowId::Rank); }
  virtual void openSmallMap() = 0;
  void openPitch();
  void openDeals();
  void openGuild();
  void openSpeech();
  void openQuit();   // back to the heroes, after a question
  void openClose();  // ends the program, after a question
  void changeAtkMode();
  void switchSound();
  void openActivity(bool expanded);
  void listenerActivity(int index);

  // PanelNotify
  void setHP(int value, int max, const std::string& text) override { life_.show(value, max, text); }
  void setMP(int value, int max, const std::string& text) override { mana_.show(value, max, text); }
  void updateTopTips(const std::string& attributes) override { attributes_->setString(attributes); }
  void onGoodsChanged(int cell, GCORE::GGoods* goods) override { belt_.setGoods(cell, goods); }
  void onGoodsDeleted(int cell) override { belt_.deleteGoods(cell); }
  void notifyGoodsVisible(int cell, bool visible) override { belt_.setGoodsVisible(cell, visible); }
  void addTopLeftTips(int kind, const std::string& text) override;
  void addLeftTips(int kind, const std::string& text) override;
  void addRightTips(int kind, const std::string& text) override;
  Node* getPanelCall() override { return panelCall_; }
  void updateRebornTips(bool shown, const std::string& text, engine::Color4B color) override;
  void updateFBTimeTips(bool shown, const std::string& text, engine::Color4B color) override;
  void updateReborn(bool available, int seconds) override { badges_[Reborn].count(available, seconds); }
  void updateShut(bool available, int seconds) override { badges_[Shut].count(available, seconds); }
  void updateBao(bool shown, const std::string& text) override { badges_[Bravery].show(shown, text); }

 protected:
  enum Status { Reborn, Shut, Bravery };
  /// A small sign with a text in its corner.
  struct Sign {
    void show(bool shown, const std::string& text) const;
    void count(bool available, int seconds) const;  // shaded until they have passed
    Widget* panel = nullptr;
    engine::Text* label = nullptr;
  };

  /// Loads the layout, as large as the screen at the family's scale, and binds all that stands in this class.
  bool build();
  void joinModel();  // and shows what it was told before
  static GMODEL::PanelModel* model();
  static void open(WindowId id);
  static void openRolePage(int page);
  static void talkTo(int npc);
  static std::string statusTip(Status status);
  static float share(double value, double max);  // 0 to 1
  engine::Text* outlined(const std::string& path);

  /// As need(), but the first name of the path may lie anywhere in the layout.
  template <class T = Widget>
  T* find(const std::string& path) {
    const size_t slash = path.find('/');
    Node* first = layout()->findByName(path.substr(0, slash));
    T* found = !first               ? nullptr
               : slash == path.npos ? dynamic_cast<T*>(first)
                                    : first->child<T>(path.substr(slash + 1));
    return found ? found : need<T>(path);
  }

  std::array<Sign, 3> badges_;  // by Status

 private:
  struct Globe {
    void show(int value, int max, const std::string& text) const;
    Node* filling = nullptr;
    engine::Text* label = nullptr;
    float fullHeight = 0;
  };
  Globe findGlobe(const std::string& filling, const std::string& label);
  Sign findSign(const std::string& name);
  FlashTip* addTicker(const std::string& place, float anchorX);
  void bindActivities();
  void showPlate(const Sign& plate, bool shown, const std::string& text, engine::Color4B color);

  GoodsCells belt_;
  Globe life_, mana_;
  Sign rebornPlate_, instancePlate_;
  float secondPlateY_ = 0;
  engine::Text* attributes_ = nullptr;
  FlashTip *topLeftTips_ = nullptr, *leftTips_ = nullptr, *rightTips_ = nullptr;
  Node *panelCall_ = nullptr, *activities_ = nullptr, *expandButton_ = nullptr;
};

}  // namespace GGAME
